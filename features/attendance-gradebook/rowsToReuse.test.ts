import type { ChangeStatus } from '@/platform/database/record';
import { rowsToReuse } from './rowsToReuse';

const row = (changeStatus: ChangeStatus, deletedAt: number | null = null) => ({
  studentId: 'ana',
  changeStatus,
  deletedAt,
});

test.each([
  ['a live row, not a deleted one that the server has', row('created'), row('updated', 1)],
  ['of two live rows the one that the server has', row('synced'), row('created')],
  ['of two deleted rows the one that the server has', row('updated', 1), row('created', 1)],
  ['no row whose deletion was sent', undefined, row('synced', 1)],
])('writes into %s', (_case, wanted, other) => {
  const rows = wanted ? [wanted, other] : [other];
  expect(rowsToReuse(rows).get('ana')).toBe(wanted);
  expect(rowsToReuse([...rows].reverse()).get('ana')).toBe(wanted);
});
