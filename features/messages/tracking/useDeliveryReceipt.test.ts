/*
 * Runs the receipt hook against a mocked read and workspace, with the real session and
 * connectivity stores and the shared query client. The tests follow the three values that the
 * screen uses, record, loading and error, through reading again, losing the connection and lacking
 * a workspace. State that outlives a test is reset before each one.
 */
import type { Session } from '@supabase/supabase-js';
import { act, renderHook } from '@testing-library/react-native';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { serverReads } from '@/backend/serverReads';
import { useSessionStore } from '@/backend/session/sessionStore';
import type { Workspace } from '@/records/workspaces/readWorkspaces';
import { useActiveWorkspaceState } from '@/records/workspaces/useWorkspaces';
import { type DeliveryRecord, readDeliveryRecord } from '../ledger/deliveryRecords';
import { useDeliveryReceipt } from './useDeliveryReceipt';

// Subscribing does nothing and returns an empty unsubscribe, so no network event from the device
// can change the outcome.
jest.mock('@/platform/network', () => ({ subscribeToNetwork: () => () => {} }));
jest.mock('../ledger/deliveryRecords', () => ({ readDeliveryRecord: jest.fn() }));
jest.mock('@/records/workspaces/useWorkspaces', () => ({ useActiveWorkspaceState: jest.fn() }));

const SENT = { id: 'old', status: 'sent' } as DeliveryRecord;
const LOADING = { record: null, loading: true, error: null };
/**
 * Compared with toMatchObject, which lets the hook's retry function go unmentioned.
 */
const failure = (error: string) => ({ record: null, loading: false, error });

const read = jest.mocked(readDeliveryRecord);
const openWorkspace = (workspace: Workspace | null, loading = false) =>
  jest.mocked(useActiveWorkspaceState).mockReturnValue({ workspace, loading } as never);
const goOffline = (simulateOffline: boolean) =>
  act(async () => useConnectivityStore.setState({ simulateOffline }));

beforeEach(() => {
  // The query client is shared by the whole module. Without this, a receipt cached by one test
  // would answer the next, which reads the same id for the same user and workspace.
  serverReads.clear();
  read.mockReset();
  read.mockResolvedValue(SENT);
  useSessionStore.setState({ session: { user: { id: 'ana' } } as Session });
  useConnectivityStore.setState({ simulateOffline: false });
  openWorkspace({ id: 'home' } as Workspace);
});

test('a receipt closes while it is read again, and each outcome says what it is', async () => {
  const { result } = renderHook(() => useDeliveryReceipt('old'));
  expect(result.current).toMatchObject(LOADING);
  // Lets the resolved promise of the mock settle and the hook render with it.
  await act(async () => {});
  expect(read).toHaveBeenCalledWith('home', 'old');
  expect(result.current).toMatchObject({ record: SENT, loading: false, error: null });

  // The order matters: each round starts from the outcome before it, so the loading check also
  // proves that an old record, and then an old error, is gone during the new read.
  for (const [answer, outcome] of [
    [null, failure('This delivery is not available in the current workspace.')],
    [
      new Error('No.'),
      failure('This delivery could not be opened. Check your connection and try again.'),
    ],
    [SENT, { record: SENT, loading: false, error: null }],
  ] as const) {
    // Filled in by the promise below, so that the test can look at the loading state before it
    // lets the answer through.
    let end = () => {};
    read.mockReturnValueOnce(
      new Promise((resolve, reject) => {
        end = () => (answer instanceof Error ? reject(answer) : resolve(answer));
      }),
    );
    await act(async () => result.current.retry());
    expect(result.current).toMatchObject(LOADING);
    await act(async () => end());
    expect(result.current).toMatchObject(outcome);
  }
});

test('without a connection nothing is asked, and with it the receipt opens by itself', async () => {
  await goOffline(true);
  const { result } = renderHook(() => useDeliveryReceipt('old'));
  // Retrying offline must not reach the server, which the check on read confirms.
  act(() => result.current.retry());
  expect(result.current).toMatchObject(failure('Connect to open this delivery receipt.'));
  expect(read).not.toHaveBeenCalled();
  // Nobody calls retry here: the change of connection alone enables the query.
  await goOffline(false);
  expect(result.current.record).toBe(SENT);
});

test('waits for the workspace, and asks for one where there is none', async () => {
  openWorkspace(null, true);
  const { result, rerender } = renderHook((id: string | null) => useDeliveryReceipt(id), {
    initialProps: 'old' as string | null,
  });
  expect(result.current).toMatchObject(LOADING);
  openWorkspace(null);
  rerender('old');
  expect(result.current).toMatchObject(
    failure('Choose a workspace to open this delivery receipt.'),
  );
  // With no id there is nothing to report, even though the workspace is still missing.
  rerender(null);
  expect(result.current).toMatchObject({ record: null, loading: false, error: null });
  expect(read).not.toHaveBeenCalled();
});
