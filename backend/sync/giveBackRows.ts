import { overtakenBy } from '@/domain/sync/duplicateFolds';
import { columnsToGiveBack, type StoredRow } from '@/domain/sync/storedRow';
import { not, oneOf } from '@/platform/database/comparisons';
import type { LocalBlock } from '@/records/database';
import { ALL_TABLES, type SyncedTableName } from '@/records/schema/tables';

export const isSyncedTable = (name: string): name is SyncedTableName =>
  ALL_TABLES.some((table) => table.name === name);

/**
 * Puts rows that waited in a list back among the records, as changes to send. What the teacher has
 * edited since stays as it is: it is newer.
 */
export async function giveBackRows(
  block: LocalBlock,
  table: SyncedTableName,
  rows: readonly StoredRow[],
): Promise<void> {
  const collection = block.collection(table);
  const unsent = await collection.where({ changeStatus: not('synced') }).fetch();
  const isSavedAgain = overtakenBy(unsent.map(({ raw }) => ({ table, row: raw })));
  const stored = await collection.where({ id: oneOf(rows.map(({ id }) => id)) }).fetch();
  const statuses = new Map(stored.map((record) => [record.id, record.changeStatus]));
  const columns = ALL_TABLES.flatMap(({ name, columns: all }) =>
    name === table ? all.map((column): string => column.name) : [],
  );
  await collection.insertRows(
    rows.filter((row) => !statuses.has(row.id) && !isSavedAgain(table, row)),
  );
  await collection.updateRows(
    rows
      .filter(({ id }) => statuses.get(id) === 'synced')
      .map((row) => ({
        ...Object.fromEntries(
          columnsToGiveBack(row, columns).map((column) => [column, row[column] ?? null]),
        ),
        id: row.id,
      })),
  );
}
