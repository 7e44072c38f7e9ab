import type { SyncedTableName } from '@/records/schema/tables';
import type { Records } from '../backend';
import { columnsOf, SYNCED_TABLES, type WireRow } from '../store/wireRows';

type FilledIn = 'id' | 'created_at' | 'updated_at';

type MayBeLeftOut<Column, Value> = Column extends FilledIn
  ? true
  : null extends Value
    ? true
    : false;

/** A row without the columns that may be empty and those that are filled in. */
type NewRow<Name extends SyncedTableName, Row = WireRow<Name>> = {
  [Column in keyof Row as MayBeLeftOut<Column, Row[Column]> extends false
    ? Column
    : never]: Row[Column];
} & {
  [Column in keyof Row as MayBeLeftOut<Column, Row[Column]> extends true
    ? Column
    : never]?: Row[Column];
};

const EMPTY_ROWS = Object.fromEntries(
  SYNCED_TABLES.map((table) => [
    table,
    Object.fromEntries(columnsOf(table).map(({ name }) => [name, null])),
  ]),
);

/** Saves a record as if it had been made at the given moment. */
export function addRecord<Name extends SyncedTableName>(
  { store, newId }: Records,
  table: Name,
  madeAt: string,
  values: NewRow<Name>,
): WireRow<Name> {
  const row = {
    id: newId(),
    ...EMPTY_ROWS[table],
    created_at: madeAt,
    updated_at: madeAt,
    ...values,
  } as WireRow<Name>;
  store.put(table, row as never);
  return row;
}
