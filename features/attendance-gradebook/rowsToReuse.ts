import type { ChangeStatus } from '@/platform/database/record';

type LearnerRow = {
  studentId: string;
  deletedAt: Date | number | null;
  changeStatus: ChangeStatus;
};

/**
 * The row to write each learner's mark or score into: the live one, else one whose deletion the
 * server has not seen yet. A deletion that was sent is final, so what follows it is a new row.
 */
export function rowsToReuse<Row extends LearnerRow>(rows: readonly Row[]): Map<string, Row> {
  const live = rows.filter((row) => !row.deletedAt);
  const revivable = rows.filter((row) => row.deletedAt && row.changeStatus !== 'synced');
  return new Map([...revivable, ...live].map((row) => [row.studentId, row]));
}
