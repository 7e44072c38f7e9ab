import { act, renderHook } from '@testing-library/react-native';
import { useToastStore } from '@/shell/toasts/toastStore';
import { useSaving } from './useSaving';

const toasts = () =>
  useToastStore
    .getState()
    .toasts.map(({ message, description, tone }) => [message, description, tone]);

beforeEach(() => useToastStore.getState().dismiss());

test('of two presses in one instant the second does nothing, and later ones work again', async () => {
  let finish = () => {};
  const work = jest.fn(() => new Promise<void>((done) => (finish = done)));
  const { result } = renderHook(() => useSaving());
  const { save } = result.current;
  const presses = await act(async () => [save(work, 'No.'), save(work, 'No.')]);
  expect(result.current.busy).toBe(true);
  await act(async () => finish());
  expect(await Promise.all(presses)).toEqual([true, false]);
  expect(result.current.busy).toBe(false);
  expect(work).toHaveBeenCalledTimes(1);

  await act(async () => void save(work, 'No.'));
  expect(work).toHaveBeenCalledTimes(2);
});

test('a screen that has been left stays busy', async () => {
  const work = jest.fn(async () => 'left' as const);
  const { result } = renderHook(() => useSaving());
  await act(async () => expect(await result.current.save(work, 'No.')).toBe(true));
  await act(async () => expect(await result.current.save(work, 'No.')).toBe(false));
  expect(result.current.busy).toBe(true);
  expect(work).toHaveBeenCalledTimes(1);
});

const OWN = new Error('This class is gone.');

test.each([
  ['its own words', OWN, 'Could not save.', ['This class is gone.', undefined, 'error']],
  ['the sentence given', new Error(), 'Could not save.', ['Could not save.', undefined, 'error']],
  [
    'what the screen makes of it',
    OWN,
    (reason: unknown) => ({
      message: 'Not saved.',
      description: (reason as Error).message,
      tone: 'neutral' as const,
    }),
    ['Not saved.', 'This class is gone.', 'neutral'],
  ],
])('a failure is told in %s', async (_case, reason, failed, toast) => {
  const { result } = renderHook(() => useSaving());
  const fail = async () => {
    throw reason;
  };
  await act(async () => expect(await result.current.save(fail, failed)).toBe(false));
  expect(toasts()).toEqual([toast]);
  expect(result.current).toMatchObject({
    busy: false,
    failure: toast.slice(0, 2).filter(Boolean).join('\n'),
  });
  await act(async () => void (await result.current.save(async () => {}, failed)));
  expect(result.current.failure).toBeNull();
  expect(toasts()).toEqual([]);
});

test('a page that shows the failure itself needs no toast', async () => {
  const { result } = renderHook(() => useSaving({ inPage: true }));
  const fail = async () => {
    throw OWN;
  };
  await act(async () => void (await result.current.save(fail, 'No.')));
  expect(result.current.failure).toBe('This class is gone.');
  expect(toasts()).toEqual([]);
  act(() => result.current.clearFailure());
  expect(result.current.failure).toBeNull();
});
