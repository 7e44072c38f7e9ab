import { useEffect, useState } from 'react';
import { useConnection } from '@/backend/connectivity/useConnection';
import { useSessionStore } from '@/backend/session/sessionStore';
import { TIMEOUT } from '@/backend/withTimeout';
import { useIsScreenFocused } from '@/platform/screenFocus';
import { useActiveWorkspaceState } from '@/records/workspaces/useWorkspaces';
import { type DeliveryRecord, readDeliveryRecord } from '../ledger/deliveryRecords';

type Receipt = { record: DeliveryRecord | null; loading: boolean; error: string | null };

const NOTHING: Receipt = { record: null, loading: false, error: null };
const LOADING: Receipt = { ...NOTHING, loading: true };
const failed = (error: string): Receipt => ({ ...NOTHING, error });

/** One message of the active workspace, read from the server by its id. */
export function useDeliveryReceipt(deliveryId: string | null): Receipt & { retry: () => void } {
  const connection = useConnection();
  const { workspace, loading: isWorkspaceLoading } = useActiveWorkspaceState();
  const userId = useSessionStore(({ session }) => session?.user?.id ?? null);
  const isFocused = useIsScreenFocused();
  const [tries, setTries] = useState(0);
  const [state, setState] = useState<{ key: string; receipt: Receipt } | null>(null);

  const workspaceId = workspace?.id ?? null;
  const key =
    deliveryId && userId && workspaceId ? [userId, workspaceId, deliveryId].join(':') : null;

  // biome-ignore lint/correctness/useExhaustiveDependencies: each try asks again
  useEffect(() => {
    if (!key || !deliveryId || !workspaceId || isWorkspaceLoading || !isFocused) return;
    const show = (receipt: Receipt) => setState({ key, receipt });
    if (connection === 'offline') {
      show(failed('Connect to open this delivery receipt.'));
      return;
    }
    show(LOADING);
    const abort = new AbortController();
    const timer = setTimeout(() => abort.abort(), TIMEOUT.request);
    let isWanted = true;
    readDeliveryRecord(workspaceId, deliveryId, abort.signal)
      .then(
        (record) =>
          record
            ? { ...NOTHING, record }
            : failed('This delivery is not available in the current workspace.'),
        () => failed('This delivery could not be opened. Check your connection and try again.'),
      )
      .then((receipt) => {
        clearTimeout(timer);
        if (isWanted) show(receipt);
      });
    return () => {
      isWanted = false;
      clearTimeout(timer);
      abort.abort();
    };
  }, [deliveryId, key, workspaceId, isWorkspaceLoading, isFocused, connection, tries]);

  function current(): Receipt {
    if (!deliveryId) return NOTHING;
    if (key) return state?.key === key ? state.receipt : LOADING;
    return isWorkspaceLoading
      ? LOADING
      : failed('Choose a workspace to open this delivery receipt.');
  }
  return { ...current(), retry: () => setTries((count) => count + 1) };
}
