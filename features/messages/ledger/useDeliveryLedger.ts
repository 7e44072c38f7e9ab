import { notifyManager, QueryClient, useQuery } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import { useConnection } from '@/backend/connectivity/useConnection';
import { useSessionStore } from '@/backend/session/sessionStore';
import { appLifecycle } from '@/platform/appLifecycle';
import { useIsScreenFocused } from '@/platform/screenFocus';
import { onQueryCacheClear } from '@/records/queries/queryCache';
import { useActiveWorkspaceState } from '@/records/workspaces/useWorkspaces';
import { type DeliveryRecord, readDeliveryLedger } from './deliveryRecords';

const FRESH_MS = 60_000;
const POLL_MS = 30_000;

/** What the server was last asked for, and what it told. */
type Ledger = { limit: number; records: readonly DeliveryRecord[] };

const NOTHING: Ledger = { limit: 0, records: [] };

/** The messages to parents and guardians, by account and workspace. */
const ledgers = new QueryClient({
  defaultOptions: {
    queries: { retry: false, gcTime: Number.POSITIVE_INFINITY, networkMode: 'always' },
  },
});
onQueryCacheClear(() => ledgers.clear());
// As soon as an answer is there, not a timer later.
notifyManager.setScheduler(queueMicrotask);

/** The server may have changed its queue: whatever was read until now no longer counts as fresh. */
export function outdateLedgers(): void {
  void ledgers.cancelQueries();
  void ledgers.invalidateQueries({ refetchType: 'none' });
}

/** The server is about to do something with one of the messages. */
const isOnItsWay = ({ records }: Ledger) =>
  records.some(({ status }) => status === 'pending' || status === 'sending');

/**
 * The newest messages to parents and guardians in the active workspace, as the server last told.
 * They are read again while the screen is in front, and often while one of them is on its way.
 */
export function useDeliveryLedger(limit = 100) {
  const connection = useConnection();
  const isOffline = connection === 'offline';
  const { loading: isWorkspaceLoading, workspace } = useActiveWorkspaceState();
  const userId = useSessionStore(({ session }) => session?.user?.id ?? null);
  const isKnown = userId !== null && workspace !== null;
  const mayRead = useIsScreenFocused() && isKnown && !isWorkspaceLoading && !isOffline;
  const queryKey = [userId, workspace?.id];

  const {
    data = NOTHING,
    dataUpdatedAt,
    isError,
    isFetching,
    isPending,
    refetch,
  } = useQuery(
    {
      queryKey,
      queryFn: async ({ signal }): Promise<Ledger> => {
        const size = Math.max(limit, ledgers.getQueryData<Ledger>(queryKey)?.limit ?? 0);
        return {
          limit: size,
          records: await readDeliveryLedger(workspace?.id ?? '', size, signal),
        };
      },
      enabled: mayRead,
      staleTime: ({ state }) => {
        const isGood = state.data && !state.error && state.data.limit >= limit;
        return isGood && !isOnItsWay(state.data as Ledger) ? FRESH_MS : 0;
      },
      refetchInterval: ({ state }) => (state.data && isOnItsWay(state.data) ? POLL_MS : false),
    },
    ledgers,
  );

  async function refresh() {
    if (mayRead) await refetch();
  }
  const refreshNow = useEffectEvent(refresh);
  const lacksOlder = data.limit > 0 && data.limit < limit;
  useEffect(() => {
    if (lacksOlder) void refreshNow();
  }, [lacksOlder]);
  useEffect(() => appLifecycle.subscribe((isActive) => isActive && void refreshNow()), []);

  function problem(): string | null {
    if (isWorkspaceLoading) return null;
    if (!userId) {
      return 'Sign in again to refresh parent/guardian delivery. Your saved academic records remain available.';
    }
    if (!workspace) return 'Choose a workspace to load parent/guardian delivery.';
    if (isOffline) {
      return 'Connect to refresh server-verified delivery status. Previously loaded records may have changed.';
    }
    return isError
      ? 'Delivery status could not be refreshed. Check your connection and try again.'
      : null;
  }
  return {
    records: data.records.length > limit ? data.records.slice(0, limit) : data.records,
    /** The server may have more messages, older than these. */
    hasOlder: data.limit > 0 && data.records.length >= Math.min(limit, data.limit),
    refreshedAt: dataUpdatedAt || null,
    loading: isWorkspaceLoading || (isKnown && !isOffline && isPending),
    refreshing: isFetching,
    error: problem(),
    connection,
    /** Reads again, and ends with the read. */
    refresh,
  };
}
