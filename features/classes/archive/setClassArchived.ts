import { requireClassAccess } from '@/records/access/accessRules';
import { database } from '@/records/database';

/** Takes a class out of the current ones, or back in. Its records stay as they are. */
export async function setClassArchived(classId: string, isArchived: boolean): Promise<void> {
  await database.write(async (block) => {
    await requireClassAccess(classId, 'manage', block);
    await block.collection('classes').update(classId, { isArchived });
  });
}
