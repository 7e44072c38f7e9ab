import { overtakenBy } from '@/domain/sync/duplicateFolds';
import { changedColumns, columnsToGiveBack, type StoredRow } from '@/domain/sync/storedRow';
import { not, oneOf } from '@/platform/database/comparisons';
import type { LocalBlock } from '@/records/database';
import { ALL_TABLES, type SyncedTableName } from '@/records/schema/tables';

export const isSyncedTable = (name: string): name is SyncedTableName =>
  ALL_TABLES.some((table) => table.name === name);

/** The stored row with what the other gives it: never a column that the teacher has edited since. */
function mergedRow(stored: StoredRow, row: StoredRow, columns: readonly string[]): StoredRow[] {
  const areBothEdited = stored._status === 'updated' && row._status === 'updated';
  if (stored._status !== 'synced' && !areBothEdited) return [];
  const editedSince = changedColumns(stored);
  const edited = changedColumns(row);
  // An edit is one even where the phone's copy says the same: the server's may have changed since.
  const isEdit = (name: string) => edited.includes(name) || (row[name] ?? null) !== stored[name];
  const given = columnsToGiveBack(row, columns).filter(
    (name) => !editedSince.includes(name) && isEdit(name),
  );
  if (given.length === 0) return [];
  const values = Object.fromEntries(given.map((name) => [name, row[name] ?? null]));
  const changed = [...editedSince, ...given].join();
  return [{ ...stored, ...values, _status: 'updated', _changed: changed }];
}

/** Puts rows that waited in a list back among the records, as changes to send. */
export async function giveBackRows(
  block: LocalBlock,
  table: SyncedTableName,
  rows: readonly StoredRow[],
): Promise<void> {
  const collection = block.collection(table);
  const unsent = await collection.where({ changeStatus: not('synced') }).fetch();
  const isSavedAgain = overtakenBy(unsent.map(({ raw }) => ({ table, row: raw })));
  const found = await collection.where({ id: oneOf(rows.map(({ id }) => id)) }).fetch();
  const stored = new Map(found.map(({ id, raw }) => [id, raw]));
  const columns = ALL_TABLES.flatMap(({ name, columns: all }) =>
    name === table ? all.map((column): string => column.name) : [],
  );
  const waiting = rows.filter((row) => !isSavedAgain(table, row));
  await collection.insertRows(waiting.filter(({ id }) => !stored.has(id)));
  const merged = waiting.flatMap((row) => {
    const known = stored.get(row.id);
    return known ? mergedRow(known, row, columns) : [];
  });
  await collection.remove(merged.map(({ id }) => id));
  await collection.insertRows(merged);
}
