import type { ChangeStatus } from '@/platform/database/record';

type LearnerRow = {
  studentId: string;
  deletedAt: Date | number | null;
  changeStatus: ChangeStatus;
};

/**
 * The row to write each learner's mark or score into: the live one, else one whose deletion the
 * server has not seen yet. A deletion that was sent is final, so what follows it is a new row.
 *
 * Of two such rows it is the one that the server has: it would refuse the other as a second one.
 */
export function rowsToReuse<Row extends LearnerRow>(rows: readonly Row[]): Map<string, Row> {
  const rank = ({ deletedAt, changeStatus }: Row) =>
    (deletedAt ? 0 : 2) + (changeStatus === 'created' ? 0 : 1);
  const worstFirst = rows
    .filter(({ deletedAt, changeStatus }) => !deletedAt || changeStatus !== 'synced')
    .sort((a, b) => rank(a) - rank(b));
  return new Map(worstFirst.map((row) => [row.studentId, row]));
}
