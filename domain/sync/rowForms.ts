import { type ChangeSet, isLive, type SyncRow, type TableChange } from './changeSet';

/** Columns that hold epoch milliseconds on the phone and are sent as ISO-8601 text. */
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

/** Columns that only the server writes. */
const SERVER_COLUMNS: readonly string[] = [
  'created_at',
  'updated_at',
  'deleted_at',
  'risk_evaluated_at',
];

/** Columns that hold objects on the server and JSON text on the phone. */
const JSON_COLUMNS = ['details', 'avatar_config'] as const;

export function syncRowToServer(stored: SyncRow): SyncRow {
  const sent: SyncRow = { id: stored.id };
  for (const [column, value] of Object.entries(stored)) {
    if (column.startsWith('_') || SERVER_COLUMNS.includes(column)) continue;
    sent[column] = valueToServer(column, value);
  }
  return sent;
}

function valueToServer(column: string, value: unknown): unknown {
  if (typeof value === 'number') {
    return isOneOf(TIME_COLUMNS, column) ? new Date(value).toISOString() : value;
  }
  if (typeof value !== 'string') return value;
  if (column === 'meeting_days') return value === '' ? null : value.split(',');
  return isOneOf(JSON_COLUMNS, column) ? JSON.parse(value) : value;
}

/** A downloaded row as the phone stores it. */
export function syncRowToDevice(received: SyncRow): SyncRow {
  const stored: SyncRow = { id: received.id };
  for (const [column, value] of Object.entries(received)) {
    stored[column] = valueToDevice(column, value);
  }
  return stored;
}

function valueToDevice(column: string, value: unknown): unknown {
  if (typeof value === 'string') {
    if (isOneOf(TIME_COLUMNS, column)) return epochMsOf(value);
    return column === 'start_time' || column === 'end_time' ? value.slice(0, 5) : value;
  }
  if (column === 'meeting_days' && Array.isArray(value)) return value.join(',');
  const isJson = column === 'details' || (column === 'avatar_config' && value !== null);
  return isJson && value !== undefined ? JSON.stringify(value) : value;
}

function epochMsOf(text: string): number {
  const time = Date.parse(text);
  if (Number.isNaN(time)) throw new RangeError(`Not a time: ${text}`);
  return time;
}

const isOneOf = (columns: readonly string[], column: string) => columns.includes(column);

/**
 * The phone's changes as the server takes them. Deleted rows go by their ids; one that the server
 * has never seen goes both ways, so that an earlier copy of it is deleted too.
 */
export function syncChangesToServer(changes: ChangeSet): ChangeSet {
  return mapTables(changes, ({ created, updated, deleted }) => {
    const deletedRows = [...created, ...updated].filter((row) => !isLive(row));
    return {
      created: created.map(syncRowToServer),
      updated: updated.filter(isLive).map(syncRowToServer),
      deleted: [...new Set([...deleted, ...deletedRows.map(({ id }) => id)])],
    };
  });
}

export function mapTables(
  changes: ChangeSet,
  convert: (change: TableChange, table: string) => TableChange,
): ChangeSet {
  return Object.fromEntries(
    Object.entries(changes).map(([table, change]) => [table, convert(change, table)]),
  );
}
