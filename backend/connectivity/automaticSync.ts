import type { AuthChangeEvent, Session } from '@supabase/supabase-js';
import { STUDENT_AVATAR_DRAFTS } from '@/domain/sync/pendingTables';
import { retryDelay } from '@/domain/sync/retryDelay';
import type { SyncOutcome } from '@/domain/sync/syncOutcome';
import { appLifecycle } from '@/platform/appLifecycle';
import { type Clock, systemClock } from '@/platform/clock';
import { type NetworkReading, subscribeToNetwork } from '@/platform/network';
import { database } from '@/records/database';
import { ALL_TABLES } from '@/records/schema/tables';
import { subscribeStudentAvatarDrafts } from '../avatars/studentAvatarDrafts';
import { backendClient } from '../client';
import { useSyncPrefsStore } from '../sync/syncPrefsStore';
import { useConnectivityStore } from './connectivityStore';
import { isAvailable } from './isAvailable';

/** How long a run waits for more edits, which then join it. */
const FOLLOW_UP_DELAY = 2_000;
const FOREGROUND_STALE_AFTER = 60_000;
const SYNC_INTERVAL = 300_000;
/** How long the changes must rest before they are counted: a burst of them is counted once. */
const QUIET_AFTER_CHANGE = 250;

type ConnectivityState = ReturnType<typeof useConnectivityStore.getState>;

const store = useConnectivityStore.getState;

/** The account has to sign in again before a run can succeed. */
function needsSignIn(outcome: SyncOutcome | null): boolean {
  if (outcome?.status === 'signed-out') return true;
  return (
    outcome?.status === 'failed' &&
    (outcome.code === 'unauthenticated' || outcome.code === 'http_401')
  );
}

/** Looks that the server doesn't take yet must not ask for one run after another. */
const isWorkLeft = (pending: ConnectivityState['pending']) =>
  pending.some(({ table, count }) => count > 0 && table !== STUDENT_AVATAR_DRAFTS);

/** Decides when the account is synchronised without the teacher asking. */
function schedule(ownerId: string, clock: Clock, firstRunAfter: number): () => void {
  const firstRunAt = clock.now() + firstRunAfter;
  let isStopped = false;
  let isActive = appLifecycle.isActive();
  let lastRunStartedAt = 0;
  let triesMade = 0;
  /** Trying again can't help until something changes. */
  let isPaused = false;
  let pendingRun: { dueAt: number; cancel: () => void } | null = null;
  let lastNetwork: { isAvailable: boolean | null; type: string } | null = null;
  /** The connection was lost and came back while a run was under way, which may have missed news. */
  let cameBackMeanwhile = false;
  let cancelCount = () => {};

  /** Counts in both directions: on a clock that was put back, the last run lies ahead. */
  const sinceLastRun = () => Math.abs(clock.now() - lastRunStartedAt);
  const isServing = () => !isStopped && store().ownerId === ownerId;
  const canRun = () =>
    isServing() && isActive && !store().simulateOffline && store().networkAvailable !== false;

  function setRetryAt(retryAt: number | null) {
    if (isServing()) useConnectivityStore.setState({ retryAt });
  }

  function cancelPendingRun() {
    pendingRun?.cancel();
    pendingRun = null;
    setRetryAt(null);
  }

  function startRun() {
    pendingRun = null;
    setRetryAt(null);
    if (!canRun() || store().syncing) return;
    lastRunStartedAt = clock.now();
    void store().sync();
  }

  /**
   * Asks for a run. The earlier of two requests wins; `publish` shows the teacher when it is due.
   */
  function request(delay = 0, publish = false) {
    if (!canRun() || isPaused) return;
    // A clock that was put back must not hold the run until it is as late again as at the start.
    const wait = Math.max(delay, Math.min(firstRunAt - clock.now(), firstRunAfter));
    const dueAt = clock.now() + wait;
    if (pendingRun && pendingRun.dueAt <= dueAt) return;
    cancelPendingRun();
    pendingRun = { dueAt, cancel: clock.after(wait, startRun) };
    if (publish) setRetryAt(dueAt);
  }

  function startAfresh() {
    isPaused = false;
    triesMade = 0;
    request();
  }

  async function countLocalChange(wasSyncing: boolean) {
    await store().refreshPending();
    const { syncing, lastOutcome, pending } = store();
    // What a run writes itself asks for no other; its end plans what is left. Only what was saved while
    // it ended came too late for its last count.
    const isLate = lastOutcome?.status === 'synced' && isWorkLeft(pending);
    if (syncing || (wasSyncing && !isLate)) return;
    if (!isServing() || store().pendingCount === 0) return;
    if (isPaused) {
      isPaused = false;
      triesMade = 0;
    }
    if (store().retryAt === null) request(FOLLOW_UP_DELAY);
  }

  function onLocalChange() {
    if (!isServing()) return;
    const wasSyncing = store().syncing;
    cancelCount();
    cancelCount = clock.after(QUIET_AFTER_CHANGE, () => void countLocalChange(wasSyncing));
  }

  function onNetwork(reading: NetworkReading) {
    if (!isServing()) return;
    const network = { isAvailable: isAvailable(reading), type: reading.type };
    const isNews = !lastNetwork?.isAvailable || lastNetwork.type !== network.type;
    const isBack = network.isAvailable === true && lastNetwork?.isAvailable === false;
    if (isBack && store().syncing) cameBackMeanwhile = true;
    lastNetwork = network;
    store().setNetworkAvailable(network.isAvailable);
    if (network.isAvailable === false) cancelPendingRun();
    if (network.isAvailable && isNews) startAfresh();
  }

  function onLifecycle(active: boolean) {
    const hasReturned = active && !isActive;
    isActive = active;
    if (!active) cancelPendingRun();
    const isStale = sinceLastRun() >= FOREGROUND_STALE_AFTER;
    const { pendingCount, cacheReady } = store();
    if (hasReturned && (isStale || pendingCount > 0 || !cacheReady)) startAfresh();
  }

  function onAuthEvent(event: AuthChangeEvent, session: Session | null) {
    if (!isServing() || session?.user.id !== ownerId) return;
    const isRecovered = event === 'TOKEN_REFRESHED' && needsSignIn(store().lastOutcome);
    if (event === 'USER_UPDATED' || isRecovered) startAfresh();
  }

  function onInterval() {
    if (sinceLastRun() >= SYNC_INTERVAL) request();
  }

  function planAfterRun({ lastOutcome, pending }: ConnectivityState) {
    if (lastOutcome?.status === 'synced') {
      triesMade = 0;
      isPaused = false;
      if (isWorkLeft(pending)) request(FOLLOW_UP_DELAY);
    } else if (lastOutcome?.status === 'failed') {
      cancelPendingRun();
      const delay = retryDelay(lastOutcome, triesMade);
      if (delay === null) {
        isPaused = true;
      } else {
        triesMade += 1;
        request(delay, true);
      }
    } else if (lastOutcome?.status === 'signed-out') {
      cancelPendingRun();
      isPaused = true;
    }
    // A failed run is tried again anyway.
    const isOver = lastOutcome?.status !== 'failed' && lastOutcome?.status !== 'signed-out';
    if (cameBackMeanwhile && isOver) startAfresh();
    cameBackMeanwhile = false;
  }

  function onStoreChange(state: ConnectivityState, previous: ConnectivityState) {
    if (!isServing()) return;
    if (state.syncing && !previous.syncing) {
      cancelPendingRun();
      cameBackMeanwhile = false;
      lastRunStartedAt = clock.now();
      return;
    }
    if (state.simulateOffline !== previous.simulateOffline) {
      if (state.simulateOffline) cancelPendingRun();
      else startAfresh();
    }
    if (!state.syncing && previous.syncing) planAfterRun(state);
  }

  const subscription = backendClient().auth.onAuthStateChange(onAuthEvent).data.subscription;
  const endings = [
    database.subscribe(
      ALL_TABLES.map(({ name }) => name),
      onLocalChange,
    ),
    subscribeStudentAvatarDrafts(onLocalChange),
    subscribeToNetwork(onNetwork),
    appLifecycle.subscribe(onLifecycle),
    useSyncPrefsStore.subscribe((state, previous) => {
      if (state.wifiOnly !== previous.wifiOnly) startAfresh();
    }),
    useConnectivityStore.subscribe(onStoreChange),
    clock.every(SYNC_INTERVAL, onInterval),
    () => subscription.unsubscribe(),
  ];
  request();

  return () => {
    if (isStopped) return;
    cancelPendingRun();
    isStopped = true;
    cancelCount();
    for (const end of endings) end();
  };
}

let stopCurrent: (() => void) | null = null;

/** Stops the automatic sync. A run in progress goes on. */
export function stopAutomaticSync(): void {
  stopCurrent?.();
  stopCurrent = null;
}

/**
 * Keeps the account synchronised while the app is in front, until it is stopped. The first run comes
 * at once, or after `firstRunAfter` milliseconds; what is saved until then goes with it.
 */
export function startAutomaticSync(
  ownerId: string,
  clock: Clock = systemClock,
  firstRunAfter = 0,
): () => void {
  stopAutomaticSync();
  const stop = schedule(ownerId, clock, firstRunAfter);
  stopCurrent = stop;
  return stop;
}
