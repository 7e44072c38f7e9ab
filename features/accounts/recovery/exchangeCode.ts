import { isAuthRetryableFetchError } from '@supabase/supabase-js';
import { backendClient } from '@/backend/client';
import { friendlyAuthError } from '../service/friendlyAuthError';

/** Signs in with the code of a mailed link. Gives why that failed, or none. */
export async function exchangeCode(code: string): Promise<string | null> {
  const { error } = await backendClient().auth.exchangeCodeForSession(code);
  if (!error) return null;
  if (isAuthRetryableFetchError(error)) return friendlyAuthError(error).message;
  return 'That link is no longer valid. It may have expired or already been used.';
}
