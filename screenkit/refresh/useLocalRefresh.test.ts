import { act, renderHook } from '@testing-library/react-native';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import type { SyncOutcome } from '@/domain/sync/syncOutcome';
import { useLocalRefresh } from './useLocalRefresh';

test('reads again before and after one sync, and ignores a pull meanwhile', async () => {
  let finish: (outcome: SyncOutcome) => void = () => {};
  const sync = jest.fn(
    () =>
      new Promise<SyncOutcome>((resolve) => {
        finish = resolve;
      }),
  );
  useConnectivityStore.setState({ sync });
  const reread = jest.fn();
  const { result } = renderHook(() => useLocalRefresh(reread));

  await act(async () => {
    void result.current.refresh();
    void result.current.refresh();
  });
  expect(result.current.refreshing).toBe(true);
  expect([reread.mock.calls.length, sync.mock.calls.length]).toEqual([1, 1]);

  await act(async () => finish({ status: 'offline' } as SyncOutcome));
  expect(result.current.refreshing).toBe(false);
  expect(reread).toHaveBeenCalledTimes(2);

  await act(async () => void result.current.refresh());
  expect(sync).toHaveBeenCalledTimes(2);
});
