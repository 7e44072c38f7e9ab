import { secureStore } from '@/platform/secureStore';
import { useWorkspaceStore } from './workspaceStore';

const KEY = 'elom.workspace.active';
const stored = new Map<string, string>();
/** Lets a test hold a read of the phone's store back. */
let reading: Promise<void> = Promise.resolve();
let reads = 0;

beforeEach(async () => {
  jest.spyOn(secureStore, 'get').mockImplementation(async (key) => {
    reads += 1;
    const value = stored.get(key) ?? null;
    await reading;
    return value;
  });
  jest.spyOn(secureStore, 'set').mockImplementation(async (key, value) => {
    stored.set(key, value);
  });
  jest.spyOn(secureStore, 'delete').mockImplementation(async (key) => {
    stored.delete(key);
  });
  reading = Promise.resolve();
  reads = 0;
  await useWorkspaceStore.getState().clear();
});

const { setActive, chooseInitial, hydrate, clear } = useWorkspaceStore.getState();
const state = () => {
  const { activeId, loading, hydrated } = useWorkspaceStore.getState();
  return [activeId, loading, hydrated];
};
const settle = () => new Promise((resolve) => setImmediate(resolve));

function holdReading() {
  let release = () => {};
  reading = new Promise((resolve) => {
    release = resolve;
  });
  return () => release();
}

test.each([
  ['a stored workspace', 'school', 'school'],
  ['an empty text', '', null],
  ['nothing', null, null],
])('hydrating with %s', async (_case, value, activeId) => {
  if (value !== null) stored.set(KEY, value);
  await Promise.all([hydrate(), hydrate()]);
  await hydrate();
  expect(state()).toEqual([activeId, false, true]);
  expect(reads).toBe(1);
});

test('a store that can’t be read counts as empty', async () => {
  jest.spyOn(secureStore, 'get').mockRejectedValue(new Error('locked'));
  await hydrate();
  expect(state()).toEqual([null, false, true]);
});

test('a choice made while the stored one is read stays', async () => {
  stored.set(KEY, 'old');
  const release = holdReading();
  const hydration = hydrate();
  await settle();
  setActive('new');
  expect(state()).toEqual(['new', false, false]);
  release();
  await hydration;
  expect(state()).toEqual(['new', false, true]);
  expect(stored.get(KEY)).toBe('new');
});

test('clearing drops a read that is under way', async () => {
  stored.set(KEY, 'old');
  const release = holdReading();
  const hydration = hydrate();
  await settle();
  const clearing = clear();
  release();
  await Promise.all([hydration, clearing]);
  expect(state()).toEqual([null, true, false]);
  expect(stored.has(KEY)).toBe(false);
  await hydrate();
  expect(state()).toEqual([null, false, true]);
});

test('a failed write keeps the choice, and later writes go on', async () => {
  await hydrate();
  jest.spyOn(secureStore, 'set').mockRejectedValueOnce(new Error('full'));
  setActive('a');
  setActive('b');
  await settle();
  expect([state()[0], stored.get(KEY)]).toEqual(['b', 'b']);
});

test('an initial choice only fills a gap of its own generation', async () => {
  const { generation } = useWorkspaceStore.getState();
  chooseInitial('too early', generation);
  await hydrate();
  chooseInitial('of another account', generation - 1);
  expect(state()[0]).toBeNull();
  chooseInitial('first', generation);
  chooseInitial('second', generation);
  expect(state()[0]).toBe('first');
});
