import { randomUUID } from 'node:crypto';
import { Database, type JSValue } from 'node-sqlite3-wasm';
import { createDatabase } from './createDatabase';
import type { OpenStorage } from './driver.types';
import { recordOf } from './record';
import { LAST_PULLED_AT } from './synchronise';
import { number, table } from './tableDefinition';

const mockPhone = { file: new Database(':memory:'), availableDiskSpace: 0 };

jest.mock('expo-file-system', () => ({ Paths: mockPhone }));
jest.mock('expo-sqlite', () => {
  const { file } = mockPhone;
  const getAllAsync = async (sql: string, values: JSValue[]) => file.all(sql, values);
  const execute = async (sql: string, values: JSValue[]) => {
    const rows = file.all(sql, values);
    return { ...file.get('SELECT changes() AS changes'), getAllAsync: async () => rows };
  };
  const connection = {
    getAllAsync,
    execAsync: async (sql: string) => file.exec(sql),
    prepareAsync: async (sql: string) => ({
      executeAsync: (values: JSValue[]) => execute(sql, values),
      finalizeAsync: async () => {},
    }),
  };
  return { defaultDatabaseDirectory: '.', openDatabaseAsync: async () => connection };
});

const { openStorage } = jest.requireActual<{ openStorage: OpenStorage }>('./driver');

const marks = table('marks', [number('score')]);
class Mark extends recordOf(marks, {}) {}

const database = createDatabase({
  name: 'marks',
  openStorage,
  schema: { version: 1, tables: [marks] },
  migrations: [],
  newId: randomUUID,
  models: [Mark] as const,
});

const setting = (name: string) => Object.values(mockPhone.file.get(`PRAGMA ${name}`) ?? {})[0];
const PLACES = { file: 1, memory: 2 };

test.each([
  ['a file', PLACES.file, 10e9, 1],
  ['memory on a full phone', PLACES.memory, 20e6, 1],
  ['a file on a full phone without records', PLACES.file, 20e6, null],
])(
  'a download waits in %s, and takes no room afterwards',
  async (...[, place, freeBytes, last]) => {
    mockPhone.availableDiskSpace = freeBytes;
    await database.write((block) => block.reset());
    await database.keyValues.set(LAST_PULLED_AT, last);
    const created = Array.from({ length: 2000 }, (_, id) => ({ id: `mark ${id}`, score: id }));
    const sync = (reconcile: () => Promise<void>) =>
      database.synchronise({
        tables: ['marks'],
        pull: async () => ({
          timestamp: 1,
          changes: { marks: { created, updated: [], deleted: [] } },
        }),
        reconcile,
        push: async () => {},
      });

    await sync(async () => {
      expect(setting('temp_store')).toBe(place);
      expect(setting('temp.page_count')).toBeGreaterThan(10);
    });
    expect(setting('temp.page_count')).toBe(0);
    expect(await database.collection('marks').count()).toBe(2000);

    await expect(sync(() => Promise.reject(new Error('broken off')))).rejects.toThrow('broken off');
    expect(setting('temp.page_count')).toBe(0);
    // A save would fail if something still wanted to note it for the sync.
    await database.write((block) => block.collection('marks').create({ score: 1 }));
  },
);
