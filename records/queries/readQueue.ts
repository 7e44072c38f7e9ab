import { appLifecycle } from '@/platform/appLifecycle';
import type { Clock } from '@/platform/clock';
import type { QueryEntry } from './queryEntry';

const FOCUSED_DELAY_MS = 32;
const QUIET_MS = 700;
const SHORTEST_IDLE_DELAY_MS = 175;

type Judge = {
  run: (entry: QueryEntry) => Promise<void>;
  isCurrent: (entry: QueryEntry) => boolean;
  isStale: (entry: QueryEntry) => boolean;
};

/**
 * Decides when stale entries are read: those of the focused screen together and at once, the others
 * one by one, when the database has been quiet for a while.
 */
export function makeReadQueue(clock: Clock, { run, isCurrent, isStale }: Judge) {
  let batch = new Set<QueryEntry>();
  let isBatchArmed = false;
  const idle = new Set<QueryEntry>();
  let isIdleArmed = false;
  let isIdleReading = false;
  let focusedReads = 0;
  let lastActivity = 0;

  /** Counts in both directions: on a clock that was put back, the last activity lies ahead. */
  const quietMs = () => Math.abs(clock.now() - lastActivity);

  function readBatch() {
    isBatchArmed = false;
    const entries = batch;
    batch = new Set();
    for (const entry of entries) {
      if (isCurrent(entry) && isStale(entry)) void run(entry);
    }
  }

  function scheduleIdle() {
    if (isIdleArmed || isIdleReading || idle.size === 0) return;
    isIdleArmed = true;
    clock.after(Math.max(QUIET_MS - quietMs(), SHORTEST_IDLE_DELAY_MS), drainIdle);
  }

  async function drainIdle() {
    isIdleArmed = false;
    const isBusy = focusedReads > 0 || quietMs() < QUIET_MS;
    if (isBusy || !appLifecycle.isActive()) {
      scheduleIdle();
      return;
    }
    const [first, ...others] = idle;
    if (!first) return;
    const entry = others.reduce((a, b) => (b.lastUsed > a.lastUsed ? b : a), first);
    idle.delete(entry);
    isIdleReading = true;
    try {
      const isWanted = isCurrent(entry) && entry.watchers === 0 && entry.listeners.size > 0;
      if (isWanted && isStale(entry)) await run(entry);
    } finally {
      isIdleReading = false;
      scheduleIdle();
    }
  }

  return {
    readSoon(entry: QueryEntry) {
      idle.delete(entry);
      batch.add(entry);
      if (isBatchArmed) return;
      isBatchArmed = true;
      clock.after(FOCUSED_DELAY_MS, readBatch);
    },

    readWhenIdle(entry: QueryEntry) {
      if (!isCurrent(entry)) return;
      idle.add(entry);
      scheduleIdle();
    },

    leaveIdle: (entry: QueryEntry) => idle.delete(entry),

    leave(entry: QueryEntry) {
      batch.delete(entry);
      idle.delete(entry);
    },

    clear() {
      batch = new Set();
      idle.clear();
    },

    noteActivity() {
      lastActivity = clock.now();
    },

    /** Reads for a focused screen hold the idle ones back. Gives the operation that ends one. */
    startFocusedRead() {
      focusedReads += 1;
      lastActivity = clock.now();
      return () => {
        focusedReads -= 1;
        lastActivity = clock.now();
      };
    },
  };
}
