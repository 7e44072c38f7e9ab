import type { Connection } from './driver.types';
import type { Column, TableDefinition } from './tableDefinition';
import { addColumnsSql, createTableSql, OWN_TABLES } from './tableSql';

export type Schema = { version: number; tables: readonly TableDefinition[] };

/** What one version changed: first the tables that it created, then the columns that it added. */
export type Migration = {
  toVersion: number;
  create?: readonly TableDefinition[];
  add?: readonly { table: string; columns: readonly Column[] }[];
};

const migrationSql = ({ create = [], add = [] }: Migration) => [
  ...create.flatMap(createTableSql),
  ...add.flatMap(({ table, columns }) => addColumnsSql(table, columns)),
];

function statementsFrom(stored: number, schema: Schema, migrations: readonly Migration[]) {
  if (stored === 0) return [...OWN_TABLES, ...schema.tables.flatMap(createTableSql)];
  return migrations
    .filter(({ toVersion }) => toVersion > stored && toVersion <= schema.version)
    .sort((a, b) => a.toVersion - b.toVersion)
    .flatMap(migrationSql);
}

/** Runs the work in a transaction: all of it is kept, or none. */
export async function inTransaction<Result>(
  connection: Connection,
  work: () => Promise<Result>,
): Promise<Result> {
  await connection.runAll(['BEGIN IMMEDIATE']);
  try {
    const result = await work();
    await connection.runAll(['COMMIT']);
    return result;
  } catch (error) {
    // After some failures, such as a full disk, SQLite has rolled back already and refuses here.
    await connection.runAll(['ROLLBACK']).catch(() => null);
    throw error;
  }
}

/** Brings the storage to the schema: made whole when it is new, migrated when it is older. */
export async function setUp(
  connection: Connection,
  schema: Schema,
  migrations: readonly Migration[],
): Promise<void> {
  const [row] = await connection.all<{ user_version: number }>('PRAGMA user_version');
  const stored = row?.user_version ?? 0;
  if (stored > schema.version) {
    throw new Error(
      `The records are of version ${stored}; this app knows versions up to ${schema.version}.`,
    );
  }
  if (stored === schema.version) return;
  await inTransaction(connection, async () => {
    await connection.runAll([
      ...statementsFrom(stored, schema, migrations),
      `PRAGMA user_version = ${schema.version}`,
    ]);
  });
}
