import { isAuthApiError } from '@supabase/supabase-js';
import { backendClient } from '../client';
import { unlessUnanswered } from '../renewals';

/**
 * Renews the login's tokens now, for a server that takes them for expired: the client goes by the
 * phone's clock, which may be behind. Only a refusal ends a login; whatever else comes may pass.
 */
export async function renewLogin(): Promise<'renewed' | 'refused' | 'unanswered'> {
  const renewal = await unlessUnanswered(backendClient().auth.refreshSession());
  if (renewal && !renewal.error) return 'renewed';
  const isRefused = isAuthApiError(renewal?.error) && [400, 403].includes(renewal.error.status);
  return isRefused ? 'refused' : 'unanswered';
}
