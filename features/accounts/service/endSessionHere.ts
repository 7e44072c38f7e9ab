import { releaseLocalUserData } from '@/backend/accounts/accounts';
import { dropAuthCalls } from '@/backend/authCalls';
import { backendClient, sessionStorageKey } from '@/backend/client';
import { useSessionStore } from '@/backend/session/sessionStore';
import { secureStoreAdapter } from '@/backend/storage/secureStoreAdapter';
import { TIMEOUT, withTimeout } from '@/backend/withTimeout';

/** Why nothing can be sent from a phone whose login was ended elsewhere. */
export const LOGIN_ENDED =
  'Your session ended, so ELOM cannot send your changes. Sign in with the same account to continue.';

/**
 * Signs out where no session may stay behind. The client keeps it when the server can't be reached
 * or fails; then it is taken off the phone here, and the server's half of it expires. The teacher's
 * other phones stay signed in, unless the scope says "global".
 */
export async function endSessionHere(scope: 'local' | 'global' = 'local'): Promise<void> {
  dropAuthCalls();
  const signOut = backendClient().auth.signOut({ scope });
  const hasEnded = await withTimeout(signOut, TIMEOUT.request, 'Signing out timed out.').then(
    ({ error }) => error === null,
    () => false,
  );
  if (hasEnded) return;
  await forgetSession();
}

/** Takes the session off this phone and closes its records, without a word to the server. */
export async function forgetSession(): Promise<void> {
  await secureStoreAdapter.removeItem(sessionStorageKey());
  useSessionStore.getState().setSession(null);
  await releaseLocalUserData();
}
