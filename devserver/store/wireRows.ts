import type { Weekday } from '@/domain/schedule/weekdays';
import type { Row } from '@/records/schema/rows';
import { ALL_TABLES, type SyncedTableName } from '@/records/schema/tables';

/** Moments, which travel as ISO-8601 text; the phone keeps them as numbers. */
export const TIME_COLUMNS = [
  'created_at',
  'updated_at',
  'deleted_at',
  'joined_at',
  'deactivated_at',
  'flagged_at',
  'resolved_at',
  'consent_given_at',
  'opted_out_at',
  'risk_evaluated_at',
] as const;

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
