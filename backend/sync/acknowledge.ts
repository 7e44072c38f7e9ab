import type { ChangeSet } from '@/platform/database/types';
import type { LocalBlock } from '@/records/database';
import { dropOvertakenHeld } from './heldChanges';
import { dropOvertakenQuarantine } from './quarantine';
import { renewRevivedRows } from './sentDeletions';

/** What follows once the server has taken an upload, in the transaction that marks it as sent. */
export async function acknowledge(block: LocalBlock, sent: ChangeSet): Promise<void> {
  await renewRevivedRows(block, sent);
  const rows = Object.entries(sent).flatMap(([table, { created, updated }]) =>
    [...created, ...updated].map((row) => ({ table, row })),
  );
  await dropOvertakenHeld(block, rows);
  await dropOvertakenQuarantine(block, rows);
}
