import type { ChangeSet } from '@/platform/database/types';
import type { LocalBlock } from '@/records/database';
import { dropOvertakenHeld } from './heldChanges';
import { renewRevivedRows } from './sentDeletions';
import { dropOvertakenSetAside } from './setAside';

/** What follows once the server has taken an upload, in the transaction that marks it as sent. */
export async function acknowledge(block: LocalBlock, sent: ChangeSet): Promise<void> {
  await renewRevivedRows(block, sent);
  const rows = Object.entries(sent).flatMap(([table, { created, updated }]) =>
    [...created, ...updated].map((row) => ({ table, row })),
  );
  await dropOvertakenHeld(block, rows);
  await dropOvertakenSetAside(block, rows);
}
