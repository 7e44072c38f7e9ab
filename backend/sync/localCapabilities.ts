import { TERM_SYNC_REQUIRED_MESSAGE } from '@/domain/sync/serverCapabilities';
import { database } from '@/records/database';
import { SyncError } from '../syncErrors';

/** Whether a row carries something that only a server with term grading understands. */
export const CLASS_HAS_TERMS =
  "(grading_system IS NOT NULL AND grading_system <> 'quarters') OR grading_profile IS NOT NULL OR grade_scale IS NOT NULL";
export const ITEM_HAS_TERMS = 'assessment_part IS NOT NULL OR assessment_domain IS NOT NULL';

async function anyRow(table: string, condition: string): Promise<boolean> {
  const rows = await database.sql(`SELECT 1 FROM ${table} WHERE ${condition} LIMIT 1`);
  return rows.length > 0;
}

export const hasLocalGradingMetadata = async (): Promise<boolean> =>
  (await anyRow('classes', CLASS_HAS_TERMS)) || (await anyRow('grade_items', ITEM_HAS_TERMS));

export const hasLocalStudentAvatars = (): Promise<boolean> =>
  anyRow('students', "avatar_config <> '' OR instr(_changed, 'avatar_config') > 0");

export const termGradingError = () =>
  new SyncError(TERM_SYNC_REQUIRED_MESSAGE, { code: 'term_grading_unsupported' });

/** Work of this phone that the server would lose must not be sent, nor overwritten. */
export async function requireStudentAvatarSupport(isSupported: boolean): Promise<void> {
  if (isSupported || !(await hasLocalStudentAvatars())) return;
  throw new SyncError(
    'Student profiles need the latest ELOM sync update. Your saved work remains on this device.',
    { code: 'student_avatars_unsupported' },
  );
}
