import {
  type PendingTableCount,
  pendingLabel,
  STUDENT_AVATAR_DRAFTS,
} from '@/domain/sync/pendingTables';
import type { PendingCounts } from '@/platform/database/types';
import { database } from '@/records/database';
import { ALL_TABLES } from '@/records/schema/tables';
import { readStudentAvatarDrafts } from '../avatars/studentAvatarDrafts';
import { LAST_SYNCED_KEY, SNAPSHOT_APPLIED_KEY } from './storedProgress';

const TABLE_NAMES = ALL_TABLES.map(({ name }): string => name);

const NAMED_GROUPS = [
  {
    id: 'classes',
    label: 'Classes',
    tables: ['classes', 'sections', 'subjects', 'grade_levels', 'school_years', 'schools'],
  },
  { id: 'attendance', label: 'Attendance', tables: ['attendance'] },
  { id: 'grades', label: 'Grades', tables: ['grade_components', 'grade_items', 'grade_scores'] },
  { id: 'at_risk', label: 'At Risk Flags', tables: ['at_risk_flags'] },
  { id: 'students', label: 'Students', tables: ['students', 'enrollments', STUDENT_AVATAR_DRAFTS] },
];

const ungrouped = TABLE_NAMES.filter(
  (name) => name !== 'account_notices' && !NAMED_GROUPS.some(({ tables }) => tables.includes(name)),
);

/** The groups in which the saved changes are listed. */
export const SYNC_GROUPS: readonly { id: string; label: string; tables: readonly string[] }[] = [
  ...NAMED_GROUPS,
  { id: 'others', label: 'Others', tables: ungrouped },
];

function pendingOf(table: string, { created, updated, deleted }: PendingCounts): PendingTableCount {
  const count = created + updated + deleted;
  return { table, label: pendingLabel(table, count), count, created, updated, deleted };
}

/** The changes that the next sync would send, the most first. */
export async function pendingChangeBreakdown(): Promise<PendingTableCount[]> {
  const drafts = await readStudentAvatarDrafts();
  const counts = await database.pendingChanges();
  const none: PendingCounts = { created: 0, updated: 0, deleted: 0 };
  return [
    ...TABLE_NAMES.map((table) => pendingOf(table, counts.get(table) ?? none)),
    pendingOf(STUDENT_AVATAR_DRAFTS, { ...none, updated: drafts.length }),
  ]
    .filter(({ count }) => count > 0)
    .sort((a, b) => b.count - a.count);
}

export async function pendingChangeCount(): Promise<number> {
  return (await pendingChangeBreakdown()).reduce((sum, { count }) => sum + count, 0);
}

/** When a run last finished, in epoch milliseconds. */
export async function readLastSyncedAt(): Promise<number | null> {
  const time = await database.keyValues.get(LAST_SYNCED_KEY);
  return typeof time === 'number' && time > 0 ? time : null;
}

/** Whether the phone holds anything to work with before the first download. */
export async function readWorkspaceCache(pendingCount?: number): Promise<boolean> {
  // After the first download a note answers that, and nothing has to be counted.
  if ((await database.keyValues.get(SNAPSHOT_APPLIED_KEY)) === true) return true;
  if ((await readLastSyncedAt()) !== null) return true;
  const classes = await database.collection('classes').where({ deletedAt: null }).count();
  return classes > 0 || (pendingCount ?? (await pendingChangeCount())) > 0;
}
