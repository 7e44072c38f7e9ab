import { armSignOutErase, disarmSignOutErase } from '@/backend/accounts/accounts';
import { dropAuthCalls } from '@/backend/authCalls';
import { backendClient } from '@/backend/client';
import { TIMEOUT, withTimeout } from '@/backend/withTimeout';
import { signOutFromGoogle } from '@/features/accounts/google/googleSignIn';

/**
 * Signs out on this phone alone, and has it erase the account's records. Without an answer in time
 * nothing is erased, not even if one still comes: by then the teacher may have gone on recording.
 */
export async function signOutAndErase(): Promise<void> {
  armSignOutErase();
  dropAuthCalls();
  try {
    const signOut = backendClient().auth.signOut({ scope: 'local' });
    const { error } = await withTimeout(signOut, TIMEOUT.request, 'Signing out timed out.');
    if (error) throw error;
  } catch {
    disarmSignOutErase();
    throw new Error('Could not complete sign-out. Unsent work is still saved. Please try again.');
  }
  // The teacher has left ELOM already.
  await withTimeout(signOutFromGoogle(), TIMEOUT.request, '').catch(() => undefined);
}
