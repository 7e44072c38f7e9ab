/*
 * Counts the changes that wait, runs the sync and keeps the connectivity store up to date with
 * both. A run reports its progress, then has the changes counted again and only then enters itself
 * in the history. A request made during a run or a count joins the one under way. Work is tied to
 * the account by a generation number that reset raises, and it is compared after a wait before
 * anything is stored.
 */
import { HISTORY_LENGTH, type SyncHistoryEntry, type SyncOutcome } from '@/domain/sync/syncOutcome';
import { type Clock, systemClock } from '@/platform/clock';
import {
  pendingChangeBreakdown,
  readLastSyncedAt,
  readWorkspaceCache,
} from '../sync/pendingChanges';
import { readQuarantinedCount } from '../sync/quarantine';
import { readReviewSummary } from '../sync/review';
import { runSync } from '../sync/runSync';
import {
  type ConnectivityFields,
  type ConnectivityWork,
  INITIAL_CONNECTIVITY,
  isOffline,
  SCAN_FAILED,
  useConnectivityStore,
} from './connectivityStore';
import { readSyncHistory, writeSyncHistory } from './syncHistory';

/**
 * Stands in for whatever runSync throws, so that a run still resolves with an outcome.
 */
const RUN_FAILED: SyncOutcome = {
  status: 'failed',
  code: 'sync_failed',
  retryable: false,
  message: 'Sync could not finish. Your changes remain on this device.',
};

const sumOf = (counts: readonly { count: number }[]) =>
  counts.reduce((sum, { count }) => sum + count, 0);

async function countChanges(isCacheReady: boolean): Promise<Partial<ConnectivityFields>> {
  // One failed read rejects the whole count, so no partial result gets stored.
  const [pending, lastSyncedAt, quarantinedCount, review] = await Promise.all([
    pendingChangeBreakdown(),
    readLastSyncedAt(),
    readQuarantinedCount(),
    readReviewSummary(),
  ]);
  const pendingCount = sumOf(pending);
  return {
    pending,
    pendingCount,
    lastSyncedAt,
    quarantinedCount,
    review,
    reviewCount: sumOf(review),
    cacheReady: isCacheReady || (await readWorkspaceCache(pendingCount)),
    scanError: null,
  };
}

/**
 * The work behind the connectivity store. Every reset begins a new generation: what was started
 * before it runs to its end, but stores nothing any more.
 */
function makeConnectivityWork(clock: Clock) {
  const { getState: get, setState: set } = useConnectivityStore;
  let generation = 0;
  let running: Promise<SyncOutcome> | null = null;
  let scan: Promise<void> | null = null;
  let isScanWanted = false;

  async function scanUntilQuiet(started: number): Promise<void> {
    try {
      do {
        // Cleared before the count: a request that arrives during it sets the flag again and gets
        // another round. Clearing it afterwards would lose that request.
        isScanWanted = false;
        const counts = await countChanges(get().cacheReady);
        if (generation !== started) return;
        set(counts);
      } while (isScanWanted);
    } catch {
      if (generation === started) set({ scanError: SCAN_FAILED });
    } finally {
      // After a reset, scan may already belong to a newer count, which this one must not clear.
      if (generation === started) {
        scan = null;
        set({ scanning: false });
      }
    }
  }

  function refreshPending(): Promise<void> {
    if (scan) {
      isScanWanted = true;
      return scan;
    }
    set({ scanning: true });
    // scanUntilQuiet waits at least once before its end, so its scan = null comes after this
    // assignment.
    scan = scanUntilQuiet(generation);
    return scan;
  }

  async function storeHistory(entry: SyncHistoryEntry, started: number): Promise<void> {
    const history = [entry, ...get().history].slice(0, HISTORY_LENGTH);
    // Shown before it is written, so a failed write costs only the copy for the next start and
    // sets historyError.
    set({ history });
    const historyError = await writeSyncHistory(history).then(
      () => false,
      () => true,
    );
    if (generation === started) set({ historyError });
  }

  async function run(ownerId: string, started: number): Promise<SyncOutcome> {
    const startedAt = clock.now();
    const isCurrent = () => generation === started;
    try {
      const outcome = await runSync(
        ownerId,
        (progress) => isCurrent() && set({ progress }),
        clock,
      ).catch(() => RUN_FAILED);
      if (!isCurrent()) return outcome;
      set({ lastOutcome: outcome });
      await refreshPending();
      if (!isCurrent()) return outcome;
      // The counts are those last reported. sync put zeros there at the start, which stand for a
      // run that ends before it reports.
      const { downloaded = 0, uploaded = 0 } = get().progress ?? {};
      const finishedAt = clock.now();
      const id = String(startedAt);
      await storeHistory({ id, startedAt, finishedAt, outcome, downloaded, uploaded }, started);
      return outcome;
    } finally {
      // Only now is everything about the run stored: the scheduler plans the next one on it.
      if (isCurrent()) {
        // Cleared before the store is set, because listeners are called at once and a sync from
        // one of them must start a new run instead of joining this one.
        running = null;
        set({ syncing: false, progress: null });
      }
    }
  }

  const work: ConnectivityWork = {
    async prepare(ownerId) {
      const started = generation;
      const [cacheReady, history] = await Promise.all([
        readWorkspaceCache(),
        readSyncHistory().catch((): SyncHistoryEntry[] => []),
      ]);
      if (generation !== started) return;
      set({ ownerId, cacheReady, history, lastOutcome: history[0]?.outcome ?? null });
      await refreshPending();
    },

    refreshPending,

    async sync() {
      if (running) return running;
      const { ownerId } = get();
      if (!ownerId) return { status: 'signed-out' };
      if (isOffline(get())) {
        const offline: SyncOutcome = { status: 'offline' };
        set({ lastOutcome: offline });
        return offline;
      }
      set({
        syncing: true,
        retryAt: null,
        progress: { phase: 'checking', downloaded: 0, uploaded: 0 },
      });
      running = run(ownerId, generation);
      return running;
    },

    reset() {
      // Nothing is cancelled: the old work only loses its right to store. The fields return to
      // their initial values while the store keeps its methods.
      generation += 1;
      running = null;
      scan = null;
      isScanWanted = false;
      set(INITIAL_CONNECTIVITY);
    },
  };

  return {
    work,
    async stop() {
      // Taken before the reset, which drops both promises.
      const settling = [running, scan];
      work.reset();
      await Promise.allSettled(settling);
    },
  };
}

let { work, stop } = makeConnectivityWork(systemClock);

/** Joins the sync engine to the connectivity store. Tests give it a clock of their own. */
export function joinConnectivityStore(clock: Clock = systemClock): void {
  ({ work, stop } = makeConnectivityWork(clock));
  useConnectivityStore.setState(work);
}

// Importing this module replaces the store's placeholder methods with the working ones.
useConnectivityStore.setState(work);

/** Resets the store and waits until what was running has ended. */
export const stopConnectivityWork = (): Promise<void> => stop();
