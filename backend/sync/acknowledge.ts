import type { ChangeSet } from '@/platform/database/types';
import type { LocalBlock } from '@/records/database';
import { dropOvertakenHeld } from './heldChanges';
import { dropOvertakenQuarantine } from './quarantine';
import { keepSentDeletions, renewRevivedRows } from './sentDeletions';

/** What follows once the server has taken an upload, in the transaction that marks it as sent. */
export async function acknowledge(block: LocalBlock, sent: ChangeSet): Promise<void> {
  await renewRevivedRows(block, sent);
  const rows = Object.entries(sent).flatMap(([table, { created, updated }]) =>
    [...created, ...updated].map((row) => ({ table, row })),
  );
  const confirmed = new Set(rows.map(({ table, row }) => `${table}:${row.id}`));
  await keepSentDeletions(block, (row) => !confirmed.has(row));
  await dropOvertakenHeld(block, rows);
  await dropOvertakenQuarantine(block, rows);
}
