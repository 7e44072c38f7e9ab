import type { SyncRow } from '@/domain/sync/changeSet';
import { overtakenBy } from '@/domain/sync/duplicateFolds';
import { parseQuarantine, type QuarantinedChange } from '@/domain/sync/quarantine';
import { database, type LocalBlock, type LocalRecords } from '@/records/database';

const STORAGE_KEY = 'elom_quarantined_changes_v1';

/** The unsent work that waits for its access to return. */
export const readQuarantine = async (source: LocalRecords): Promise<QuarantinedChange[]> =>
  parseQuarantine(await source.keyValues.get(STORAGE_KEY));

export const storeQuarantine = (block: LocalBlock, changes: readonly QuarantinedChange[]) =>
  block.keyValues.set(STORAGE_KEY, changes);

/** Forgets quarantined work that the teacher has saved again, in one of the given rows. */
export async function dropOvertakenQuarantine(
  block: LocalBlock,
  rows: readonly { table: string; row: SyncRow }[],
): Promise<void> {
  const quarantined = await readQuarantine(block);
  const isOvertaken = overtakenBy(rows);
  const saved = new Set(rows.map(({ table, row }) => `${table}:${row.id}`));
  const left = quarantined.filter(
    ({ table, raw }) => !isOvertaken(table, raw) && !saved.has(`${table}:${raw.id}`),
  );
  if (left.length < quarantined.length) await storeQuarantine(block, left);
}

export const readQuarantinedCount = async (): Promise<number> =>
  (await readQuarantine(database)).length;
