import type { Session } from '@supabase/supabase-js';
import { releaseLocalUserData } from '../accounts/accounts';
import { backendClient } from '../client';
import { readPersistedSessionSnapshot } from './persistedSession';
import { isLoginRefused, useSessionStore } from './sessionStore';

/**
 * Fills the session store: at once from what the phone keeps, so that a teacher without signal stays
 * signed in, then from the client's events.
 */
export function initSessionListener(): () => void {
  const { setSession, markBootstrapped } = useSessionStore.getState();
  let isActive = true;
  let eventsSeen = 0;
  /** The session that the phone keeps; undefined until it has been read. */
  let stored: Session | null | undefined;

  async function readStored() {
    let isRead = true;
    stored = await readPersistedSessionSnapshot().catch(() => {
      isRead = false;
      return null;
    });
    if (!isActive) return;
    if (eventsSeen === 0) {
      setSession(stored);
      // The app may have ended while it closed an account: left open, its unsent work isn't told.
      if (isRead && stored === null) void release();
    }
    markBootstrapped();
  }

  async function release() {
    const eventsBefore = eventsSeen;
    try {
      await releaseLocalUserData();
    } catch {
      // The records stay as the release left them; the next sign-in prepares them again.
      if (eventsSeen === eventsBefore) setSession(null);
    }
  }

  const { data } = backendClient().auth.onAuthStateChange((event, session) => {
    if (!isActive) return;
    if (event === 'INITIAL_SESSION' && !session) {
      // The client has none when it can't renew expired tokens: the stored session stays.
      if (stored === null && eventsSeen === 0) setSession(null);
      return;
    }
    // The client ends a refused login at once. The app closes it once the teacher has left a register.
    if (event === 'SIGNED_OUT' && isLoginRefused(useSessionStore.getState())) return;
    eventsSeen += 1;
    setSession(session);
    if (event === 'SIGNED_OUT') void release();
  });
  void readStored();

  return () => {
    isActive = false;
    data.subscription.unsubscribe();
  };
}
