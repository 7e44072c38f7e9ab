import demoAccount from '@/devserver/demoAccount.json';
import { startDevServer } from '@/devserver/startDevServer';
import type { SyncRow } from '@/domain/sync/changeSet';
import { compiledSettings } from '@/platform/compiledSettings';
import type { IncomingChanges, Pulled, PullRequest } from '@/platform/database/types';
import { databaseNamed, type LocalDatabase } from '@/records/database';
import { ALL_TABLES, type SyncedTableName } from '@/records/schema/tables';
import { readSnapshotPlainly } from '../testing/plainSnapshot';
import { checkForm, checkNewerTables, checkRows, readEnvelope } from './checkSnapshot';
import { SNAPSHOT_COLUMNS } from './snapshotColumns';

jest.setTimeout(60_000);

type Table = { created: SyncRow[]; updated: SyncRow[]; deleted: string[] };
type Answer = Record<string, unknown> & { changes: Record<SyncedTableName, Table> };

let answer: Answer;
beforeAll(async () => {
  const server = await startDevServer({ port: 0, dataDir: null, seed: 'demo' });
  const headers = { apikey: compiledSettings.backendKey, 'content-type': 'application/json' };
  const post = async (path: string, body: object, more: object = {}) => {
    const init = { method: 'POST', headers: { ...headers, ...more }, body: JSON.stringify(body) };
    return (await fetch(`${server.url}${path}`, init)).json();
  };
  const session = await post('/auth/v1/token?grant_type=password', demoAccount);
  answer = await post(
    '/functions/v1/sync-pull',
    { lastPulledAt: null, schemaVersion: 14, migration: null, protocolVersion: 2 },
    { authorization: `Bearer ${session.access_token}` },
  );
  await server.stop();
  // Enough of every table, so that the cases below are quick.
  for (const table of Object.values(answer.changes)) table.created.splice(60);
});

const encode = (body: unknown) => new TextEncoder().encode(JSON.stringify(body));

async function readInSqlite(body: unknown, { download }: PullRequest): Promise<Pulled> {
  await download.load([encode(body)]);
  const envelope = await readEnvelope(download);
  await checkNewerTables(download, envelope);
  const unpacked = await download.unpack(SNAPSHOT_COLUMNS);
  await checkForm(download, envelope, unpacked);
  await checkRows(download, unpacked);
  return { timestamp: envelope.timestamp, changes: 'download' };
}

async function readPlainly(body: unknown): Promise<Pulled> {
  const { timestamp, changes } = readSnapshotPlainly(JSON.parse(JSON.stringify(body)));
  return { timestamp, changes: changes as IncomingChanges };
}

const takeIn = (database: LocalDatabase, pull: (request: PullRequest) => Promise<Pulled>) =>
  database.synchronise({
    tables: ALL_TABLES.map(({ name }) => name),
    pull,
    push: async () => {},
  });

async function contentOf(database: LocalDatabase) {
  const content: Record<string, unknown[]> = {};
  for (const { name } of ALL_TABLES) {
    content[name] = await database.sql(`SELECT * FROM ${name} ORDER BY id`);
  }
  return content;
}

test('SQLite takes a snapshot in as the plain reading does', async () => {
  const withOddities = structuredClone(answer);
  const { classes, at_risk_flags: flags, students } = withOddities.changes;
  Object.assign(classes.created[0] ?? {}, { meeting_days: [], start_time: '07:30:00' });
  Object.assign(classes.created[1] ?? {}, { meeting_days: null, start_time: null });
  Object.assign(flags.created[0] ?? {}, { details: null });
  Object.assign(flags.created[1] ?? {}, { details: '{"observed":1}', created_at: 1780315200000 });
  Object.assign(students.created[0] ?? {}, {
    avatar_config: { version: 1, wall: 'sky' },
    first_name: 'Niño “Jun”\u2028',
    created_at: '2026-06-01T20:00:00+08:00',
  });
  Reflect.deleteProperty(withOddities.changes, 'account_notices');
  students.updated = students.created.splice(5, 10);

  const plain = databaseNamed('plain');
  const inSqlite = databaseNamed('in sqlite');
  await takeIn(plain, () => readPlainly(withOddities));
  await takeIn(inSqlite, (request) => readInSqlite(withOddities, request));
  const content = await contentOf(inSqlite);
  expect(content).toEqual(await contentOf(plain));
  expect(content.attendance).toHaveLength(60);
  expect(content.students?.[0]).toHaveProperty('_status', 'synced');
});

const firstOf = (body: Answer, table: SyncedTableName) => body.changes[table].created[0] as SyncRow;

test.each<[string, (body: Answer) => unknown]>([
  ['another protocol', (body) => Object.assign(body, { protocolVersion: 3 })],
  ['another strategy', (body) => Reflect.deleteProperty(body, 'experimentalStrategy')],
  ['no timestamp', (body) => Object.assign(body, { timestamp: 0 })],
  ['half a capability', (body) => Object.assign(body, { capabilities: { termGrading: 1.5 } })],
  ['no list of capabilities', (body) => Object.assign(body, { capabilities: null })],
  ['no changes', (body) => Object.assign(body, { changes: [] })],
  ['a missing table', (body) => Reflect.deleteProperty(body.changes, 'sections')],
  ['a missing list', (body) => Reflect.deleteProperty(body.changes.sections, 'updated')],
  ['a row that is none', (body) => body.changes.attendance.updated.push('row' as never)],
  ['an id that is none', (body) => Object.assign(firstOf(body, 'attendance'), { id: '7' })],
  ['a missing id', (body) => Reflect.deleteProperty(firstOf(body, 'attendance'), 'id')],
  ['a deleted id that is none', (body) => body.changes.students.deleted.push('7')],
  ["the phone's status", (body) => Object.assign(firstOf(body, 'classes'), { _status: 'synced' })],
  ["the phone's changes", (body) => Object.assign(firstOf(body, 'classes'), { _changed: '' })],
  [
    'an unfit table of a newer server',
    (body) =>
      Object.assign(body.changes, { badges: { created: [{ id: 7 }], updated: [], deleted: [] } }),
  ],
  [
    'a row that comes twice',
    (body) => body.changes.students.updated.push(firstOf(body, 'students')),
  ],
  [
    'a row that is deleted too',
    (body) => body.changes.students.deleted.push(firstOf(body, 'students').id),
  ],
  ['a missing column', (body) => Reflect.deleteProperty(firstOf(body, 'at_risk_flags'), 'details')],
  [
    'nothing where something must be',
    (body) => Object.assign(firstOf(body, 'grade_items'), { name: null }),
  ],
  ['a number in a text', (body) => Object.assign(firstOf(body, 'students'), { lrn: 12 })],
  [
    'a text in a number',
    (body) => Object.assign(firstOf(body, 'grade_items'), { max_score: '20' }),
  ],
  ['a list in a text', (body) => Object.assign(firstOf(body, 'students'), { suffix: ['Jr.'] })],
  [
    'a list in a time of day',
    (body) => Object.assign(firstOf(body, 'classes'), { start_time: ['07:30'] }),
  ],
  ['a flag in a time', (body) => Object.assign(firstOf(body, 'students'), { deleted_at: true })],
  ['a number in a flag', (body) => Object.assign(firstOf(body, 'classes'), { is_archived: 1 })],
  [
    'a time that is none',
    (body) => Object.assign(firstOf(body, 'students'), { deleted_at: 'soon' }),
  ],
])('both readings refuse %s for the same reason', async (_case, spoil) => {
  const body = structuredClone(answer);
  spoil(body);
  const failureOf = async (pull: (request: PullRequest) => Promise<Pulled>) => {
    const error = await takeIn(databaseNamed('refusing'), pull).catch((thrown: unknown) => thrown);
    const { name, code, message } = error as { name: string; code?: string; message: string };
    return code ? { code, message } : { name };
  };
  const plain = await failureOf(() => readPlainly(body));
  expect(plain).not.toEqual({ name: undefined });
  expect(await failureOf((request) => readInSqlite(body, request))).toEqual(plain);
});

test('a table that only a newer server knows is left alone', async () => {
  const badges = { created: [{ id: crypto.randomUUID() }], updated: [], deleted: [] };
  const body = { ...answer, changes: { ...answer.changes, badges } };
  await takeIn(databaseNamed('newer'), (request) => readInSqlite(body, request));
  expect(await databaseNamed('newer').collection('attendance').count()).toBe(60);
});
