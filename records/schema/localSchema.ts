import { ALL_TABLES, notes } from './tables';

export const LOCAL_SCHEMA = { version: 14, tables: [notes, ...ALL_TABLES] } as const;

type LocalTable = (typeof LOCAL_SCHEMA.tables)[number];
export type LocalTableName = LocalTable['name'];

/** The definition of a table as it stands today. */
export function currentTable<Name extends LocalTableName>(name: Name) {
  return LOCAL_SCHEMA.tables.find((table) => table.name === name) as Extract<
    LocalTable,
    { name: Name }
  >;
}
