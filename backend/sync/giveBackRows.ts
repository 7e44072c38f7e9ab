import { overtakenBy } from '@/domain/sync/duplicateFolds';
import { changedColumns, columnsToGiveBack, type StoredRow } from '@/domain/sync/storedRow';
import { not, oneOf } from '@/platform/database/comparisons';
import type { LocalBlock } from '@/records/database';
import { ALL_TABLES, type SyncedTableName } from '@/records/schema/tables';

export const isSyncedTable = (name: string): name is SyncedTableName =>
  ALL_TABLES.some((table) => table.name === name);

/** What the row gives to the stored one: never a column that the teacher has edited since. */
function patchFor(row: StoredRow, stored: StoredRow | undefined, columns: readonly string[]) {
  const areBothEdited = stored?._status === 'updated' && row._status === 'updated';
  if (!stored || (stored._status !== 'synced' && !areBothEdited)) return [];
  const editedSince = changedColumns(stored);
  const given = columnsToGiveBack(row, columns).filter((column) => !editedSince.includes(column));
  return {
    ...Object.fromEntries(given.map((column) => [column, row[column] ?? null])),
    id: row.id,
  };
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
  await collection.updateRows(waiting.flatMap((row) => patchFor(row, stored.get(row.id), columns)));
}
