import { armSignOutErase, disarmSignOutErase } from '@/backend/accounts/accounts';
import { dropAuthCalls } from '@/backend/authCalls';
import { backendClient } from '@/backend/client';
import { TIMEOUT, withTimeout } from '@/backend/withTimeout';
import { signOutFromGoogle } from '@/features/accounts/google/googleSignIn';

async function endSession(scope: 'global' | 'local'): Promise<boolean> {
  dropAuthCalls();
  try {
    const signOut = backendClient().auth.signOut({ scope });
    const { error } = await withTimeout(signOut, TIMEOUT.request, 'Signing out timed out.');
    return error === null;
  } catch {
    return false;
  }
}

/**
 * Signs out on every phone, or else on this one, and has this phone erase the account's records.
 * When neither is answered in time nothing is erased, not even if an answer still comes: by then the
 * teacher may have gone on recording.
 */
export async function signOutAndErase(): Promise<void> {
  armSignOutErase();
  if (!(await endSession('global')) && !(await endSession('local'))) {
    disarmSignOutErase();
    throw new Error('Could not complete sign-out. Unsent work is still saved. Please try again.');
  }
  // The teacher has left ELOM already.
  await withTimeout(signOutFromGoogle(), TIMEOUT.request, '').catch(() => undefined);
}
