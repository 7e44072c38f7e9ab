/*
 * Runs `useLiveQuery` on the query cache and the local database, with the screen's focus replaced
 * by a flag that the tests switch. `show` mounts the hook with defaults that a test can override,
 * and counts the renders. The tests then write records, retry, move the focus or clear the cache,
 * and wait for the hook's result or the store of failures to follow.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { useScreenFocus } from '@/platform/screenFocus';
import { database } from '../database';
import { useLocalReadStore } from './localReadStore';
import { clearQueryCache } from './queryCache';
import { type LiveQueryOptions, useLiveQuery } from './useLiveQuery';

jest.mock('@/platform/screenFocus');

let isFocused = true;
let followers: ((focused: boolean) => void)[] = [];
/**
 * One object for all renders: the hook's effect depends on it, and a new one each time would bind
 * the entry again at every drawing. Unsubscribing does nothing here, as `followers` is emptied
 * before each test.
 */
const FOCUS = {
  isFocused: () => isFocused,
  subscribe: (follow: (focused: boolean) => void) => {
    followers.push(follow);
    return () => {};
  },
};
function setFocus(focused: boolean) {
  isFocused = focused;
  for (const follow of followers) follow(focused);
}

// Most tests use the same name and key, so without clearing, one would find the entry and data
// that the last one left.
beforeEach(() => {
  jest.mocked(useScreenFocus).mockReturnValue(FOCUS);
  isFocused = true;
  followers = [];
  clearQueryCache();
});

const countSubjects = () => database.collection('subjects').count();
const addSubject = () => database.write((block) => block.collection('subjects').create({}));

/**
 * Runs on from test to test, so it is compared with a value noted shortly before.
 */
let drawings = 0;
const show = (options: Partial<LiveQueryOptions<number>> = {}) =>
  renderHook(
    (changed: Partial<LiveQueryOptions<number>>) => {
      // Counts each call of the hook, also a repeated one when state is set while rendering.
      drawings += 1;
      return useLiveQuery({
        name: 'test',
        tables: ['subjects'],
        key: '',
        read: countSubjects,
        initial: -1,
        ...options,
        ...changed,
      });
    },
    { initialProps: {} },
  );

test('a screen shows that it loads, then the data, and follows changes', async () => {
  const { result } = show();
  expect(result.current).toMatchObject({ loading: true, data: -1, error: null });
  await waitFor(() => expect(result.current).toMatchObject({ loading: false, data: 0 }));
  await act(addSubject);
  await waitFor(() => expect(result.current.data).toBe(1));

  const before = drawings;
  await act(() =>
    database.write((block) => block.collection('subjects').create({ deletedAt: new Date() })),
  );
  await waitFor(() => expect(result.current.data).toBe(2));
  // The listener puts the entry's new version into the state, so the render finds both equal and
  // needs no second pass.
  expect(drawings).toBe(before + 1);
});

test('a result that equals the last one redraws nothing', async () => {
  const read = jest.fn(async () => 7);
  const { result } = show({ read });
  await waitFor(() => expect(result.current.data).toBe(7));
  const before = drawings;
  await act(addSubject);
  await waitFor(() => expect(read).toHaveBeenCalledTimes(2));
  // The second call is counted when the read begins. This lets it end, so that an unwanted drawing
  // would show.
  await act(async () => {});
  expect(drawings).toBe(before);
});

test('a failure of the focused screen is reported until the screen goes or the read succeeds', async () => {
  let message = 'No access';
  // Looks at `message` on each call, so the test can change the outcome while the entry stays the
  // same.
  const read = async () => {
    if (message) throw new Error(message);
    return 3;
  };
  const { result, unmount } = show({ read });
  const failures = () => [...useLocalReadStore.getState().failures.values()];
  // The listener reports to the store before it asks for a drawing, so the failure may be there
  // first.
  await waitFor(() => expect(failures()).toEqual([{ message, retry: expect.any(Function) }]));
  // The screen follows when it has time to.
  await waitFor(() =>
    expect(result.current).toMatchObject({ loading: false, data: -1, error: 'No access' }),
  );

  act(() => setFocus(false));
  expect(failures()).toEqual([]);
  // The entry kept its error and isn't stale, so the failure is back at once, without another
  // read.
  act(() => setFocus(true));
  expect(failures().length).toBe(1);

  message = '';
  act(() => failures()[0]?.retry());
  await waitFor(() => expect(result.current).toMatchObject({ data: 3, error: null }));
  expect(failures()).toEqual([]);

  message = 'Gone again';
  act(() => result.current.retry());
  // The entry still holds 3, but with reports on, the hook gives `initial` while there is an
  // error.
  await waitFor(() => expect(result.current).toMatchObject({ data: -1, error: 'Gone again' }));
  unmount();
  expect(failures()).toEqual([]);
});

test('without reports, a failed read keeps the last good data', async () => {
  let fails = false;
  const read = async () => {
    if (fails) throw new Error('No access');
    return 3;
  };
  const { result } = show({ read, reportErrors: false });
  await waitFor(() => expect(result.current.data).toBe(3));
  fails = true;
  act(() => result.current.retry());
  await waitFor(() => expect(result.current).toMatchObject({ data: 3, error: 'No access' }));
  expect(useLocalReadStore.getState().failures.size).toBe(0);
});

test('a missing key reads nothing, and a new key or a cleared cache binds anew', async () => {
  const read = jest.fn(async () => 7);
  const { result, rerender } = show({ read, key: null });
  expect(result.current).toMatchObject({ loading: true, data: -1, error: null });
  act(() => result.current.retry());
  expect(read).not.toHaveBeenCalled();

  rerender({ key: 'class-1' });
  await waitFor(() => expect(result.current.data).toBe(7));
  // Set before the clearing, which makes the hook read again.
  read.mockResolvedValue(8);
  // Clearing announces the dropped entry. The drawing that follows gets a new one without data,
  // hence -1 and not 7.
  act(clearQueryCache);
  expect(result.current).toMatchObject({ loading: true, data: -1 });
  await waitFor(() => expect(result.current.data).toBe(8));
});

test('a read that waits for another one begins, whatever else asks for a drawing meanwhile', async () => {
  let answer: (id: string) => void = () => {};
  const readId = () => new Promise<string | null>((resolve) => (answer = resolve));
  const { result } = renderHook(() => {
    const [, choose] = useState('same');
    const { data: id } = useLiveQuery({
      name: 'first',
      tables: ['subjects'],
      key: '',
      read: readId,
      initial: null,
    });
    const { data } = useLiveQuery({
      name: 'second',
      tables: ['subjects'],
      key: id,
      // Binding the entry is what starts this read, so 7 appears only if the effect ran after `id`
      // arrived.
      read: async () => 7,
      initial: -1,
    });
    return { data, choose };
  });
  // The placeholder takes no parameter and a promise's resolver takes one, so length 1 means that
  // the first read has begun.
  await waitFor(() => expect(answer).toHaveLength(1));
  await act(async () => {
    answer('class-1');
    // By then the cache has told the hook.
    await new Promise(setImmediate);
    // Sets the value that is already there: a drawing asked for without a change of state must not
    // cost the second query its effect.
    result.current.choose('same');
  });
  await waitFor(() => expect(result.current.data).toBe(7));
});
