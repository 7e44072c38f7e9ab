import { TIME_COLUMNS } from '@/domain/sync/rowForms';
import { snapshotChangesSchema, snapshotEnvelopeSchema } from '@/domain/sync/snapshotEnvelope';
import type { Download, UnpackedTable } from '@/platform/database/types';
import { ALL_TABLES } from '@/records/schema/tables';
import { SyncError } from '../syncErrors';

const invalidSnapshot = (message: string) => new SyncError(message, { code: 'invalid_snapshot' });

const incompleteResponse = () =>
  invalidSnapshot('The server returned an incomplete sync response.');

const MEMBERS = ['protocolVersion', 'experimentalStrategy', 'timestamp', 'capabilities'] as const;

type SnapshotEnvelope = { timestamp: number; termGrading: boolean; studentAvatars: boolean };

/** Reads what comes with the rows: which protocol the server speaks, and what it supports. */
export async function readEnvelope({ sql }: Download): Promise<SnapshotEnvelope> {
  const [texts] = await sql<Record<string, string | null>>(
    `SELECT ${MEMBERS.map((name) => `body -> '$.${name}' AS ${name}`).join(', ')} FROM incoming_document`,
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
  if (!envelope.success) throw incompleteResponse();
  const { timestamp, capabilities } = envelope.data;
  return {
    timestamp,
    termGrading: capabilities?.termGrading === 1,
    studentAvatars: capabilities?.studentAvatars === 1,
  };
}

const TABLE_NAMES = ALL_TABLES.map(({ name }): string => name);

type SentTable = { name: string; path: string };

/**
 * Whether each of the tables has its three lists. All are looked up for one row of the result, since
 * SQLite copies the whole answer for each row that looks into it.
 */
async function haveLists({ sql }: Download, tables: readonly SentTable[]): Promise<boolean> {
  const lists = tables.flatMap(({ path }) =>
    ['created', 'updated', 'deleted'].map((list) => `${path}.${list}`),
  );
  const areLists = ['true', ...lists.map(() => "json_type(body, ?) IS 'array'")].join(' AND ');
  const [found] = await sql<{ areLists: 0 | 1 }>(
    `SELECT ${areLists} AS areLists FROM incoming_document`,
    lists,
  );
  return found?.areLists === 1;
}

const rowsThatAreNone = (list: string) =>
  `SELECT 1 FROM incoming_document, json_each(body, '$.changes') AS sent,
     json_each(body, sent.fullkey || '.${list}') AS entry WHERE entry.type <> 'object'`;

const rowsWithMarks = (list: string) =>
  `SELECT 1 FROM incoming_document, json_each(body, '$.changes') AS sent,
     json_each(body, sent.fullkey || '.${list}') AS entry
   WHERE json_type(entry.value, '$._status') IS NOT NULL
      OR json_type(entry.value, '$._changed') IS NOT NULL`;

const eitherList = (select: (list: string) => string) =>
  `${select('created')} UNION ALL ${select('updated')} LIMIT 1`;

const PLAIN_TEXT = 7;

/** A short name as SQLite's binary JSON writes it: after a byte that tells its length and kind. */
const writtenName = (name: string) =>
  Uint8Array.of((name.length << 4) | PLAIN_TEXT, ...new TextEncoder().encode(name));

/**
 * Rows never travel with the phone's own marks. Looking for the names first spares a second pass, which
 * takes long; a notice of the kind "password_changed" is no reason for it. One name at a time, so that a
 * save needn't wait for both.
 */
async function carriesMarks({ sql }: Download): Promise<boolean> {
  const isNamed = async (mark: string) => {
    const [found] = await sql<{ isNamed: 0 | 1 }>(
      'SELECT instr(body, ?) > 0 AS isNamed FROM incoming_document',
      [writtenName(mark)],
    );
    return found?.isNamed === 1;
  };
  const mayCarry = (await isNamed('_status')) || (await isNamed('_changed'));
  return mayCarry && (await sql(eitherList(rowsWithMarks))).length > 0;
}

/** Checks the form of the answer, before its rows are unpacked. */
export async function checkForm(download: Download): Promise<void> {
  const { sql } = download;
  const [changes] = await sql<{ type: string | null }>(
    "SELECT json_type(body, '$.changes') AS type FROM incoming_document",
  );
  if (changes?.type !== 'object') throw incompleteResponse();

  const tables = await sql<SentTable>(
    "SELECT key AS name, fullkey AS path FROM incoming_document, json_each(body, '$.changes')",
  );
  const known = tables.filter(({ name }) => TABLE_NAMES.includes(name));
  if (!(await haveLists(download, known))) throw incompleteResponse();
  if ((await sql(eitherList(rowsThatAreNone))).length > 0) throw incompleteResponse();
  if (await carriesMarks(download)) throw incompleteResponse();

  // Tables of a newer server are left alone, but their form must be right.
  for (const { name, path } of tables.filter((table) => !known.includes(table))) {
    const [table] = await sql<{ change: string }>(
      'SELECT body -> ? AS change FROM incoming_document',
      [path],
    );
    const change: unknown = JSON.parse(table?.change ?? 'null');
    if (!snapshotChangesSchema.safeParse({ [name]: change }).success) throw incompleteResponse();
  }
}

const HEX = '[0-9a-fA-F]';
const UUID_PATTERN = [8, 4, 4, 4, 12].map((length) => HEX.repeat(length)).join('-');
const isNoUuid = `typeof(id) <> 'text' OR id NOT GLOB '${UUID_PATTERN}'`;

/** Checks that every row that was unpacked can be told from the others. */
export async function checkIds({ sql }: Download): Promise<void> {
  const sources = [...TABLE_NAMES.map((name) => `incoming_${name}`), 'incoming_deleted'];
  for (const source of sources) {
    const odd = await sql(`SELECT 1 FROM ${source} WHERE ${isNoUuid} LIMIT 1`);
    if (odd.length > 0) throw incompleteResponse();
  }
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
