import type { Connection } from './driver.types';
import type { TableDefinition } from './tableDefinition';
import { toSql, unpackedRows } from './tableSql';
import type { IncomingChanges } from './types';

// A snapshot on its way into the database lies in temporary tables of the writing connection: one
// for the rows of each table, and one for the ids listed as deleted.

export const incoming = (table: string) => `temp.incoming_${table}`;

const columnNames = ({ columns }: TableDefinition) => ['id', ...columns.map(({ name }) => name)];

export const makeIncomingTables = (
  connection: Connection,
  tables: readonly TableDefinition[],
): Promise<void> =>
  connection.runAll([
    'CREATE TEMP TABLE incoming_deleted (table_name TEXT, id TEXT)',
    ...tables.flatMap((table) => [
      // Without types, a value stays what it was and can be checked.
      `CREATE TEMP TABLE incoming_${table.name} (${columnNames(table).join(', ')})`,
      `CREATE INDEX temp.incoming_${table.name}_id ON incoming_${table.name} (id)`,
    ]),
  ]);

export const dropIncomingTables = (
  connection: Connection,
  tables: readonly TableDefinition[],
): Promise<void> =>
  connection.runAll(
    ['document', 'pieces', 'deleted', 'progress', ...tables.map(({ name }) => name)].map(
      (name) => `DROP TABLE IF EXISTS ${incoming(name)}`,
    ),
  );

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
    await connection.run(`INSERT INTO ${incoming('deleted')} SELECT ?, value FROM json_each(?)`, [
      table.name,
      JSON.stringify(deleted),
    ]);
  }
}
