import type { Connection } from './driver.types';
import type { Read } from './reading';
import type { ColumnContent, StoredRow } from './record';
import type { TableDefinition } from './tableDefinition';
import { fromSql, IS_PENDING, toSql, unpackedRows } from './tableSql';
import type { ChangeSet } from './types';
import { purgeDeletions } from './writing';

const MARKS = ['id', '_status', '_changed'];

const storedNames = ({ columns }: TableDefinition) => [
  ...MARKS,
  ...columns.map((column) => column.name),
];

type FoundChange = { name: string; kind: 'row' | 'deletion'; content: string };

/** Every change that waits for the server, in one read, so that they belong together. */
export async function collectChanges(
  read: Read,
  tables: readonly TableDefinition[],
): Promise<ChangeSet> {
  const rows = tables.map(
    (table) =>
      `SELECT '${table.name}' AS name, 'row' AS kind, json_array(${storedNames(table).join(', ')}) AS content
       FROM ${table.name} WHERE ${IS_PENDING}`,
  );
  const deletions = "SELECT table_name, 'deletion', id FROM _deletions";
  const found = await read<FoundChange>([...rows, deletions].join(' UNION ALL '));

  const changes: ChangeSet = {};
  const byName = new Map(tables.map((table) => [table.name, table]));
  for (const { name } of tables) changes[name] = { created: [], updated: [], deleted: [] };
  for (const { name, kind, content } of found) {
    const table = byName.get(name);
    const change = changes[name];
    if (!table || !change) continue;
    if (kind === 'deletion') {
      change.deleted.push(content);
      continue;
    }
    const values = JSON.parse(content) as ColumnContent[];
    const row = Object.fromEntries(
      storedNames(table).map((column, index) => [column, values[index] ?? null]),
    );
    const stored = fromSql(table, row);
    change[stored._status === 'created' ? 'created' : 'updated'].push(stored);
  }
  return changes;
}

/**
 * The columns of a row that are no longer as they were sent. They were collected as JSON, in which
 * SQLite shortens long fractions, so they are compared as they are written there.
 */
const editedColumns = (columns: readonly string[]) =>
  `ltrim(${columns.map((column) => `iif(json_quote(old.${column}) IS NOT json_quote(sent.${column}), ',${column}', '')`).join(' || ')}, ',')`;

async function confirmRows(
  connection: Connection,
  table: TableDefinition,
  rows: readonly StoredRow[],
) {
  const columns = table.columns.map(({ name }) => name);
  const edited = editedColumns(columns);
  await connection.run(
    `UPDATE ${table.name} AS old
     SET _changed = ${edited}, _status = iif(${edited} = '', 'synced', 'updated')
     FROM (${unpackedRows(['id', ...columns])}) AS sent
     WHERE old.id = sent.id`,
    [JSON.stringify(rows.map((row) => ['id', ...columns].map((name) => toSql(row[name] ?? null))))],
  );
}

/** Marks what was sent as known to the server, save what was edited since. */
export async function confirmChanges(
  connection: Connection,
  tables: readonly TableDefinition[],
  sent: ChangeSet,
): Promise<void> {
  for (const table of tables) {
    const { created = [], updated = [], deleted = [] } = sent[table.name] ?? {};
    const rows = [...created, ...updated];
    if (rows.length > 0) await confirmRows(connection, table, rows);
    if (deleted.length > 0) await purgeDeletions(connection, table.name, deleted);
  }
}
