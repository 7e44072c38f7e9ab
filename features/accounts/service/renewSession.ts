import type { User } from '@supabase/supabase-js';
import { backendClient } from '@/backend/client';
import { TIMEOUT, withTimeout } from '@/backend/withTimeout';

/**
 * Renews the session, which brings what the server knows of the account by now. The client would try
 * for half a minute to reach the server, and after that refuse every try for another one: so a call
 * that fails at once goes first.
 */
export async function renewSession(): Promise<User | null> {
  const client = backendClient();
  const call = client.from('profiles').select('id').limit(1).retry(false);
  const { error, status } = await withTimeout(call, TIMEOUT.request, 'Network request failed');
  const isUnanswered = status === 0 || status >= 500;
  if (error && isUnanswered) throw Object.assign(new Error(error.message), { status });

  const renewal = await client.auth.refreshSession();
  if (renewal.error) throw renewal.error;
  return renewal.data.user;
}
