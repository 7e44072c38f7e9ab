import { TIME_COLUMNS } from '@/domain/sync/rowForms';
import { snapshotChangesSchema, snapshotEnvelopeSchema } from '@/domain/sync/snapshotEnvelope';
import type { Download, UnpackedTable } from '@/platform/database/types';
import { ALL_TABLES } from '@/records/schema/tables';
import { SyncError } from '../syncErrors';
import { isNoUuid } from './snapshotColumns';

const invalidSnapshot = (message: string) => new SyncError(message, { code: 'invalid_snapshot' });

const incompleteResponse = () =>
  invalidSnapshot('The server returned an incomplete sync response.');

const TABLE_NAMES = ALL_TABLES.map(({ name }): string => name);

/** Of the changes, which may be large, only their kind is read. */
const MEMBERS = ['protocolVersion', 'experimentalStrategy', 'timestamp', 'capabilities', 'changes'];

type SnapshotEnvelope = {
  timestamp: number;
  termGrading: boolean;
  studentAvatars: boolean;
  /** The names of the tables that were sent. */
  tables: string[];
};

/** Asks one part of the answer after the other: a save waits for the end of each question. */
async function askParts<Row>({ sql }: Download, question: string): Promise<Row[]> {
  const rows: Row[] = [];
  for (const { part } of await sql<{ part: number }>('SELECT part FROM incoming_document')) {
    rows.push(...(await sql<Row>(`${question} WHERE part = ?`, [part])));
  }
  return rows;
}

/** Reads what comes with the rows: which protocol the server speaks, and what it supports and sends. */
export async function readEnvelope(download: Download): Promise<SnapshotEnvelope> {
  const found = await askParts<{ key: string; text: string }>(
    download,
    `SELECT key, iif(key = 'changes', json_quote(type), body -> fullkey) AS text
     FROM incoming_document JOIN json_each(body) ON key IN ('${MEMBERS.join("', '")}')`,
  );
  const members = Object.fromEntries(found.map(({ key, text }) => [key, JSON.parse(text)]));
  if (members.protocolVersion !== 2 || members.experimentalStrategy !== 'replacement') {
    throw new SyncError(
      'The server needs the ELOM sync update. Your changes are saved on this device.',
      { code: 'protocol_mismatch' },
    );
  }
  const envelope = snapshotEnvelopeSchema.safeParse(members);
  if (!envelope.success || members.changes !== 'object') throw incompleteResponse();
  const { timestamp, capabilities } = envelope.data;
  const tables = await askParts<{ name: string }>(
    download,
    "SELECT key AS name FROM incoming_document, json_each(body, '$.changes')",
  );
  return {
    timestamp,
    termGrading: capabilities?.termGrading === 1,
    studentAvatars: capabilities?.studentAvatars === 1,
    tables: tables.map(({ name }) => name),
  };
}

/** Tables of a newer server are left alone, but their form must be right. */
export async function checkNewerTables(
  { sql }: Download,
  { tables }: SnapshotEnvelope,
): Promise<void> {
  if (tables.every((name) => TABLE_NAMES.includes(name))) return;
  const newer = await sql<{ name: string; change: string }>(
    `SELECT key AS name, body -> fullkey AS change FROM incoming_document, json_each(body, '$.changes')
     WHERE key NOT IN (SELECT value FROM json_each(?))`,
    [JSON.stringify(TABLE_NAMES)],
  );
  const changes: { [table: string]: object } = {};
  // Another part of the answer may have the other lists of a table.
  for (const { name, change } of newer) changes[name] = { ...changes[name], ...JSON.parse(change) };
  if (!snapshotChangesSchema.safeParse(changes).success) throw incompleteResponse();
}

/**
 * Checks that each table that was sent has its lists, and that every row can be told from the others.
 * Those without an id are no rows of the server's: see `unpack`.
 */
export async function checkForm(
  { sql }: Download,
  { tables }: SnapshotEnvelope,
  unpacked: readonly UnpackedTable[],
): Promise<void> {
  const isOdd = ({ table, isMissing, oddIds }: UnpackedTable) =>
    oddIds > 0 || (isMissing && tables.includes(table));
  const oddDeletions = await sql(`SELECT 1 FROM incoming_deleted WHERE ${isNoUuid('id')} LIMIT 1`);
  if (unpacked.some(isOdd) || oddDeletions.length > 0) throw incompleteResponse();
}

/** Fails for a time that can't be read: it is still text where a number belongs. */
async function checkTimes({ sql }: Download, table: string): Promise<void> {
  const columns = ALL_TABLES.flatMap((definition) =>
    definition.name === table ? definition.columns.map(({ name }): string => name) : [],
  );
  const times = TIME_COLUMNS.filter((column) => columns.includes(column));
  const isText = times.map((column) => `typeof(${column}) = 'text'`).join(' OR ');
  const odd = await sql(`SELECT 1 FROM incoming_${table} WHERE ${isText} LIMIT 1`);
  if (odd.length > 0) throw new RangeError(`A row of ${table} has a time that can't be read.`);
}

/** Checks that the snapshot holds every table, and that every row fits into its own. */
export async function checkRows(
  download: Download,
  unpacked: readonly UnpackedTable[],
): Promise<void> {
  const isRequired = ({ table, isMissing }: UnpackedTable) =>
    isMissing && table !== 'account_notices';
  if (unpacked.some(isRequired)) {
    throw invalidSnapshot('The server did not return all of the required records.');
  }
  for (const { table, misfits, repeated } of unpacked) {
    if (misfits > 0) await checkTimes(download, table);
    if (repeated > 0) throw invalidSnapshot('The server returned conflicting records.');
    if (misfits > 0) {
      const name = table.replaceAll('_', ' ');
      throw invalidSnapshot(
        `The ${name} download is incomplete. Your saved records are unchanged.`,
      );
    }
  }
}
