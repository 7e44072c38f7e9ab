import {
  parseSetAsideChanges,
  type SetAsideChange,
  withoutExpired,
} from '@/domain/sync/setAsideChanges';
import { type Clock, systemClock } from '@/platform/clock';
import { database, type LocalBlock, type LocalRecords } from '@/records/database';
import { readHeldChanges } from './review';

const STORAGE_KEY = 'elom_quarantined_changes_v1';

/** The unsent work that waits for its access to return, without what has waited too long. */
export async function readSetAsideChanges(
  source: LocalRecords,
  clock: Clock = systemClock,
): Promise<SetAsideChange[]> {
  const [stored, held] = await Promise.all([
    source.keyValues.get(STORAGE_KEY),
    readHeldChanges(source),
  ]);
  return withoutExpired(parseSetAsideChanges(stored), held, clock.now());
}

export const storeSetAsideChanges = (block: LocalBlock, changes: readonly SetAsideChange[]) =>
  block.keyValues.set(STORAGE_KEY, changes);

export const readQuarantinedCount = async (clock: Clock = systemClock): Promise<number> =>
  (await readSetAsideChanges(database, clock)).length;
