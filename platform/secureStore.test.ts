/*
 * Tests the phone's secure store against an in-memory key store, in which single entries can be
 * unreadable and whole keys can refuse to write. Entries are filed under the key's name and their
 * own, so a test can see whether a value stands under the usual key, the spare one or both. All of
 * this state is cleared before each test.
 */
import * as phone from 'expo-secure-store';
import { secureStore } from './secureStore';

jest.mock('expo-secure-store');

const USUAL = 'usual';
type Options = { keychainService?: string };

/** Entries by the name of their key in the key store, and what is wrong with them. */
const entries = new Map<string, string>();
const damaged = new Set<string>();
const brokenKeys = new Set<string>();
let failingReads = 0;

const place = (key: string, { keychainService = USUAL }: Options = {}) =>
  `${keychainService}/${key}`;
const placesOf = (key: string) => [...entries.keys()].filter((at) => at.endsWith(`/${key}`));

jest.mocked(phone.getItemAsync).mockImplementation(async (key, options) => {
  const at = place(key, options);
  // Only a read that finds an undamaged entry uses up a failure. With `failingReads` at 1, the
  // first such read throws and the next one succeeds.
  if (damaged.has(at) || (entries.has(at) && failingReads-- > 0)) throw new Error('No key.');
  return entries.get(at) ?? null;
});
jest.mocked(phone.setItemAsync).mockImplementation(async (key, value, options) => {
  if (brokenKeys.has(options?.keychainService ?? USUAL)) throw new Error('No key.');
  // Overwriting mends a damaged entry, as long as its key still works.
  damaged.delete(place(key, options));
  entries.set(place(key, options), value);
});
jest.mocked(phone.deleteItemAsync).mockImplementation(async (key, options) => {
  damaged.delete(place(key, options));
  entries.delete(place(key, options));
});

beforeEach(() => {
  entries.clear();
  damaged.clear();
  brokenKeys.clear();
  failingReads = 0;
});

test('a value that can’t be decrypted counts as missing and stays until it is overwritten', async () => {
  await secureStore.set('key', 'old');
  // One failure is hidden by the second try, while a damaged entry fails both and reads as null.
  failingReads = 1;
  expect(await secureStore.get('key')).toBe('old');
  damaged.add(place('key'));
  expect(await secureStore.get('key')).toBeNull();
  expect(entries.get(place('key'))).toBe('old');
  await secureStore.set('key', 'new');
  expect(await secureStore.get('key')).toBe('new');
});

test('with a broken key, values move to another and back, and never stand in two places', async () => {
  await secureStore.set('key', 'first');
  damaged.add(place('key'));
  brokenKeys.add(USUAL);
  await secureStore.set('key', 'second');
  expect(await secureStore.get('key')).toBe('second');
  expect(placesOf('key')).toHaveLength(1);

  brokenKeys.clear();
  // The usual place was emptied when the value moved, so the read still finds it under the spare
  // key.
  expect(await secureStore.get('key')).toBe('second');
  await secureStore.set('key', 'third');
  expect(await secureStore.get('key')).toBe('third');
  expect(placesOf('key')).toEqual([place('key')]);

  brokenKeys.add(USUAL);
  await secureStore.set('key', 'fourth');
  await secureStore.delete('key');
  expect(entries.size).toBe(0);
  // The name must match the spare service of the store under test. With both keys broken, the
  // error reaches the caller.
  brokenKeys.add('elom-spare');
  await expect(secureStore.set('key', 'fifth')).rejects.toThrow('No key.');
});
