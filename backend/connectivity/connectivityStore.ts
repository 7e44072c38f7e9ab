import { create } from 'zustand';
import type { PendingTableCount } from '@/domain/sync/pendingTables';
import type { SyncHistoryEntry, SyncOutcome, SyncProgress } from '@/domain/sync/syncOutcome';

/** What a teacher reads when the changes that wait could not be counted. */
export const SCAN_FAILED =
  'Could not check pending changes. Try again before relying on the sync status.';

export type ConnectivityFields = {
  /** The account that the store was prepared for. */
  ownerId: string | null;
  /** The phone holds workspace data of this account. */
  cacheReady: boolean;
  /** When a failed run will be tried again, in epoch milliseconds. */
  retryAt: number | null;
  /** Behave as if there were no network. */
  simulateOffline: boolean;
  /** What the phone last reported; none while unknown. */
  networkAvailable: boolean | null;
  syncing: boolean;
  /** Pending changes are being counted; true until the first count has ended. */
  scanning: boolean;
  pendingCount: number;
  /** Pending changes per table, largest first. */
  pending: PendingTableCount[];
  /** Changes quarantined because the account lost access to their records. */
  quarantinedCount: number;
  /** Refused changes held for review per table, largest first. */
  review: { table: string; count: number }[];
  reviewCount: number;
  lastOutcome: SyncOutcome | null;
  lastSyncedAt: number | null;
  /** Why the last count failed, as the teacher reads it. */
  scanError: string | null;
  progress: SyncProgress | null;
  /** The last runs, newest first. */
  history: SyncHistoryEntry[];
  historyError: boolean;
};

/** What needs the database and the sync engine; `backend/connectivity/connectivity` supplies it. */
export type ConnectivityWork = {
  /** Binds the store to the account whose database was just opened. */
  prepare: (ownerId: string) => Promise<void>;
  /** Counts the waiting changes again, as automatic sync does after each local save; it never fails. */
  refreshPending: () => Promise<void>;
  /** Starts a sync run or joins the running one; it never fails. */
  sync: () => Promise<SyncOutcome>;
  /** Discards running work and returns to the initial state. */
  reset: () => void;
};

type ConnectivityState = ConnectivityFields &
  ConnectivityWork & {
    setNetworkAvailable: (networkAvailable: boolean | null) => void;
    toggleSimulatedOffline: () => void;
  };

export const INITIAL_CONNECTIVITY: ConnectivityFields = {
  ownerId: null,
  cacheReady: false,
  retryAt: null,
  simulateOffline: false,
  networkAvailable: null,
  syncing: false,
  scanning: true,
  pendingCount: 0,
  pending: [],
  quarantinedCount: 0,
  review: [],
  reviewCount: 0,
  lastOutcome: null,
  lastSyncedAt: null,
  scanError: null,
  progress: null,
  history: [],
  historyError: false,
};

/** The state of synchronisation of the open account, for every screen. */
export const useConnectivityStore = create<ConnectivityState>((set) => ({
  ...INITIAL_CONNECTIVITY,
  // Until the sync engine has joined, no account is open: there is nothing to count or to send.
  prepare: async () => {},
  refreshPending: async () => {},
  sync: async () => ({ status: 'signed-out' }),
  reset: () => set(INITIAL_CONNECTIVITY),
  setNetworkAvailable: (networkAvailable) => set({ networkAvailable }),
  toggleSimulatedOffline: () =>
    set(({ simulateOffline }) => ({ simulateOffline: !simulateOffline })),
}));

/** Whether there is no network. An unknown one counts as online. */
export const isOffline = ({ simulateOffline, networkAvailable }: ConnectivityFields) =>
  simulateOffline || networkAvailable === false;

export const useIsOffline = () => useConnectivityStore(isOffline);

export const usePendingCount = () => useConnectivityStore((state) => state.pendingCount);
