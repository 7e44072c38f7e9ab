import { useQuery } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import { useConnection } from '@/backend/connectivity/useConnection';
import { serverReads } from '@/backend/serverReads';
import { useSessionStore } from '@/backend/session/sessionStore';
import { useIsScreenFocused } from '@/platform/screenFocus';
import { useActiveWorkspaceState } from '@/records/workspaces/useWorkspaces';
import { type DeliveryRecord, readDeliveryLedger } from './deliveryRecords';

const FRESH_MS = 60_000;
const POLL_MS = 30_000;

/** What the server was last asked for, and what it told. */
type Ledger = { limit: number; records: readonly DeliveryRecord[] };

const NOTHING: Ledger = { limit: 0, records: [] };

/** The first part of the keys: an account has a ledger in each of its workspaces. */
const LEDGERS = ['delivery-ledger'];

/**
 * The server may have changed its queue: whatever was read until now no longer counts as fresh, nor
 * does the answer to a read that is under way. The screen in front reads again.
 */
export function outdateLedgers(): void {
  void serverReads.cancelQueries({ queryKey: LEDGERS });
  void serverReads.invalidateQueries({ queryKey: LEDGERS });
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
  const queryKey = [...LEDGERS, userId, workspace?.id];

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
      queryFn: async (): Promise<Ledger> => {
        const size = Math.max(limit, serverReads.getQueryData<Ledger>(queryKey)?.limit ?? 0);
        return { limit: size, records: await readDeliveryLedger(workspace?.id ?? '', size) };
      },
      enabled: mayRead,
      // Screens come and go, and the ledger stays as long as the account is open.
      gcTime: Number.POSITIVE_INFINITY,
      staleTime: ({ state: { data } }) =>
        data && data.limit >= limit && !isOnItsWay(data) ? FRESH_MS : 0,
      refetchInterval: ({ state: { data } }) => (data && isOnItsWay(data) ? POLL_MS : false),
      refetchOnWindowFocus: 'always',
    },
    serverReads,
  );

  // It takes the place of a read under way, which asks for too few.
  const readOlder = useEffectEvent(() => mayRead && refetch());
  const lacksOlder = data.limit > 0 && data.limit < limit;
  useEffect(() => {
    if (lacksOlder) void readOlder();
  }, [lacksOlder]);

  function problem(): string | null {
    if (isWorkspaceLoading) return null;
    if (!userId) {
      return 'Sign in again to refresh parent/guardian delivery. Your saved academic records remain available.';
    }
    if (!workspace) return 'Choose a workspace to load parent/guardian delivery.';
    if (isOffline) {
      return 'Connect to refresh server-verified delivery status. Previously loaded records may have changed.';
    }
    return isError && !isFetching
      ? 'Delivery status could not be refreshed. Check your connection and try again.'
      : null;
  }
  return {
    records: data.records.length > limit ? data.records.slice(0, limit) : data.records,
    /** The server may have more messages, older than these. */
    hasOlder: data.limit > 0 && data.records.length >= Math.min(limit, data.limit),
    refreshedAt: dataUpdatedAt || null,
    loading: isWorkspaceLoading || (isKnown && !isOffline && isPending),
    refreshing: isFetching && !isOffline,
    error: problem(),
    connection,
    /** Reads again, or joins a read that is under way, and ends with it. */
    async refresh() {
      if (mayRead) await refetch({ cancelRefetch: false });
    },
  };
}
