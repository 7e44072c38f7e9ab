import { startTransition, useEffect, useEffectEvent, useState } from 'react';
import { useConnection } from '@/backend/connectivity/useConnection';
import { useSessionStore } from '@/backend/session/sessionStore';
import { appLifecycle } from '@/platform/appLifecycle';
import { systemClock } from '@/platform/clock';
import { useScreenFocus } from '@/platform/screenFocus';
import { useActiveWorkspaceState } from '@/records/workspaces/useWorkspaces';
import {
  fetchLedger,
  hasOpenDelivery,
  isLedgerFresh,
  type LedgerEntry,
  type LedgerState,
  ledgerEntry,
  NOTHING_LOADED,
} from './ledgerCache';

const POLL_MS = 30_000;

/**
 * The newest messages to parents and guardians in the active workspace, as the server last told.
 * They are read again while the screen is in front, and often while one of them is on its way.
 */
export function useDeliveryLedger(limit = 100) {
  const connection = useConnection();
  const { loading: isWorkspaceLoading, workspace } = useActiveWorkspaceState();
  const userId = useSessionStore(({ session }) => session?.user?.id ?? null);
  const workspaceId = workspace?.id ?? null;
  const key = userId && workspaceId && `${userId}:${workspaceId}`;
  const { entry, state } = useLedgerEntry(key || null);
  const focus = useScreenFocus();

  async function check(isForced: boolean): Promise<void> {
    const isOpen = entry && key && workspaceId && !isWorkspaceLoading && connection !== 'offline';
    if (!isOpen || !focus.isFocused()) return;
    if (isForced || !isLedgerFresh(entry, limit)) await fetchLedger(key, workspaceId, limit);
  }
  const checkNow = useEffectEvent(check);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them may call for a read
  useEffect(() => {
    if (!entry) return;
    void checkNow(false);
    const stops = [
      focus.subscribe((isFocused) => {
        if (isFocused) void checkNow(false);
      }),
      appLifecycle.subscribe((isActive) => {
        if (isActive) void checkNow(true);
      }),
      systemClock.every(POLL_MS, () => {
        if (appLifecycle.isActive() && hasOpenDelivery(entry)) void checkNow(true);
      }),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [entry, focus, connection, isWorkspaceLoading, limit]);

  const shown = shownState(state, {
    isWorkspaceLoading,
    userId,
    isOffline: connection === 'offline',
  });
  const { records, limit: readLimit, ...rest } = shown;
  return {
    ...rest,
    /** The server may have more messages, older than these. */
    hasOlder: records.length > limit || (readLimit > 0 && records.length >= readLimit),
    records: records.length > limit ? records.slice(0, limit) : records,
    connection,
    /** Reads again, and ends with the read. */
    refresh: () => check(true),
  };
}

type Circumstances = { isWorkspaceLoading: boolean; userId: string | null; isOffline: boolean };

function shownState(
  state: LedgerState | null,
  { isWorkspaceLoading, userId, isOffline }: Circumstances,
): LedgerState {
  if (isWorkspaceLoading) return NOTHING_LOADED;
  if (!state) {
    const error = userId
      ? 'Choose a workspace to load parent/guardian delivery.'
      : 'Sign in again to refresh parent/guardian delivery. Your saved academic records remain available.';
    return { ...NOTHING_LOADED, loading: false, error };
  }
  if (!isOffline) return state;
  const error =
    'Connect to refresh server-verified delivery status. Previously loaded records may have changed.';
  return { ...state, loading: false, refreshing: false, error };
}

/** The entry of that key, followed without holding up what the teacher does meanwhile. */
function useLedgerEntry(key: string | null): {
  entry: LedgerEntry | null;
  state: LedgerState | null;
} {
  // Entries change outside of React, so nothing taken from one may be remembered here.
  'use no memo';
  const entry = key === null ? null : ledgerEntry(key);
  const state = entry?.state ?? null;
  const [drawn, setDrawn] = useState(state);
  // React leaves out the effects of a drawing for which no state of its own has changed.
  if (drawn !== state) setDrawn(state);
  const isOutdated = useEffectEvent(() => entry?.state !== state);
  useEffect(() => {
    if (!entry) return;
    const drawAgain = () => startTransition(() => setDrawn(entry.state));
    entry.listeners.add(drawAgain);
    if (isOutdated()) drawAgain();
    return () => {
      entry.listeners.delete(drawAgain);
    };
  }, [entry]);
  return { entry, state };
}
