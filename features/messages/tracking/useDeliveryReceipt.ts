/*
 * Reads one delivery through the shared query client and boils the query, the connection and the
 * workspace down to a record, a loading flag and one error text. At most one of the three is set
 * at a time, and with a null id none is.
 */
import { useQuery } from '@tanstack/react-query';
import { useConnection } from '@/backend/connectivity/useConnection';
import { serverReads } from '@/backend/serverReads';
import { useSessionStore } from '@/backend/session/sessionStore';
import { useIsScreenFocused } from '@/platform/screenFocus';
import { useActiveWorkspaceState } from '@/records/workspaces/useWorkspaces';
import { readDeliveryRecord } from '../ledger/deliveryRecords';

/** One message of the active workspace, read from the server by its id. */
export function useDeliveryReceipt(deliveryId: string | null) {
  const connection = useConnection();
  const { workspace, loading: isWorkspaceLoading } = useActiveWorkspaceState();
  const userId = useSessionStore(({ session }) => session?.user?.id ?? null);
  const isFocused = useIsScreenFocused();
  const isOffline = connection === 'offline';
  const isKnown = deliveryId !== null && userId !== null && workspace !== null;
  const mayRead = isKnown && !isWorkspaceLoading && !isOffline;

  const { data, isError, isFetching, isPending, refetch } = useQuery(
    {
      // Another connection may reach what the last one did not.
      queryKey: ['delivery-receipt', userId, workspace?.id, deliveryId, connection],
      queryFn: () => readDeliveryRecord(workspace?.id ?? '', deliveryId ?? ''),
      enabled: mayRead && isFocused,
    },
    serverReads,
  );
  // A query that is not enabled stays pending, so without mayRead an offline screen would load for
  // ever. isFetching makes a repeated read count as loading too, which hides the old record.
  const loading =
    deliveryId !== null && (isWorkspaceLoading || (mayRead && (isPending || isFetching)));

  // The first cause that applies wins, so a missing workspace is named before a missing
  // connection.
  function problem(): string | null {
    if (deliveryId === null || loading) return null;
    if (!isKnown) return 'Choose a workspace to open this delivery receipt.';
    if (isOffline) return 'Connect to open this delivery receipt.';
    if (isError) {
      return 'This delivery could not be opened. Check your connection and try again.';
    }
    return data ? null : 'This delivery is not available in the current workspace.';
  }
  const error = problem();
  return {
    record: loading || error !== null ? null : (data ?? null),
    loading,
    error,
    retry() {
      // refetch runs even when the query is disabled, so the condition has to be tested here
      // again.
      if (mayRead) void refetch();
    },
  };
}
