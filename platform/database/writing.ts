import type { Connection } from './driver.types';
import type { StoredRow } from './record';
import type { Column, TableDefinition } from './tableDefinition';
import { toColumn, toSql, unpackedRows } from './tableSql';
import type { RowPatch, SqlValue } from './types';

// Each of these is one statement, or one for each set of columns, whatever the number of rows.
// They tell how many rows changed.

const json = (rows: readonly (readonly SqlValue[])[]) => [JSON.stringify(rows)];

export async function insertRows(
  connection: Connection,
  { name, columns }: TableDefinition,
  rows: readonly StoredRow[],
): Promise<number> {
  if (rows.length === 0) return 0;
  const names = ['id', '_status', '_changed', ...columns.map((column) => column.name)];
  return connection.run(
    `INSERT INTO ${name} (${names.join(', ')}) ${unpackedRows(names)}`,
    json(
      rows.map((row) => [
        row.id,
        row._status,
        row._changed,
        ...columns.map((column) => toColumn(column, row[column.name])),
      ]),
    ),
  );
}

/** The changed columns as they stand after the row took the new values, each named once. */
const mergedChanges = (columns: readonly string[]) =>
  `ltrim(_changed || ${columns
    .map(
      (column) =>
        `iif(old.${column} IS NOT new.${column} AND instr(',' || _changed || ',', ',${column},') = 0, ',${column}', '')`,
    )
    .join(' || ')}, ',')`;

const differs = (columns: readonly string[]) =>
  `(${columns.map((column) => `old.${column} IS NOT new.${column}`).join(' OR ')})`;

async function updateColumns(
  connection: Connection,
  table: string,
  columns: readonly Column[],
  patches: readonly RowPatch[],
) {
  const names = columns.map(({ name }) => name);
  return connection.run(
    `UPDATE ${table} AS old SET ${names.map((name) => `${name} = new.${name}`).join(', ')},
       _status = iif(_status = 'created', 'created', 'updated'),
       _changed = ${mergedChanges(names)}
     FROM (${unpackedRows(['id', ...names])}) AS new
     WHERE old.id = new.id AND ${differs(names)}`,
    json(
      patches.map((patch) => [
        patch.id,
        ...columns.map((column) => toColumn(column, patch[column.name])),
      ]),
    ),
  );
}

/** Later patches of a row win over earlier ones, column by column. */
function mergedById(patches: readonly RowPatch[]): RowPatch[] {
  const merged = new Map<string, RowPatch>();
  for (const patch of patches) merged.set(patch.id, { ...merged.get(patch.id), ...patch });
  return [...merged.values()];
}

export async function updateRows(
  connection: Connection,
  { name, columns }: TableDefinition,
  patches: readonly RowPatch[],
): Promise<number> {
  const groups = new Map<string, { columns: Column[]; patches: RowPatch[] }>();
  for (const patch of mergedById(patches)) {
    const given = columns.filter((column) => patch[column.name] !== undefined);
    const key = given.map((column) => column.name).join();
    const group = groups.get(key) ?? { columns: given, patches: [] };
    group.patches.push(patch);
    groups.set(key, group);
  }
  groups.delete('');
  let changed = 0;
  for (const group of groups.values()) {
    changed += await updateColumns(connection, name, group.columns, group.patches);
  }
  return changed;
}

export async function missingId(
  connection: Connection,
  table: string,
  ids: readonly string[],
): Promise<string | null> {
  const [missing] = await connection.all<{ id: string }>(
    `SELECT value AS id FROM json_each(?) WHERE NOT EXISTS (SELECT 1 FROM ${table} WHERE id = value) LIMIT 1`,
    [JSON.stringify(ids)],
  );
  return missing?.id ?? null;
}

const LISTED = 'id IN (SELECT value FROM json_each(?))';

export const removeRows = (connection: Connection, table: string, ids: readonly string[]) =>
  connection.run(`DELETE FROM ${table} WHERE ${LISTED}`, [JSON.stringify(ids)]);

export async function deleteRows(
  connection: Connection,
  table: string,
  ids: readonly string[],
): Promise<number> {
  await connection.run(
    `INSERT OR IGNORE INTO _deletions (table_name, id) SELECT ?, id FROM ${table} WHERE ${LISTED}`,
    [table, JSON.stringify(ids)],
  );
  return removeRows(connection, table, ids);
}

export const purgeDeletions = (connection: Connection, table: string, ids: readonly string[]) =>
  connection.run(`DELETE FROM _deletions WHERE table_name = ? AND ${LISTED}`, [
    table,
    JSON.stringify(ids),
  ]);

export const setKeyValue = (connection: Connection, key: string, value: unknown) =>
  connection.run(
    'INSERT INTO _key_values (key, value) VALUES (?, ?) ON CONFLICT (key) DO UPDATE SET value = excluded.value',
    [toSql(key), JSON.stringify(value ?? null)],
  );

export const removeKeyValue = (connection: Connection, key: string) =>
  connection.run('DELETE FROM _key_values WHERE key = ?', [key]);
