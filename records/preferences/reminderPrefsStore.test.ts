import { useReminderPrefsStore } from './reminderPrefsStore';

const mockStore = { entry: null as string | null, isFull: false };
jest.mock('@/platform/secureStore', () => ({
  secureStore: {
    get: async () => mockStore.entry,
    set: async (_key: string, value: string) => {
      if (mockStore.isFull) throw new Error('full');
      mockStore.entry = value;
    },
    delete: async () => {
      mockStore.entry = null;
    },
  },
}));

const prefs = useReminderPrefsStore.getState;
const writesSettled = () => new Promise<void>((resolve) => setImmediate(resolve));

beforeEach(async () => {
  mockStore.isFull = false;
  await prefs().clear();
});

test.each([
  [null, true, 10],
  ['off', false, 10],
  ['{"enabled":false,"leadMinutes":30}', false, 30],
  ['{"leadMinutes":20}', true, 10],
  ['{broken', true, 10],
])('reads %p', async (entry, enabled, leadMinutes) => {
  mockStore.entry = entry;
  await prefs().hydrate();
  expect(prefs()).toMatchObject({ enabled, leadMinutes, error: null });
});

test('keeps a choice, and takes back one that could not be stored', async () => {
  prefs().setLeadMinutes(15);
  prefs().setEnabled(false);
  await writesSettled();
  expect(mockStore.entry).toBe('{"enabled":false,"leadMinutes":15}');
  mockStore.isFull = true;
  prefs().setLeadMinutes(5);
  await writesSettled();
  expect(prefs()).toMatchObject({
    leadMinutes: 15,
    error: 'Could not save reminder preferences. Please try again.',
  });
  await prefs().clear();
  expect(prefs()).toMatchObject({ enabled: true, leadMinutes: 10, error: null });
  expect(mockStore.entry).toBeNull();
});
