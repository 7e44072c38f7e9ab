import { LOCAL_MIGRATIONS } from './migrations';
import { ALL_TABLES, notes } from './tables';

/** That of the last migration, so that no database notes a version whose columns it hasn't got. */
const version = Math.max(...LOCAL_MIGRATIONS.map(({ toVersion }) => toVersion));

export const LOCAL_SCHEMA = { version, tables: [notes, ...ALL_TABLES] } as const;

type LocalTable = (typeof LOCAL_SCHEMA.tables)[number];
export type LocalTableName = LocalTable['name'];

/** The definition of a table as it stands today. */
export function currentTable<Name extends LocalTableName>(name: Name) {
  return LOCAL_SCHEMA.tables.find((table) => table.name === name) as Extract<
    LocalTable,
    { name: Name }
  >;
}
