import type { SyncRow } from '@/domain/sync/changeSet';
import { overtakenBy } from '@/domain/sync/duplicateFolds';
import { parseSetAsideChanges, type SetAsideChange } from '@/domain/sync/setAsideChanges';
import { database, type LocalBlock, type LocalRecords } from '@/records/database';

const STORAGE_KEY = 'elom_quarantined_changes_v1';

/** The unsent work that waits for its access to return. */
export const readSetAsideChanges = async (source: LocalRecords): Promise<SetAsideChange[]> =>
  parseSetAsideChanges(await source.keyValues.get(STORAGE_KEY));

export const storeSetAsideChanges = (block: LocalBlock, changes: readonly SetAsideChange[]) =>
  block.keyValues.set(STORAGE_KEY, changes);

/** Forgets set-aside work that the teacher has saved again, in one of the given rows. */
export async function dropOvertakenSetAside(
  block: LocalBlock,
  rows: readonly { table: string; row: SyncRow }[],
): Promise<void> {
  const setAside = await readSetAsideChanges(block);
  const isOvertaken = overtakenBy(rows);
  const saved = new Set(rows.map(({ table, row }) => `${table}:${row.id}`));
  const left = setAside.filter(
    ({ table, raw }) => !isOvertaken(table, raw) && !saved.has(`${table}:${raw.id}`),
  );
  if (left.length < setAside.length) await storeSetAsideChanges(block, left);
}

export const readQuarantinedCount = async (): Promise<number> =>
  (await readSetAsideChanges(database)).length;
