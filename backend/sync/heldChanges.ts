import type { UnsentRow } from '@/domain/sync/accessRule';
import { type HeldChange, parseHeldChanges, withoutOvertaken } from '@/domain/sync/heldChanges';
import { database, type LocalBlock, type LocalRecords } from '@/records/database';

const STORAGE_KEY = 'elom_review_changes_v1';

/** The changes that the server refused, as they wait for the teacher. */
export const readHeldChanges = async (source: LocalRecords = database): Promise<HeldChange[]> =>
  parseHeldChanges(await source.keyValues.get(STORAGE_KEY));

export const storeHeldChanges = (block: LocalBlock, held: readonly HeldChange[]) =>
  block.keyValues.set(STORAGE_KEY, held);

/** Forgets held work that the teacher has saved again, in one of the given rows. */
export async function dropOvertakenHeld(
  block: LocalBlock,
  saved: readonly UnsentRow[],
): Promise<void> {
  const held = await readHeldChanges(block);
  if (held.length > 0) await storeHeldChanges(block, withoutOvertaken(held, saved));
}
