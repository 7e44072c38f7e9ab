const mockStored = new Map<string, string>();
const mockWrites: ('ok' | 'fail')[] = [];

jest.mock('@/platform/secureStore', () => ({
  secureStore: {
    get: async (key: string) => mockStored.get(key) ?? null,
    set: async (key: string, value: string) => {
      if (mockWrites.shift() === 'fail') throw new Error('The storage is full');
      mockStored.set(key, value);
    },
    delete: async (key: string) => void mockStored.delete(key),
  },
}));

type Stores = typeof import('./academicViewStore') &
  typeof import('./classViewStore') &
  typeof import('./lrnVisibilityStore') &
  typeof import('./messageDeliveryStore') &
  typeof import('./noticeAlertStore') &
  typeof import('./starredStore');

const settle = () => new Promise((resolve) => setTimeout(resolve, 5));

/** The stores as they stand when the app has just started. */
async function startApp(stored: Record<string, string> = {}): Promise<Stores> {
  for (const [key, value] of Object.entries(stored)) mockStored.set(key, value);
  let stores: Stores | undefined;
  jest.isolateModules(() => {
    stores = {
      ...require('./academicViewStore'),
      ...require('./classViewStore'),
      ...require('./lrnVisibilityStore'),
      ...require('./messageDeliveryStore'),
      ...require('./noticeAlertStore'),
      ...require('./starredStore'),
    };
  });
  if (!stores) throw new Error('The stores did not load');
  await settle();
  return stores;
}

beforeEach(() => {
  mockStored.clear();
  mockWrites.length = 0;
});

const WORKSPACE = '6f1e4c1a-5b62-4a0b-9c5e-0d8a4a1f2b3c';
const YEAR = '0a9b8c7d-1e2f-4a3b-8c4d-5e6f7a8b9c0d';

describe('a setting that goes back when it could not be saved', () => {
  test.each([
    ['the second choice is saved', ['fail', 'ok'], false, false, null],
    ['the second choice fails', ['ok', 'fail'], false, true, 'Could not save'],
    ['both fail', ['fail', 'fail'], true, true, 'Could not save'],
  ] as const)('%s', async (_case, writes, security, school, error) => {
    const { useNoticeAlertPrefs } = await startApp();
    mockWrites.push(...writes);
    useNoticeAlertPrefs.getState().setAlert('security', false);
    useNoticeAlertPrefs.getState().setAlert('school', false);
    expect(useNoticeAlertPrefs.getState()).toMatchObject({ security: false, school: false });
    await settle();
    expect(useNoticeAlertPrefs.getState()).toMatchObject({
      security,
      school,
      error: error && expect.stringContaining(error),
    });
    await useNoticeAlertPrefs.getState().hydrate();
    expect(useNoticeAlertPrefs.getState()).toMatchObject({
      security,
      school,
      error: error && expect.stringContaining(error),
    });
  });

  test('returns to what was stored before, and a choice outlives a clearing that was under way', async () => {
    const { useMessageDeliveryPrefs } = await startApp({
      'elom.message-delivery': '{"report":{"sms":true},"alert":{},"timing":"next_window"}',
    });
    const stored = {
      report: { email: false, sms: true },
      alert: { email: true, sms: true },
      timing: 'next_window',
    };
    expect(useMessageDeliveryPrefs.getState()).toMatchObject(stored);
    mockWrites.push('fail');
    useMessageDeliveryPrefs.getState().setTiming('now');
    await settle();
    expect(useMessageDeliveryPrefs.getState()).toMatchObject(stored);

    const clearing = useMessageDeliveryPrefs.getState().clear();
    useMessageDeliveryPrefs.getState().setTiming('next_window');
    await clearing;
    await settle();
    expect(mockStored.get('elom.message-delivery')).toContain('next_window');
  });

  test('the last channel stays on', async () => {
    const { useMessageDeliveryPrefs } = await startApp();
    const { setChannel } = useMessageDeliveryPrefs.getState();
    setChannel('report', 'email', false);
    await settle();
    expect(useMessageDeliveryPrefs.getState().report).toEqual({ email: true, sms: false });
    expect(mockStored.size).toBe(0);
    setChannel('report', 'sms', true);
    setChannel('report', 'email', false);
    expect(useMessageDeliveryPrefs.getState().report).toEqual({ email: false, sms: true });
  });
});

test('the viewed school year goes back and tells its caller when it could not be saved', async () => {
  const { useAcademicViewStore } = await startApp({
    'elom.academic-view.v1': JSON.stringify({ [WORKSPACE]: YEAR, other: YEAR, [YEAR]: 7 }),
  });
  const { hydrate, setYear, clear } = useAcademicViewStore.getState();
  await hydrate();
  expect(useAcademicViewStore.getState().years).toEqual({ [WORKSPACE]: YEAR });
  mockWrites.push('fail');
  await expect(setYear(WORKSPACE, null)).rejects.toThrow('full');
  expect(useAcademicViewStore.getState().years).toEqual({ [WORKSPACE]: YEAR });
  await setYear(WORKSPACE, null);
  expect(mockStored.get('elom.academic-view.v1')).toBe('{}');
  await clear();
  expect(mockStored.size).toBe(0);
});

test.each([
  [
    'unknown options',
    '{"sort":"colour","direction":"down","view":"list"}',
    'subject',
    'asc',
    'list',
  ],
  ['all options', '{"sort":"size","direction":"desc","view":"grid"}', 'size', 'desc', 'grid'],
  ['no object', '[]', 'subject', 'asc', 'cards'],
  ['no JSON', '{', 'subject', 'asc', 'cards'],
])('the class list reads %s', async (_case, stored, sort, direction, view) => {
  const { useClassViewStore } = await startApp({ 'elom.classview': stored });
  await useClassViewStore.getState().hydrate();
  expect(useClassViewStore.getState()).toMatchObject({ sort, direction, view });
});

test('learner numbers are masked only when that was chosen', async () => {
  const { useLrnVisibility, displayLrn } = await startApp({ 'elom.lrn-hidden': 'true' });
  expect(useLrnVisibility.getState().hidden).toBe(false);
  useLrnVisibility.getState().toggle();
  await settle();
  const restarted = await startApp();
  expect(restarted.useLrnVisibility.getState().hidden).toBe(true);
  expect(displayLrn('136728140987', true)).toBe('••••••-••-••••');
  expect(displayLrn('136728140987', false)).toBe('136728-14-0987');
});

test('stars keep their order, each once, and what is no star is dropped', async () => {
  const { useStarredStore, starId } = await startApp({
    'elom.starred': '["class:a","student:b","class:a","class:","pupil:c",4]',
  });
  const { hydrate, toggle } = useStarredStore.getState();
  await hydrate();
  expect(useStarredStore.getState()).toMatchObject({
    ids: ['class:a', 'student:b'],
    loading: false,
  });
  toggle(starId('class', 'a'));
  toggle(starId('class', 'a'));
  await settle();
  expect(mockStored.get('elom.starred')).toBe('["student:b","class:a"]');
});
