import type { AuthError } from '@supabase/supabase-js';
import { makeRecoveryClient } from '@/backend/session/recoveryClient';
import { useSessionStore } from '@/backend/session/sessionStore';

/**
 * Opens a login of its own with the password, and ends it again. For a change of password the auth service
 * asks for the current one only where the project is set so, and never after a sign-up by PIN, however long
 * ago that was: whoever finds a phone open could lock its teacher out.
 */
export async function checkCurrentPassword(password: string): Promise<AuthError | null> {
  const email = useSessionStore.getState().session?.user.email;
  if (!email) return null;
  const { auth } = makeRecoveryClient();
  const { error } = await auth.signInWithPassword({ email, password });
  if (!error) await auth.signOut({ scope: 'local' });
  return error;
}
