import type { ChangeSet, SyncRow, TableChange } from '@/domain/sync/changeSet';
import { syncRowToDevice } from '@/domain/sync/rowForms';
import { syncPullResponseSchema } from '@/domain/sync/snapshotEnvelope';
import { ALL_TABLES, type SyncedTable } from '@/records/schema/tables';
import { SyncError } from '../syncErrors';

const invalid = (message: string) => new SyncError(message, { code: 'invalid_snapshot' });

function fits({ columns }: SyncedTable, row: SyncRow): boolean {
  return columns.every(({ name, type, isOptional }) => {
    const value = row[name];
    if (value === null || value === undefined) return isOptional;
    return typeof value === type && (type !== 'number' || Number.isFinite(value));
  });
}

/**
 * A snapshot checked and converted row by row, as plainly as it can be said. The app has SQLite do
 * the same with a year of records, and tests hold it to this.
 */
export function readSnapshotPlainly(answer: unknown): { timestamp: number; changes: ChangeSet } {
  const { protocolVersion, experimentalStrategy } = answer as Record<string, unknown>;
  if (protocolVersion !== 2 || experimentalStrategy !== 'replacement') {
    throw new SyncError(
      'The server needs the ELOM sync update. Your changes are saved on this device.',
      { code: 'protocol_mismatch' },
    );
  }
  const parsed = syncPullResponseSchema.safeParse(answer);
  if (!parsed.success) throw invalid('The server returned an incomplete sync response.');

  const received: Record<string, TableChange | undefined> = {
    account_notices: { created: [], updated: [], deleted: [] },
    ...parsed.data.changes,
  };
  if (ALL_TABLES.some(({ name }) => !(name in received))) {
    throw invalid('The server did not return all of the required records.');
  }
  const changes: ChangeSet = {};
  for (const table of ALL_TABLES) {
    const { created = [], updated = [], deleted = [] } = received[table.name] ?? {};
    const rows = [...created, ...updated].map(syncRowToDevice);
    const seen = new Set(deleted);
    for (const row of rows) {
      if (seen.has(row.id)) throw invalid('The server returned conflicting records.');
      seen.add(row.id);
    }
    if (rows.some((row) => !fits(table, row))) {
      const name = table.name.replaceAll('_', ' ');
      throw invalid(`The ${name} download is incomplete. Your saved records are unchanged.`);
    }
    changes[table.name] = { created: rows, updated: [], deleted };
  }
  return { timestamp: parsed.data.timestamp, changes };
}
