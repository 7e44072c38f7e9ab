import type { Weekday } from '@/domain/schedule/weekdays';
import type { TIME_COLUMNS } from '@/domain/sync/rowForms';
import type { Row } from '@/records/schema/rows';
import { ALL_TABLES, type SyncedTableName } from '@/records/schema/tables';

type TimeColumn = (typeof TIME_COLUMNS)[number];
type JsonObject = Record<string, unknown>;

type WireValue<Column, Value> = Column extends TimeColumn
  ? Value extends number
    ? string
    : Value
  : Column extends 'meeting_days'
    ? Weekday[] | null
    : Column extends 'details'
      ? JsonObject
      : Column extends 'avatar_config'
        ? JsonObject | null
        : Value;

/** A row of a synchronised table as it travels and as this server keeps it. */
export type WireRow<Name extends SyncedTableName> = {
  [Column in keyof Row<Name>]: WireValue<Column, Row<Name>[Column]>;
};

export const SYNCED_TABLES: readonly SyncedTableName[] = ALL_TABLES.map(({ name }) => name);

export function columnsOf(table: SyncedTableName) {
  const definition = ALL_TABLES.find(({ name }) => name === table);
  if (!definition) throw new Error(`There is no table ${table}.`);
  return definition.columns;
}
