import type { Connection } from './driver.types';
import { DIFFERING, incoming, stopWatching } from './incoming';
import type { Column, ColumnType, TableDefinition } from './tableDefinition';
import { IS_PENDING } from './tableSql';

const EMPTY_SQL: { [Type in ColumnType]: string } = { string: "''", number: '0', boolean: '0' };

const filled = ({ name, type, isOptional }: Column) =>
  isOptional ? name : `coalesce(${name}, ${EMPTY_SQL[type]})`;

const mayDiffer = (table: string) =>
  `id IN (SELECT id FROM ${DIFFERING} WHERE table_name = '${table}')`;

const removeDeleted = ({ name }: TableDefinition) =>
  `DELETE FROM ${name} WHERE id IN
     (SELECT id FROM ${incoming('deleted')} WHERE table_name = '${name}')`;

/**
 * Adds the rows that are absent and overwrites the synced ones that differ. An empty table lacks them
 * all, so a first download needn't look each of them up.
 */
function takeOver({ name, columns }: TableDefinition, isEmpty: boolean): string {
  const names = columns.map((column) => column.name);
  return `INSERT INTO ${name} (id, _status, _changed, ${names.join(', ')})
    SELECT id, 'synced', '', ${columns.map(filled).join(', ')} FROM ${incoming(name)}
      WHERE ${isEmpty ? 'true' : mayDiffer(name)} AND id NOT IN (SELECT id FROM _deletions WHERE table_name = '${name}')
    ON CONFLICT (id) DO UPDATE SET ${names.map((column) => `${column} = excluded.${column}`).join(', ')}
      WHERE _status = 'synced'
        AND (${names.map((column) => `${name}.${column} IS NOT excluded.${column}`).join(' OR ')})`;
}

/**
 * Gives the rows with unsent changes the server's values, except in the columns changed here. A new
 * row may be among them: its upload arrived, but not the answer.
 */
function refreshUnsent({ name, columns }: TableDefinition): string {
  const isTaken = (column: string) => `instr(',' || old._changed || ',', ',${column},') = 0`;
  const values = columns.map((column) => ({ column: column.name, value: `new.${column.name}` }));
  return `UPDATE ${name} AS old
    SET ${values.map(({ column, value }) => `${column} = iif(${isTaken(column)}, ${value}, old.${column})`).join(', ')}
    FROM (SELECT id, ${columns.map((column) => `${filled(column)} AS ${column.name}`).join(', ')} FROM ${incoming(name)}
      WHERE id IN (SELECT id FROM ${name} WHERE ${IS_PENDING})) AS new
    WHERE old.id = new.id
      AND (${values.map(({ column, value }) => `${isTaken(column)} AND old.${column} IS NOT ${value}`).join(' OR ')})`;
}

const removeMissing = ({ name }: TableDefinition) =>
  `DELETE FROM ${name} WHERE ${mayDiffer(name)} AND _status = 'synced'
     AND NOT EXISTS (SELECT 1 FROM ${incoming(name)} AS new WHERE new.id = ${name}.id)`;

async function findEmpty(connection: Connection, tables: readonly TableDefinition[]) {
  const empty = await connection.all<{ name: string }>(
    tables
      .map(({ name }) => `SELECT '${name}' AS name WHERE NOT EXISTS (SELECT 1 FROM ${name})`)
      .join(' UNION ALL '),
  );
  return new Set(empty.map(({ name }) => name));
}

const PROGRESS = incoming('progress');

/** Notes how many rows have changed on this connection by now. */
const noteProgress = (table: string) =>
  `INSERT INTO ${PROGRESS} (table_name, changes) SELECT '${table}', total_changes()`;

/**
 * Brings the tables to the snapshot in their incoming tables, sparing what is unsent. It looks only at
 * what may differ. Gives the names of the tables in which a row really changed.
 */
export async function applySnapshot(
  connection: Connection,
  tables: readonly TableDefinition[],
): Promise<string[]> {
  const empty = await findEmpty(connection, tables);
  await connection.runAll([
    ...stopWatching(tables),
    'CREATE TEMP TABLE incoming_progress (step INTEGER PRIMARY KEY, table_name TEXT, changes)',
    noteProgress(''),
    ...tables.flatMap((table) => [
      ...(empty.has(table.name)
        ? [takeOver(table, true)]
        : [
            removeDeleted(table),
            // Before the new ones come: there are fewer rows to look through.
            removeMissing(table),
            takeOver(table, false),
            refreshUnsent(table),
          ]),
      noteProgress(table.name),
    ]),
    `DELETE FROM _deletions WHERE (table_name, id) IN (SELECT table_name, id FROM ${incoming('deleted')})`,
  ]);
  // Each note is a change itself.
  const changed = await connection.all<{ table_name: string }>(
    `SELECT now.table_name FROM ${PROGRESS} AS now JOIN ${PROGRESS} AS before ON before.step = now.step - 1
     WHERE now.changes > before.changes + 1`,
  );
  return changed.map(({ table_name }) => table_name);
}
