import { useSyncPrefsStore } from './syncPrefsStore';

const mockStore = {
  entry: null as string | null,
  failing: 0,
};
jest.mock('@/platform/secureStore', () => ({
  secureStore: {
    get: async () => mockStore.entry,
    set: async (_key: string, value: string) => {
      if (mockStore.failing > 0) {
        mockStore.failing -= 1;
        throw new Error('full');
      }
      mockStore.entry = value;
    },
    delete: async () => {
      mockStore.entry = null;
    },
  },
}));

const prefs = () => useSyncPrefsStore.getState();
const writesSettled = () => new Promise<void>((resolve) => setImmediate(resolve));

beforeEach(() => prefs().clear());

test('keeps the choice, and takes back one that could not be stored', async () => {
  prefs().toggle('wifiOnly');
  prefs().toggle('backgroundSync');
  expect(prefs()).toMatchObject({ wifiOnly: true, backgroundSync: false });
  await writesSettled();
  expect(mockStore.entry).toBe('{"wifiOnly":true,"backgroundSync":false,"batterySaving":false}');

  mockStore.failing = 1;
  prefs().toggle('wifiOnly');
  expect(prefs().wifiOnly).toBe(false);
  await writesSettled();
  expect(prefs()).toMatchObject({ wifiOnly: true, saveError: true });
});

test('a failed write that a later choice overtook goes unnoticed', async () => {
  mockStore.failing = 1;
  prefs().toggle('wifiOnly');
  prefs().toggle('wifiOnly');
  await writesSettled();
  expect(prefs()).toMatchObject({ wifiOnly: false, saveError: false });
});

test.each([
  ['{"wifiOnly":true}', true],
  ['{"wifiOnly":"true"}', false],
  ['{"wifiOnly":1}', false],
  ['[]', false],
  [null, false],
])('reads %s as %s', async (stored, wifiOnly) => {
  mockStore.entry = stored;
  await prefs().hydrate();
  expect(prefs().wifiOnly).toBe(wifiOnly);
});

test('a choice made while the stored one is read stays', async () => {
  mockStore.entry = '{"wifiOnly":false}';
  const reading = prefs().hydrate();
  prefs().toggle('wifiOnly');
  await reading;
  expect(prefs().wifiOnly).toBe(true);
});
