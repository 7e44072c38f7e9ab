import type { Session } from '@supabase/supabase-js';
import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { useSessionStore } from '@/backend/session/sessionStore';
import { clearQueryCache } from '@/records/queries/queryCache';
import type { Workspace } from '@/records/workspaces/readWorkspaces';
import { useActiveWorkspaceState } from '@/records/workspaces/useWorkspaces';
import { type DeliveryRecord, readDeliveryLedger } from './deliveryRecords';
import { maskRecipient } from './maskRecipient';
import { outdateLedgers, useDeliveryLedger } from './useDeliveryLedger';

jest.mock('@/platform/network', () => ({ subscribeToNetwork: () => () => {} }));
jest.mock('./deliveryRecords', () => ({ readDeliveryLedger: jest.fn() }));
jest.mock('@/records/workspaces/useWorkspaces', () => ({ useActiveWorkspaceState: jest.fn() }));

const MINUTE = 60_000;

let onServer: DeliveryRecord[] = [];
const reads = jest.mocked(readDeliveryLedger);
const messages = (count: number, status = 'sent') =>
  Array.from({ length: count }, (_, id) => ({ id: `${id}`, status }) as DeliveryRecord);

const openWorkspace = (id: string | null) =>
  jest.mocked(useActiveWorkspaceState).mockReturnValue({
    loading: false,
    workspace: id === null ? null : ({ id } as Workspace),
  });

async function show(limit = 100) {
  const screen = renderHook((wanted: number) => useDeliveryLedger(wanted), { initialProps: limit });
  await pass(0);
  return screen;
}
const bringToFront = (isActive: boolean) =>
  act(async () => {
    for (const [, tell] of jest.mocked(AppState.addEventListener).mock.calls) {
      tell(isActive ? 'active' : 'background');
    }
  });
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  jest.useFakeTimers();
  clearQueryCache();
  useSessionStore.setState({ session: { user: { id: 'ana' } } as Session });
  useConnectivityStore.setState({ simulateOffline: false });
  openWorkspace('home');
  onServer = messages(250);
  reads.mockReset();
  reads.mockImplementation(async (_school, limit = 100) => onServer.slice(0, limit));
});
afterEach(() => jest.useRealTimers());

test('screens share what was read within the last minute, unless they need more', async () => {
  const first = await show();
  expect(first.result.current).toMatchObject({ loading: false, error: null });
  expect(first.result.current.records).toHaveLength(100);
  const { records } = first.result.current;
  first.unmount();

  await pass(MINUTE - 1000);
  const second = await show();
  expect(reads).toHaveBeenCalledTimes(1);
  expect(second.result.current.records).toBe(records);
  second.rerender(200);
  await pass(0);
  expect(second.result.current.records).toHaveLength(200);
  second.unmount();

  await pass(MINUTE);
  const third = await show();
  expect(reads.mock.calls.map(([, limit]) => limit)).toEqual([100, 200, 200]);
  expect(third.result.current.records).toHaveLength(100);
});

/** The next read is under way until the returned function is called. */
function holdRead(records: DeliveryRecord[]) {
  let answer = () => {};
  reads.mockImplementationOnce(
    () =>
      new Promise((resolve) => {
        answer = () => resolve(records);
      }),
  );
  return async () => {
    answer();
    await pass(0);
  };
}

test('after a call to the queue the next look reads, also past a read that began before it', async () => {
  (await show()).unmount();
  outdateLedgers();
  const answerLate = holdRead(messages(1));
  (await show()).unmount();
  outdateLedgers();
  const last = await show();
  await answerLate();
  expect(reads).toHaveBeenCalledTimes(3);
  expect(last.result.current.records).toHaveLength(100);
});

test('a call to the queue during the first read has the screen in front read anew', async () => {
  const answerLate = holdRead(messages(1));
  const { result } = await show();
  expect(result.current.loading).toBe(true);
  act(outdateLedgers);
  await pass(0);
  expect(result.current).toMatchObject({ loading: false, refreshing: false, error: null });
  await answerLate();
  expect(result.current.records).toHaveLength(100);
  expect(reads).toHaveBeenCalledTimes(2);
});

test('a refresh joins the read that is under way, unless that asks for too few', async () => {
  const screen = await show();
  const answer = holdRead(messages(250).slice(0, 100));
  const refreshes = [screen.result.current.refresh(), screen.result.current.refresh()];
  await pass(0);
  expect(reads).toHaveBeenCalledTimes(2);
  screen.rerender(200);
  await pass(0);
  await act(() => Promise.all(refreshes));
  await answer();
  expect(reads.mock.calls.map(([, limit]) => limit)).toEqual([100, 100, 200]);
  expect(screen.result.current.records).toHaveLength(200);
});

test('what was read goes with the account, and so does a late answer', async () => {
  const answerLate = holdRead(messages(1));
  (await show()).unmount();
  clearQueryCache();
  await answerLate();
  useConnectivityStore.setState({ simulateOffline: true });
  expect((await show()).result.current).toMatchObject({ records: [], refreshedAt: null });
});

test('asks again every half minute while a message is on its way', async () => {
  onServer = messages(3, 'sending');
  const { result } = await show();
  await pass(MINUTE);
  expect(reads).toHaveBeenCalledTimes(3);
  onServer = messages(3);
  await pass(MINUTE / 2);
  expect(result.current.records[0]?.status).toBe('sent');
  await pass(10 * MINUTE);
  expect(reads).toHaveBeenCalledTimes(4);
});

test('asks for nothing while another app is in front, and at once when the teacher is back', async () => {
  onServer = messages(3, 'sending');
  await show();
  await bringToFront(false);
  await pass(10 * MINUTE);
  expect(reads).toHaveBeenCalledTimes(1);
  await bringToFront(true);
  expect(reads).toHaveBeenCalledTimes(2);
  await pass(MINUTE / 2);
  expect(reads).toHaveBeenCalledTimes(3);
});

test('keeps what it has when a read fails or the network goes, and reads when it is back', async () => {
  const { result } = await show();
  reads.mockRejectedValueOnce(new Error('No.'));
  await act(() => result.current.refresh());
  expect(result.current).toMatchObject({
    refreshing: false,
    error: 'Delivery status could not be refreshed. Check your connection and try again.',
  });
  expect(result.current.records).toHaveLength(100);

  act(() => useConnectivityStore.setState({ simulateOffline: true }));
  await act(() => result.current.refresh());
  expect(reads).toHaveBeenCalledTimes(2);
  expect(result.current.error).toMatch(/^Connect to refresh/);
  expect(result.current.records).toHaveLength(100);

  await pass(MINUTE);
  act(() => useConnectivityStore.setState({ simulateOffline: false }));
  await pass(0);
  expect(reads).toHaveBeenCalledTimes(3);
  expect(result.current.error).toBeNull();
});

test('a failed read is made up for as soon as the network or the teacher is back', async () => {
  const { result } = await show();
  const fail = async () => {
    reads.mockRejectedValueOnce(new Error('No.'));
    await act(() => result.current.refresh());
    expect(result.current.error).not.toBeNull();
  };
  await fail();
  act(() => useConnectivityStore.setState({ simulateOffline: true }));
  act(() => useConnectivityStore.setState({ simulateOffline: false }));
  await pass(0);
  expect(result.current.error).toBeNull();

  await fail();
  const other = await show();
  expect(other.result.current.error).toBeNull();
  expect(reads).toHaveBeenCalledTimes(5);
});

test('says why there is nothing to read', async () => {
  openWorkspace(null);
  const { result } = await show();
  expect(result.current).toMatchObject({
    loading: false,
    error: 'Choose a workspace to load parent/guardian delivery.',
  });
  act(() => useSessionStore.setState({ session: null }));
  expect(result.current.error).toMatch(/^Sign in again/);
  expect(reads).not.toHaveBeenCalled();
});

test.each([
  ['0917 555 0142', 'sms', '+63\u00a0•••\u00a0•••\u00a00142'],
  ['+63-917-555-0142', 'sms', '+63\u00a0•••\u00a0•••\u00a00142'],
  ['none', 'sms', 'Masked mobile number'],
  ['lita@school.ph', 'email', 'l•••@school.ph'],
  ['@school.ph', 'email', 'Masked email address'],
  ['lita', 'email', 'Masked email address'],
] as const)('shows %s only as far as it may', (recipient, channel, masked) => {
  expect(maskRecipient(recipient, channel)).toBe(masked);
});
