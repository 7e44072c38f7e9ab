import { releaseLocalUserData } from '@/backend/accounts/accounts';
import { backendClient, sessionStorageKey } from '@/backend/client';
import { useSessionStore } from '@/backend/session/sessionStore';
import { secureStoreAdapter } from '@/backend/storage/secureStoreAdapter';
import { TIMEOUT, withTimeout } from '@/backend/withTimeout';

/**
 * Signs out where no session may stay behind. The client keeps it when the server can't be reached
 * or fails; then it is taken off the phone here, and the server's half of it expires.
 */
export async function endSessionHere(): Promise<void> {
  const signOut = backendClient().auth.signOut();
  const hasEnded = await withTimeout(signOut, TIMEOUT.request, 'Signing out timed out.').then(
    ({ error }) => error === null,
    () => false,
  );
  if (hasEnded) return;
  await secureStoreAdapter.removeItem(sessionStorageKey());
  useSessionStore.getState().setSession(null);
  await releaseLocalUserData();
}
