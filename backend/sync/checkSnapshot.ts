import { TIME_COLUMNS } from '@/domain/sync/rowForms';
import { snapshotChangesSchema, snapshotEnvelopeSchema } from '@/domain/sync/snapshotEnvelope';
import type { Download, UnpackedTable } from '@/platform/database/types';
import { ALL_TABLES } from '@/records/schema/tables';
import { SyncError } from '../syncErrors';

const invalidSnapshot = (message: string) => new SyncError(message, { code: 'invalid_snapshot' });

const incompleteResponse = () =>
  invalidSnapshot('The server returned an incomplete sync response.');

const TABLE_NAMES = ALL_TABLES.map(({ name }): string => name);

const MEMBERS = ['protocolVersion', 'experimentalStrategy', 'timestamp', 'capabilities'] as const;

type SnapshotEnvelope = {
  timestamp: number;
  termGrading: boolean;
  studentAvatars: boolean;
  /** The names of the tables that were sent. */
  tables: string[];
};

/**
 * Reads what comes with the rows: which protocol the server speaks, and what it supports and sends. All
 * in one statement, since SQLite copies the whole answer for each that looks into it.
 */
export async function readEnvelope({ sql }: Download): Promise<SnapshotEnvelope> {
  const [texts] = await sql<Record<string, string | null>>(
    `SELECT ${MEMBERS.map((name) => `body -> '$.${name}' AS ${name}`).join(', ')},
       json_type(body, '$.changes') AS changes,
       (SELECT json_group_array(key) FROM json_each(body, '$.changes')) AS tables
     FROM incoming_document`,
  );
  const members = Object.fromEntries(
    MEMBERS.map((name) => {
      const text = texts?.[name];
      return [name, text ? JSON.parse(text) : undefined];
    }),
  );
  if (members.protocolVersion !== 2 || members.experimentalStrategy !== 'replacement') {
    throw new SyncError(
      'The server needs the ELOM sync update. Your changes are saved on this device.',
      { code: 'protocol_mismatch' },
    );
  }
  const envelope = snapshotEnvelopeSchema.safeParse(members);
  if (!envelope.success || texts?.changes !== 'object') throw incompleteResponse();
  const { timestamp, capabilities } = envelope.data;
  return {
    timestamp,
    termGrading: capabilities?.termGrading === 1,
    studentAvatars: capabilities?.studentAvatars === 1,
    tables: JSON.parse(texts.tables ?? '[]'),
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
  const changes = newer.map(({ name, change }) => [name, JSON.parse(change)]);
  if (!snapshotChangesSchema.safeParse(Object.fromEntries(changes)).success) {
    throw incompleteResponse();
  }
}

const HEX = '[0-9a-fA-F]';
const UUID_PATTERN = [8, 4, 4, 4, 12].map((length) => HEX.repeat(length)).join('-');
const isNoUuid = `typeof(id) <> 'text' OR id NOT GLOB '${UUID_PATTERN}'`;

/**
 * Checks that each table that was sent has its lists, and that every row can be told from the others.
 * Those without an id are no rows of the server's: see `unpack`.
 */
export async function checkForm(
  { sql }: Download,
  { tables }: SnapshotEnvelope,
  unpacked: readonly UnpackedTable[],
): Promise<void> {
  if (unpacked.some(({ table, isMissing }) => isMissing && tables.includes(table))) {
    throw incompleteResponse();
  }
  const findOdd = [...TABLE_NAMES, 'deleted'].map(
    (name) => `SELECT 1 FROM incoming_${name} WHERE ${isNoUuid}`,
  );
  const odd = await sql(`${findOdd.join(' UNION ALL ')} LIMIT 1`);
  if (odd.length > 0) throw incompleteResponse();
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
