import type { AuthError } from '@supabase/supabase-js';
import { backendClient } from '@/backend/client';
import { makeRecoveryClient } from '@/backend/session/recoveryClient';

/**
 * Opens a login of its own with the password, and ends it again. For a change of password the auth service
 * asks for the current one only where the project is set so, and never after a sign-up by PIN, however long
 * ago that was: whoever finds a phone open could lock its teacher out.
 */
export async function checkCurrentPassword(password: string): Promise<AuthError | null> {
  // The phone may not know yet that the account has moved to another address.
  const { data, error: unread } = await backendClient().auth.getUser();
  if (unread) return unread;
  const { auth } = makeRecoveryClient();
  const { error } = await auth.signInWithPassword({ email: data.user.email ?? '', password });
  if (!error) await auth.signOut({ scope: 'local' });
  return error;
}
