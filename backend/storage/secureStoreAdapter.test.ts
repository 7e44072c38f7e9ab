import { parseSecureStoreChunkMarker } from './chunkMarker';
import { splitSecureStoreValue } from './splitValue';

const mockEntries = new Map<string, string>();
const mockReads: string[] = [];
jest.mock('@/platform/secureStore', () => ({
  secureStore: {
    get: async (key: string) => {
      mockReads.push(key);
      return mockEntries.get(key) ?? null;
    },
    set: async (key: string, value: string) => void mockEntries.set(key, value),
    delete: async (key: string) => void mockEntries.delete(key),
  },
}));

/** As the app has it after a start: nothing is known yet of what the phone holds. */
function startAgain() {
  // No start falls into the millisecond of an earlier write.
  jest.advanceTimersByTime(1);
  jest.isolateModules(() => {
    ({ secureStoreAdapter } = require('./secureStoreAdapter'));
  });
}
let secureStoreAdapter: typeof import('./secureStoreAdapter').secureStoreAdapter;

beforeEach(() => {
  jest.useFakeTimers();
  mockEntries.clear();
  mockReads.length = 0;
  startAgain();
});

test('cuts between characters, by their size in UTF-8', () => {
  const long = `${'a'.repeat(1023)}😀`;
  expect(splitSecureStoreValue(long)).toEqual(['a'.repeat(1023), '😀']);
  expect(splitSecureStoreValue('ñ'.repeat(512))).toHaveLength(1);
  expect(splitSecureStoreValue('')).toEqual(['']);
  expect(() => splitSecureStoreValue('😀', 3)).toThrow(RangeError);
  expect(() => splitSecureStoreValue('a', 0)).toThrow(RangeError);
});

test.each([
  ['no count', '__elom_chunks__:'],
  ['a count of 0', '__elom_chunks__:0'],
  ['an empty generation', '__elom_chunks_v2__::3'],
  ['a third part', '__elom_chunks_v2__:abc-1:3:4'],
])('a marker with %s is a value', async (_case, text) => {
  expect(parseSecureStoreChunkMarker(text)).toBeNull();
  mockEntries.set('key', text);
  expect(await secureStoreAdapter.getItem('key')).toBe(text);
});

test('keeps 1024 bytes whole and more in chunks, and leaves nothing behind', async () => {
  await secureStoreAdapter.setItem('key', 'x'.repeat(1024));
  expect([...mockEntries]).toEqual([['key', 'x'.repeat(1024)]]);

  const first = 'y'.repeat(1025);
  await secureStoreAdapter.setItem('key', first);
  expect(mockEntries.get('key')).toMatch(/^__elom_chunks_v2__:[0-9a-z]+-[0-9a-z]+:2$/);
  expect(mockEntries.size).toBe(3);
  startAgain();
  expect(await secureStoreAdapter.getItem('key')).toBe(first);

  await secureStoreAdapter.setItem('key', 'z'.repeat(5000));
  expect(mockEntries.size).toBe(6);
  await secureStoreAdapter.setItem('key', 'short');
  expect([...mockEntries]).toEqual([['key', 'short']]);

  await secureStoreAdapter.setItem('key', first);
  await secureStoreAdapter.removeItem('key');
  expect(mockEntries.size).toBe(0);
});

test('reads and replaces chunks of the first version; a missing chunk makes the value absent', async () => {
  mockEntries.set('key', '__elom_chunks__:3').set('key.0', 'a').set('key.1', 'b').set('key.2', 'c');
  expect(await secureStoreAdapter.getItem('key')).toBe('abc');
  mockEntries.delete('key.1');
  startAgain();
  expect(await secureStoreAdapter.getItem('key')).toBeNull();
  await secureStoreAdapter.setItem('key', 'new');
  expect([...mockEntries]).toEqual([['key', 'new']]);
});

test('an interrupted write leaves the old value readable', async () => {
  const old = 'o'.repeat(2000);
  await secureStoreAdapter.setItem('key', old);
  const set = jest.spyOn(mockEntries, 'set').mockImplementationOnce(() => {
    throw new Error('full');
  });
  await expect(secureStoreAdapter.setItem('key', 'n'.repeat(3000))).rejects.toThrow('full');
  set.mockRestore();
  expect(await secureStoreAdapter.getItem('key')).toBe(old);
  startAgain();
  expect(await secureStoreAdapter.getItem('key')).toBe(old);
});

test('the phone decrypts a value once, and again only where there was none', async () => {
  expect(await secureStoreAdapter.getItem('key')).toBeNull();
  const long = 'o'.repeat(2000);
  mockEntries.set('key', '__elom_chunks__:2').set('key.0', long).set('key.1', 'end');
  mockReads.length = 0;
  const both = [secureStoreAdapter.getItem('key'), secureStoreAdapter.getItem('key')];
  expect(await Promise.all(both)).toEqual([`${long}end`, `${long}end`]);
  await secureStoreAdapter.getItem('key');
  expect(mockReads).toEqual(['key', 'key.0', 'key.1']);

  await secureStoreAdapter.setItem('key', 'new');
  mockReads.length = 0;
  expect(await secureStoreAdapter.getItem('key')).toBe('new');
  expect(mockReads).toEqual([]);
  await secureStoreAdapter.removeItem('key');
  expect(await secureStoreAdapter.getItem('key')).toBeNull();
});
