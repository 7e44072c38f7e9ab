import { dateKey } from '@/domain/schedule/dateKeys';
import { requireClassAccess } from '@/records/access/accessRules';
import { database } from '@/records/database';

/** Takes a learner off the roster from tomorrow on. Marks, scores and flags stay. */
export async function dropFromClass(enrollmentId: string): Promise<void> {
  await database.write(async (block) => {
    const enrollments = block.collection('enrollments');
    const { classId } = await enrollments.get(enrollmentId);
    await requireClassAccess(classId, 'roster', block);
    await enrollments.update(enrollmentId, { droppedAt: dateKey() });
  });
}

/** Puts a dropped learner back, as if never dropped. */
export async function restoreToClass(enrollmentId: string): Promise<void> {
  await database.write(async (block) => {
    const enrollments = block.collection('enrollments');
    const { classId, deletedAt } = await enrollments.get(enrollmentId);
    await requireClassAccess(classId, 'roster', block);
    if (deletedAt) throw new Error('This enrollment was removed.');
    await enrollments.update(enrollmentId, { droppedAt: null });
  });
}
