import type { ColumnContent, StoredRow } from './record';
import type { Column, ColumnType, TableDefinition } from './tableDefinition';
import type { SqlValue } from './types';

/** The layer's own tables: deletions that the server has not confirmed, and the key-value entries. */
export const OWN_TABLES = [
  'CREATE TABLE _deletions (table_name TEXT NOT NULL, id TEXT NOT NULL, PRIMARY KEY (table_name, id)) WITHOUT ROWID',
  'CREATE TABLE _key_values (key TEXT PRIMARY KEY NOT NULL, value TEXT NOT NULL) WITHOUT ROWID',
];

const SQL_TYPES: { [Type in ColumnType]: string } = {
  string: 'TEXT',
  number: 'NUMERIC',
  boolean: 'INTEGER',
};

/** What a column that is not optional holds when it is given nothing. */
const EMPTY_SQL: { [Type in ColumnType]: string } = { string: "''", number: '0', boolean: '0' };

const columnSql = ({ name, type, isOptional }: Column) =>
  `${name} ${SQL_TYPES[type]}${isOptional ? '' : ` NOT NULL DEFAULT ${EMPTY_SQL[type]}`}`;

const indexSql = (table: string, columns: readonly Column[]) =>
  columns
    .filter((column) => column.isIndexed)
    .map(({ name }) => `CREATE INDEX ${table}_${name} ON ${table} (${name})`);

/** Rows that wait for the server are few: the index holds no others. */
export const IS_PENDING = "_status <> 'synced'";

export function createTableSql({ name, columns }: TableDefinition): string[] {
  const definitions = [
    'id TEXT PRIMARY KEY NOT NULL',
    '_status TEXT NOT NULL',
    '_changed TEXT NOT NULL',
    ...columns.map(columnSql),
  ];
  return [
    `CREATE TABLE ${name} (${definitions.join(', ')})`,
    `CREATE INDEX ${name}__status ON ${name} (_status) WHERE ${IS_PENDING}`,
    ...indexSql(name, columns),
  ];
}

export function addColumnsSql(table: string, columns: readonly Column[]): string[] {
  return [
    ...columns.map((column) => `ALTER TABLE ${table} ADD COLUMN ${columnSql(column)}`),
    ...indexSql(table, columns),
  ];
}

/** Half an emoji, as is left where a text was cut at its longest: no file and no server can hold it. */
const HALF_A_CHARACTER = /[\uD800-\uDFFF]/gu;

/** A value as SQLite takes it. */
export function toSql(value: ColumnContent): SqlValue {
  if (typeof value === 'string') return value.replace(HALF_A_CHARACTER, '');
  if (typeof value === 'boolean') return value ? 1 : 0;
  if (typeof value === 'number' && !Number.isFinite(value)) {
    throw new TypeError(`${value} can't be stored.`);
  }
  return value;
}

/** Turns a row as SQLite gives it into one with true and false. */
export function fromSql(table: TableDefinition, row: { [column: string]: ColumnContent }) {
  for (const { name, type } of table.columns) {
    if (type === 'boolean' && row[name] !== null) row[name] = row[name] === 1;
  }
  return row as StoredRow;
}

const EMPTY_VALUES: { [Type in ColumnType]: SqlValue } = { string: '', number: 0, boolean: 0 };

/** A value on its way into its column, which holds its empty value rather than nothing. */
export function toColumn(column: Column, value: ColumnContent | undefined): SqlValue {
  return toSql(value ?? null) ?? (column.isOptional ? null : EMPTY_VALUES[column.type]);
}

/** Rows travel as one JSON text, a list for each row; this reads their members under the given names. */
export const unpackedRows = (names: readonly string[]) =>
  `SELECT ${names.map((name, index) => `value ->> ${index} AS ${name}`).join(', ')} FROM json_each(?)`;
