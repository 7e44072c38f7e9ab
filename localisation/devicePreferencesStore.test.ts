import type { useDevicePreferences as Store } from './devicePreferencesStore';

const KEY = 'elom.device-preferences.v1';
const mockStored = new Map<string, string>();
const mockFailures: Error[] = [];

jest.mock('@/platform/secureStore', () => ({
  secureStore: {
    get: async (key: string) => mockStored.get(key) ?? null,
    set: async (key: string, value: string) => {
      const failure = mockFailures.shift();
      if (failure?.message) throw failure;
      mockStored.set(key, value);
    },
  },
}));

/** The store as it stands when the app has just started. */
function startApp(stored?: string) {
  if (stored !== undefined) mockStored.set(KEY, stored);
  let store: typeof Store | undefined;
  jest.isolateModules(() => {
    store = require('./devicePreferencesStore').useDevicePreferences;
  });
  if (!store) throw new Error('The store did not load');
  return store;
}

const choices = (store: typeof Store) => {
  const { theme, language } = store.getState();
  return { theme, language };
};

const FULL_STORAGE = new Error('The storage is full');
const NO_FAILURE = new Error('');

beforeEach(() => {
  mockStored.clear();
  mockFailures.length = 0;
});

test.each([
  ['nothing', undefined, 'light', 'en'],
  ['the choices', '{"theme":"dark","language":"fil"}', 'dark', 'fil'],
  ['an unknown language', '{"theme":"system","language":"ceb"}', 'system', 'en'],
  ['an unknown theme', '{"theme":"sepia","language":"fil"}', 'light', 'fil'],
  ['no JSON', 'dark', 'light', 'en'],
  ['a number', '7', 'light', 'en'],
  ['null', 'null', 'light', 'en'],
])('starts from storage that holds %s', async (_case, stored, theme, language) => {
  const store = startApp(stored);
  expect(store.getState()).toMatchObject({ theme: 'light', language: 'en', hydrated: false });
  await store.getState().hydrate();
  expect(store.getState()).toMatchObject({ theme, language, hydrated: true, revision: 0 });
});

test('keeps a choice over restarts', async () => {
  const store = startApp();
  await store.getState().hydrate();
  const saving = store.getState().update({ language: 'fil' });
  expect(choices(store)).toEqual({ theme: 'light', language: 'fil' });
  await saving;
  expect(mockStored.get(KEY)).toBe('{"theme":"light","language":"fil"}');

  const restarted = startApp();
  await restarted.getState().hydrate();
  expect(choices(restarted)).toEqual({ theme: 'light', language: 'fil' });
});

test('goes back to the stored choices when a change cannot be saved', async () => {
  const store = startApp('{"theme":"system","language":"fil"}');
  await store.getState().hydrate();
  mockFailures.push(FULL_STORAGE);
  await expect(store.getState().update({ theme: 'dark' })).rejects.toBe(FULL_STORAGE);
  expect(choices(store)).toEqual({ theme: 'system', language: 'fil' });
});

test('keeps a later choice when an earlier one cannot be saved', async () => {
  const store = startApp();
  await store.getState().hydrate();
  mockFailures.push(FULL_STORAGE, NO_FAILURE);
  const [first, second] = await Promise.allSettled([
    store.getState().update({ theme: 'dark' }),
    store.getState().update({ language: 'fil' }),
  ]);
  expect([first.status, second.status]).toEqual(['rejected', 'fulfilled']);
  expect(choices(store)).toEqual({ theme: 'dark', language: 'fil' });
  expect(mockStored.get(KEY)).toBe('{"theme":"dark","language":"fil"}');
});

test('keeps a choice made while the stored ones are still being read', async () => {
  const store = startApp('{"theme":"dark","language":"en"}');
  const hydrating = store.getState().hydrate();
  await Promise.all([store.getState().update({ language: 'fil' }), hydrating]);
  expect(store.getState()).toMatchObject({ theme: 'light', language: 'fil', hydrated: true });
});
