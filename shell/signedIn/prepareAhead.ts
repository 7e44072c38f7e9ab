import { useSessionStore } from '@/backend/session/sessionStore';
import { prepareAccount } from './prepareAccount';

let ahead: { userId: string; done: Promise<void> } | null = null;

/**
 * Opens the records of the account that the phone keeps signed in as soon as its session is read:
 * the database gets ready while the app is drawn for the first time.
 */
export function prepareStoredAccount(): () => void {
  let hasBegun = false;
  return useSessionStore.subscribe(({ session }) => {
    const isOnboarded = session?.user.user_metadata.elom_onboarded === true;
    const userId = isOnboarded ? session.user.id : null;
    // Signing out closes the records, also for the same teacher's return.
    if (ahead?.userId !== userId) ahead = null;
    if (userId === null || hasBegun) return;
    hasBegun = true;
    const isWanted = () => useSessionStore.getState().session?.user.id === userId;
    ahead = { userId, done: prepareAccount(userId, isWanted) };
    // Whoever takes it over hears of a failure.
    ahead.done.catch(() => undefined);
  });
}

/** Prepares the account, or takes over where that was begun ahead. */
export function takePreparation(userId: string, isWanted: () => boolean): Promise<void> {
  const begun = ahead?.userId === userId ? ahead.done : null;
  ahead = null;
  return begun ?? prepareAccount(userId, isWanted);
}
