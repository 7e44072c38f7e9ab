import { spawn } from 'node:child_process';
import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { makeFakeClock } from '@/platform/fakeClock';
import { createDatabase } from './createDatabase';
import { nodeDriver } from './nodeDriver';
import { recordOf } from './record';
import { number, table } from './tableDefinition';

const marks = table('marks', [number('score')]);
class Mark extends recordOf(marks, {}) {}

let folder = '';
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'database-'));
});
afterEach(() => {
  rmSync(folder, { recursive: true });
  jest.restoreAllMocks();
});

const open = (version = 1, clock = makeFakeClock(), openStorage = nodeDriver(folder)) =>
  createDatabase({
    name: 'marks',
    openStorage,
    schema: { version, tables: [marks] },
    migrations: [],
    newId: randomUUID,
    models: [Mark] as const,
    clock,
  });

test('a process killed inside a write block leaves the database as it was before', async () => {
  await open().write((block) => block.collection('marks').create({ score: 1 }));

  // The other process writes so much that the file is touched before the commit, and dies there.
  const work = `
    const { nodeDriver } = require('./platform/database/nodeDriver');
    const { inTransaction } = require('./platform/database/setUp');
    nodeDriver(${JSON.stringify(folder)})('marks').then(async ({ writer }) => {
      await writer.all('PRAGMA cache_size = 1');
      await inTransaction(writer, async () => {
        await writer.run('UPDATE marks SET score = 2');
        const ids = JSON.stringify([...Array(20000).keys()]);
        await writer.run("INSERT INTO marks SELECT value, 'created', '', 3 FROM json_each(?)", [ids]);
        console.log('written');
        await new Promise((resolve) => setTimeout(resolve, 60000));
      });
    });`;
  const child = spawn(process.execPath, ['--require', 'tsx/cjs', '--eval', work], {
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  await once(child.stdout, 'data');
  child.kill('SIGKILL');
  await once(child, 'exit');
  expect(readFileSync(join(folder, 'marks.db-journal')).length).toBeGreaterThan(0);
  // Node's SQLite marks a file in use by a folder, which a killed process leaves behind.
  rmSync(join(folder, 'marks.db.lock'), { recursive: true });

  const found = await open().collection('marks').fetch();
  expect(found.map(({ score }) => score)).toEqual([1]);
});

test('a database that could not be opened is opened anew by its next use', async () => {
  await open().write((block) => block.collection('marks').create({ score: 1 }));
  const log = jest.spyOn(console, 'error').mockImplementation();
  let isLocked = true;
  const database = open(1, makeFakeClock(), async (name) => {
    if (isLocked) throw new Error('locked');
    return nodeDriver(folder)(name);
  });
  const heard = jest.fn();
  database.subscribe(['marks'], heard);
  await expect(
    Promise.all([database.collection('marks').count(), database.keyValues.get('key')]),
  ).rejects.toThrow('locked');
  expect(log).toHaveBeenCalledTimes(1);

  isLocked = false;
  await database.write((block) => block.collection('marks').create({ score: 2 }));
  expect(await database.collection('marks').count()).toBe(2);
  expect(heard).toHaveBeenCalledTimes(1);
});

test('nothing of what was erased is left in a file', async () => {
  const database = open();
  const ids = Array.from({ length: 2000 }, (_, index) => ({ id: `Maria Clara ${index}` }));
  await database.write((block) => block.collection('marks').createAll(ids));
  await database.keyValues.set('recent', 'Maria Clara');
  const areLeft = () =>
    readdirSync(folder, { withFileTypes: true }).some(
      (file) => file.isFile() && readFileSync(join(folder, file.name)).includes('Maria Clara'),
    );
  expect(areLeft()).toBe(true);
  await database.erase();
  expect(areLeft()).toBe(false);
  await database.write((block) => block.collection('marks').create({ score: 1 }));
  expect(await database.collection('marks').count()).toBe(1);
});

test('a database of a newer version is refused and stays untouched', async () => {
  await open(2).write((block) => block.collection('marks').create({ score: 1 }));
  const before = readFileSync(join(folder, 'marks.db'));
  jest.spyOn(console, 'error').mockImplementation();

  const older = open(1);
  await expect(older.collection('marks').count()).rejects.toThrow('of version 2');
  await expect(older.write(async () => null)).rejects.toThrow('of version 2');
  expect(readFileSync(join(folder, 'marks.db'))).toEqual(before);
});

test('a block that waits for its own end is reported in development', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const clock = makeFakeClock();
  const database = open(1, clock);
  let release = () => {};
  const block = database.write(async () => {
    await new Promise<void>((resolve) => {
      release = resolve;
    });
  });
  await clock.advance(60_000);
  expect(warn).not.toHaveBeenCalled();

  const waiting = database.collection('marks').count();
  await clock.advance(9_999);
  expect(warn).not.toHaveBeenCalled();
  await clock.advance(1);
  expect(warn).toHaveBeenCalledTimes(1);
  release();
  await block;
  expect(await waiting).toBe(0);
});

test('a listener that fails neither fails the save nor silences the others', async () => {
  const later = jest.spyOn(globalThis, 'setTimeout').mockImplementation();
  const database = open();
  const heard = jest.fn();
  database.subscribe(['marks'], () => {
    throw new Error('a fault on a screen');
  });
  database.subscribe(['marks'], heard);
  const { score } = await database.write((block) => block.collection('marks').create({ score: 4 }));
  expect([score, heard.mock.calls.length]).toEqual([4, 1]);
  expect(later.mock.calls[0]?.[0]).toThrow('a fault on a screen');
});
