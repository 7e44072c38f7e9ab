import { pendingChangeCount } from '@/backend/sync/pendingChanges';
import { database } from '@/records/database';

export const COUNTED_TABLES = [
  'classes',
  'students',
  'attendance',
  'grade_items',
  'grade_scores',
  'enrollments',
] as const;

type CountedTable = (typeof COUNTED_TABLES)[number];

type StorageCounts = { counts: Partial<Record<CountedTable, number>>; pending: number };

export const NO_COUNTS: StorageCounts = { counts: {}, pending: 0 };

const live = { deletedAt: null };

/** The records of all workspaces on this phone, and how many changes wait to be sent. */
export async function readStorageCounts(): Promise<StorageCounts> {
  const [classes, students, attendance, gradeItems, gradeScores, enrollments] = await Promise.all([
    database.collection('classes').where(live).count(),
    database.collection('students').where(live).count(),
    database.collection('attendance').where(live).count(),
    database.collection('grade_items').where(live).count(),
    database.collection('grade_scores').where(live).count(),
    database.collection('enrollments').where(live).count(),
  ]);
  return {
    counts: {
      classes,
      students,
      attendance,
      grade_items: gradeItems,
      grade_scores: gradeScores,
      enrollments,
    },
    pending: await pendingChangeCount(),
  };
}
