import type { Connection } from './driver.types';
import type { TableDefinition } from './tableDefinition';
import { toSql, unpackedRows } from './tableSql';
import type { IncomingChanges } from './types';

// A snapshot on its way into the database lies in temporary tables of the writing connection: one
// for the rows of each table, one for the ids listed as deleted, and one for the ids that may differ.

/** How many rows one turn on the connection takes: a save waits for the end of the running one. */
export const SLICE_ROWS = 5000;

export const incoming = (table: string) => `temp.incoming_${table}`;

/** A download's document, with a row for each of its parts. Each has the form of the whole. */
export const DOCUMENT = incoming('document');

/**
 * The rows that may differ from the snapshot, as `table_name` and `id`. Some are listed in vain. All
 * others stand as the snapshot has them, save what the teacher changed in them since.
 */
export const DIFFERING = incoming('differing');

/** Whatever comes or goes while the snapshot is on its way may differ from it. */
const watchers = ({ name }: TableDefinition) =>
  [
    { event: 'INSERT', row: 'NEW' },
    { event: 'DELETE', row: 'OLD' },
  ].map(({ event, row }) => ({
    watcher: `watch_${name}_${event}`,
    sql: `AFTER ${event} ON main.${name}
      BEGIN INSERT INTO incoming_differing VALUES ('${name}', ${row}.id); END`,
  }));

export const stopWatching = (tables: readonly TableDefinition[]): string[] =>
  tables.flatMap(watchers).map(({ watcher }) => `DROP TRIGGER IF EXISTS temp.${watcher}`);

const TABLES_BESIDE_ROWS = ['document', 'pieces', 'deleted', 'differing', 'progress'];

const columnNames = ({ columns }: TableDefinition) => ['id', ...columns.map(({ name }) => name)];

export const makeIncomingTables = (
  connection: Connection,
  tables: readonly TableDefinition[],
): Promise<void> =>
  connection.runAll([
    'CREATE TEMP TABLE incoming_deleted (table_name TEXT, id TEXT)',
    'CREATE TEMP TABLE incoming_differing (table_name TEXT, id TEXT)',
    ...tables.flatMap((table) => [
      // Without types, a value stays what it was and can be checked.
      `CREATE TEMP TABLE incoming_${table.name} (${columnNames(table).join(', ')})`,
      ...watchers(table).map(({ watcher, sql }) => `CREATE TEMP TRIGGER ${watcher} ${sql}`),
    ]),
  ]);

/** Made once the rows are there: that takes half as long as with each row. */
export const indexIncoming = (table: string) =>
  `CREATE INDEX temp.incoming_${table}_id ON incoming_${table} (id)`;

export const dropIncomingTables = (
  connection: Connection,
  tables: readonly TableDefinition[],
): Promise<void> =>
  connection.runAll([
    // These first: they write to one of the tables, and a save would fail without it.
    ...stopWatching(tables),
    ...[...TABLES_BESIDE_ROWS, ...tables.map(({ name }) => name)].map(
      (name) => `DROP TABLE IF EXISTS ${incoming(name)}`,
    ),
  ]);

export async function fillIncomingTables(
  connection: Connection,
  tables: readonly TableDefinition[],
  changes: IncomingChanges,
): Promise<void> {
  for (const table of tables) {
    const { created = [], updated = [], deleted = [] } = changes[table.name] ?? {};
    const names = columnNames(table);
    const rows = [...created, ...updated].map((row) =>
      names.map((name) => toSql(row[name] ?? null)),
    );
    await connection.run(`INSERT INTO ${incoming(table.name)} ${unpackedRows(names)}`, [
      JSON.stringify(rows),
    ]);
    await connection.runAll([indexIncoming(table.name)]);
    await connection.run(`INSERT INTO ${incoming('deleted')} SELECT ?, value FROM json_each(?)`, [
      table.name,
      JSON.stringify(deleted),
    ]);
  }
}
