import type { SyncRow } from '@/domain/sync/changeSet';
import { overtakenBy } from '@/domain/sync/duplicateFolds';
import {
  parseSetAsideChanges,
  type SetAsideChange,
  withoutExpired,
} from '@/domain/sync/setAsideChanges';
import { type Clock, systemClock } from '@/platform/clock';
import { database, type LocalBlock, type LocalRecords } from '@/records/database';
import { readHeldChanges } from './heldChanges';

const STORAGE_KEY = 'elom_quarantined_changes_v1';

/** The unsent work that waits for its access to return, without what has waited too long. */
export async function readSetAsideChanges(
  source: LocalRecords,
  clock: Clock,
): Promise<SetAsideChange[]> {
  const [stored, held] = await Promise.all([
    source.keyValues.get(STORAGE_KEY),
    readHeldChanges(source),
  ]);
  return withoutExpired(parseSetAsideChanges(stored), held, clock.now());
}

export const storeSetAsideChanges = (block: LocalBlock, changes: readonly SetAsideChange[]) =>
  block.keyValues.set(STORAGE_KEY, changes);

/** Forgets set-aside work that the teacher has saved again, in one of the given rows. */
export async function dropOvertakenSetAside(
  block: LocalBlock,
  rows: readonly { table: string; row: SyncRow }[],
  clock: Clock,
): Promise<void> {
  const setAside = await readSetAsideChanges(block, clock);
  const isOvertaken = overtakenBy(rows);
  const saved = new Set(rows.map(({ table, row }) => `${table}:${row.id}`));
  const left = setAside.filter(
    ({ table, raw }) => !isOvertaken(table, raw) && !saved.has(`${table}:${raw.id}`),
  );
  if (left.length < setAside.length) await storeSetAsideChanges(block, left);
}

export const readQuarantinedCount = async (clock: Clock = systemClock): Promise<number> =>
  (await readSetAsideChanges(database, clock)).length;
