import { normalizeGradingConfig } from '@/domain/grading/gradingConfig';
import { appLifecycle } from '@/platform/appLifecycle';
import { makeFakeClock } from '@/platform/fakeClock';
import { database, openDatabase } from '../database';
import type { LocalTableName } from '../schema/localSchema';
import { makeQueryCache, queryId } from './queryCache';

const NOON = new Date(2026, 8, 15, 12, 0, 30).getTime();

function setUp() {
  const clock = makeFakeClock(NOON);
  const cache = makeQueryCache(clock);
  const reads: string[] = [];

  /** An entry over the subjects, with what reads it gave and how often its listener was called. */
  function entryOf(name: string, read: () => unknown = () => 'same') {
    const entry = cache.queryEntry(queryId(name, ''), ['subjects'], async () => {
      reads.push(name);
      return read();
    });
    return entry;
  }
  return { ...cache, clock, reads, entryOf };
}

const change = (table: LocalTableName = 'subjects') =>
  database.write((block) => block.collection(table).create({}));

let isActive = true;
let comeToFront = () => {};

beforeEach(() => {
  isActive = true;
  jest.spyOn(appLifecycle, 'isActive').mockImplementation(() => isActive);
  jest.spyOn(appLifecycle, 'subscribe').mockImplementation((listener) => {
    comeToFront = () => listener(true);
    return () => {};
  });
  openDatabase('');
});

test('a watched entry is read after the next frame, and again within 32 ms of changes', async () => {
  const { clock, reads, entryOf, watchQuery, subscribeQuery } = setUp();
  const entry = entryOf('classes');
  const listener = jest.fn();
  subscribeQuery(entry, listener);
  watchQuery(entry);
  expect(reads).toEqual([]);
  await clock.advance(16);
  expect([entry.settled, entry.data, listener.mock.calls.length]).toEqual([true, 'same', 1]);

  await change();
  await change();
  await change('schools');
  await clock.advance(31);
  expect(reads.length).toBe(1);
  await clock.advance(1);
  expect(reads.length).toBe(2);
  expect(listener).toHaveBeenCalledTimes(1);
});

test('an equal result keeps the old one; a record instance is always news', async () => {
  const { clock, entryOf, watchQuery, subscribeQuery } = setUp();
  const plain = entryOf('plain', () => ({ names: ['Ana'] }));
  const instances = entryOf('instances', () => [new Set()]);
  const heard = { plain: jest.fn(), instances: jest.fn() };
  subscribeQuery(plain, heard.plain);
  subscribeQuery(instances, heard.instances);
  watchQuery(plain);
  watchQuery(instances);
  await clock.advance(100);
  const first = plain.data;
  await change();
  await clock.advance(100);
  expect(plain.data).toBe(first);
  expect(heard.plain).toHaveBeenCalledTimes(1);
  expect(heard.instances).toHaveBeenCalledTimes(2);
});

test('a change during a read leads to one more read', async () => {
  const { clock, reads, entryOf, watchQuery } = setUp();
  let finish = () => {};
  const entry = entryOf('slow', () => new Promise<void>((resolve) => (finish = resolve)));
  watchQuery(entry);
  await clock.advance(16);
  await change();
  await clock.advance(500);
  expect(reads.length).toBe(1);
  finish();
  await clock.advance(31);
  expect(reads.length).toBe(1);
  await clock.advance(1);
  expect(reads.length).toBe(2);
  finish();
  await clock.advance(5000);
  expect(reads.length).toBe(2);
});

test('unfocused screens are read one by one when the database is quiet, the last used first', async () => {
  const { clock, reads, entryOf, prepareQuery, subscribeQuery } = setUp();
  const [first, second] = [entryOf('first'), entryOf('second')];
  subscribeQuery(first, () => {});
  await clock.advance(5);
  subscribeQuery(second, () => {});
  prepareQuery(first);
  prepareQuery(second);
  await change();
  await clock.advance(699);
  expect(reads).toEqual([]);
  await clock.advance(1);
  expect(reads).toEqual(['second']);
  await clock.advance(1000);
  expect(reads).toEqual(['second', 'first']);

  isActive = false;
  await change();
  await clock.advance(5000);
  expect(reads.length).toBe(2);
  isActive = true;
  await clock.advance(5000);
  expect(reads.length).toBe(4);
});

test('a clock that is put back keeps no idle read waiting', async () => {
  const { clock, reads, entryOf, prepareQuery, subscribeQuery } = setUp();
  const entry = entryOf('unfocused');
  subscribeQuery(entry, () => {});
  prepareQuery(entry);
  await change();
  clock.putBack(2 * 3_600_000);
  await clock.advance(5000);
  expect(reads).toEqual(['unfocused']);
});

test('an idle read waits while a focused one runs', async () => {
  const { clock, reads, entryOf, prepareQuery, subscribeQuery, watchQuery } = setUp();
  let finish = () => {};
  watchQuery(entryOf('focused', () => new Promise<void>((resolve) => (finish = resolve))));
  const other = entryOf('other');
  subscribeQuery(other, () => {});
  prepareQuery(other);
  await clock.advance(3000);
  expect(reads).toEqual(['focused']);
  finish();
  await clock.advance(699);
  expect(reads).toEqual(['focused']);
  await clock.advance(200);
  expect(reads).toEqual(['focused', 'other']);
});

test('nobody’s entries are not read after a change, only when they are asked for', async () => {
  const { clock, reads, entryOf, prefetchQuery, peekQuery, isStale } = setUp();
  const ask = () => prefetchQuery('list', '', ['subjects'], async () => reads.push('list'));
  expect(peekQuery('list', '')).toBeUndefined();
  await Promise.all([ask(), ask()]);
  await ask();
  expect(reads).toEqual(['list']);
  await change();
  await clock.advance(5000);
  expect(reads).toEqual(['list']);
  expect(isStale(entryOf('list'))).toBe(true);
  await ask();
  expect(peekQuery('list', '')).toBe(2);
});

test('a failed read keeps the data, tells its message and is repeated only on request', async () => {
  const { clock, reads, entryOf, watchQuery, subscribeQuery, refreshQuery } = setUp();
  const results: (() => unknown)[] = [
    () => 'good',
    () => Promise.reject(new Error('')),
    () => Promise.reject('not an error'),
    () => normalizeGradingConfig({ gradingSystem: 'terms', gradingProfile: 'ks23_academic' }),
    () => 'good',
  ];
  const entry = entryOf('shaky', () => results.shift()?.());
  const listener = jest.fn();
  subscribeQuery(entry, listener);
  watchQuery(entry);
  await clock.advance(100);
  const seen = [];
  for (let again = 0; again < 4; again += 1) {
    refreshQuery(entry);
    await clock.advance(5000);
    seen.push([entry.data, entry.error, listener.mock.calls.length]);
  }
  expect(seen).toEqual([
    ['good', '', 2],
    ['good', 'Could not read the records saved on this device.', 3],
    ['good', 'Choose a grade scale.', 4],
    ['good', null, 5],
  ]);
  expect(reads.length).toBe(5);
});

test('on a new day everything on screen is read again', async () => {
  const { clock, reads, entryOf, watchQuery } = setUp();
  watchQuery(entryOf('today'));
  await clock.advance(12 * 3_600_000 - 31_000);
  expect(reads.length).toBe(1);
  await clock.advance(2000);
  expect(reads.length).toBe(1);
  comeToFront();
  await clock.advance(100);
  expect(reads.length).toBe(2);
  await clock.advance(25 * 3_600_000);
  expect(reads.length).toBe(3);
});

test('clearing drops what is read meanwhile and lets each screen ask anew', async () => {
  const {
    clock,
    entryOf,
    watchQuery,
    subscribeQuery,
    clearQueryCache,
    onQueryCacheClear,
    ...cache
  } = setUp();
  let finish = (_value: string) => {};
  const read = () => new Promise<string>((resolve) => (finish = resolve));
  const entry = entryOf('old', read);
  const listener = jest.fn();
  subscribeQuery(entry, listener);
  watchQuery(entry);
  await clock.advance(16);
  const cleared = jest.fn();
  const stop = onQueryCacheClear(cleared);
  clearQueryCache();
  stop();
  clearQueryCache();
  expect([cleared.mock.calls.length, listener.mock.calls.length]).toEqual([1, 1]);
  finish('late');
  await clock.advance(1000);
  expect([entry.hasData, listener.mock.calls.length]).toEqual([false, 1]);
  expect(cache.peekQuery('old', '')).toBeUndefined();
  expect(entryOf('old')).not.toBe(entry);
});

test('unused entries go when a listener does, the longest unused first', async () => {
  const { clock, entryOf, subscribeQuery, prefetchQuery, peekQuery } = setUp();
  const held = entryOf('held');
  const release = subscribeQuery(entryOf('released'), () => {});
  subscribeQuery(held, () => {});
  for (let index = 0; index < 198; index += 1) {
    await clock.advance(1);
    await prefetchQuery(`${index}`, '', ['subjects'], async () => index);
  }
  expect(peekQuery('0', '')).toBe(0);
  release();
  expect(peekQuery('39', '')).toBeUndefined();
  expect(peekQuery('40', '')).toBe(40);
  expect(entryOf('held')).toBe(held);
});

test('a screen that comes back after 160 others still follows changes', async () => {
  const { clock, reads, entryOf, subscribeQuery, watchQuery, prefetchQuery } = setUp();
  watchQuery(entryOf('gradebook'))();
  await clock.advance(100);
  for (let index = 0; index < 160; index += 1) {
    await clock.advance(1);
    await prefetchQuery(`${index}`, '', ['schools'], async () => index);
  }
  const leave = subscribeQuery(entryOf('before'), () => {});
  await clock.advance(1);

  // The new screen is drawn before the old one lets go.
  const gradebook = entryOf('gradebook');
  leave();
  subscribeQuery(gradebook, () => {});
  watchQuery(gradebook);
  await clock.advance(100);
  const readBefore = reads.length;
  await change();
  await clock.advance(100);
  expect(reads.slice(readBefore)).toEqual(['gradebook']);
});

test('after another account was opened, its changes count', async () => {
  const { clock, reads, entryOf, watchQuery } = setUp();
  watchQuery(entryOf('list'));
  await clock.advance(100);
  openDatabase('elom_other');
  const entry = entryOf('list');
  await change();
  await clock.advance(100);
  expect(reads.length).toBe(2);
  expect(entry.settled).toBe(true);
});

test('a read made of others takes what was read after the last change, and asks again after a failure', async () => {
  const { readCached } = setUp();
  let stored = 'old';
  let release = () => {};
  const isHeld = new Promise<void>((resolve) => {
    release = resolve;
  });
  const read = async () => {
    const found = stored;
    await isHeld;
    if (found === 'unreadable') throw new Error('No.');
    return found;
  };
  const ask = () => readCached('part', '', ['subjects'], read);
  const early = ask();
  await change();
  stored = 'new';
  const late = ask();
  release();
  expect([await early, await late]).toEqual(['old', 'new']);

  await change();
  stored = 'unreadable';
  await expect(ask()).rejects.toThrow('No.');
  stored = 'readable';
  expect(await ask()).toBe('readable');
});

test('one read fills many entries, but none that is fresh, and none when something changes meanwhile', async () => {
  const { clock, fillQueries, peekQuery, prefetchQuery } = setUp();
  const readOne = async (key: string) => `${key} alone`;
  const fill = (meanwhile: () => unknown = () => {}) =>
    fillQueries(
      'sheet',
      ['subjects'],
      async () => {
        await meanwhile();
        return new Map([
          ['a', 'a of all'],
          ['b', 'b of all'],
        ]);
      },
      readOne,
    );
  const read = (key: string) => prefetchQuery('sheet', key, ['subjects'], () => readOne(key));

  await fill(change);
  expect(peekQuery('sheet', 'a')).toBeUndefined();
  await read('a');
  await fill();
  await read('b');
  expect([peekQuery('sheet', 'a'), peekQuery('sheet', 'b')]).toEqual(['a alone', 'b of all']);

  await change();
  await clock.advance(5000);
  await read('b');
  expect(peekQuery('sheet', 'b')).toBe('b alone');
});
