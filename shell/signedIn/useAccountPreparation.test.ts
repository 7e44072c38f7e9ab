import { act, renderHook } from '@testing-library/react-native';
import { prepareAccount } from './prepareAccount';
import { useAccountPreparation } from './useAccountPreparation';

jest.mock('./prepareAccount', () => ({ prepareAccount: jest.fn() }));
jest.mock('@/backend/join/pendingJoin', () => ({ flushPendingJoin: async () => {} }));

const READY = { preparedFor: 'ana', hasFailed: false };
const WAITING = { preparedFor: null, hasFailed: false };
const FAILED = { preparedFor: null, hasFailed: true };

test('an account counts as open only while its own records are', async () => {
  const opening: Record<string, { resolve: () => void; reject: () => void }> = {};
  jest.mocked(prepareAccount).mockImplementation(
    (userId) =>
      new Promise((resolve, reject) => {
        opening[userId] = { resolve, reject };
      }),
  );
  const { result, rerender } = renderHook((userId: string) => useAccountPreparation(userId, true), {
    initialProps: 'ana',
  });
  const settle = (userId: string, outcome: 'resolve' | 'reject') =>
    act(async () => opening[userId]?.[outcome]());

  await settle('ana', 'resolve');
  expect(result.current).toMatchObject(READY);

  rerender('ben');
  expect(result.current).toMatchObject(WAITING);
  await settle('ben', 'reject');
  expect(result.current).toMatchObject(FAILED);

  // Ben's failure has closed Ana's records.
  rerender('ana');
  expect(result.current).toMatchObject(WAITING);
  rerender('ben');
  await settle('ana', 'resolve');
  expect(result.current).toMatchObject(WAITING);
  await settle('ben', 'reject');
  act(() => result.current.retry());
  expect(result.current).toMatchObject(WAITING);
  await settle('ben', 'resolve');
  expect(result.current).toMatchObject({ preparedFor: 'ben', hasFailed: false });
});
