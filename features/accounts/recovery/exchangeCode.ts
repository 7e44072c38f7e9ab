import {
  type AuthError,
  AuthUnknownError,
  isAuthRetryableFetchError,
  type SupabaseClient,
} from '@supabase/supabase-js';
import { codeVerifierKey } from '@/backend/client';
import { readVerifiers } from '@/backend/session/codeVerifiers';
import { noteUsedLink } from '@/backend/session/usedLinks';
import { secureStoreAdapter } from '@/backend/storage/secureStoreAdapter';
import { friendlyAuthError } from '../service/friendlyAuthError';

export const LINK_USED = 'That link is no longer valid. It may have expired or already been used.';

export type Exchange =
  | { status: 'exchanged' }
  /** The same code may be exchanged once more. */
  | { status: 'unanswered'; reason: string }
  | { status: 'refused'; reason: string };

/** A page that is no answer of the service, such as that of a Wi-Fi's login, decides nothing. */
const mayPass = (error: AuthError) =>
  isAuthRetryableFetchError(error) ||
  error instanceof AuthUnknownError ||
  error.status === 408 ||
  error.status === 429;

/** The code goes with one of the last requests for a link. */
async function tryVerifiers(auth: SupabaseClient['auth'], code: string): Promise<AuthError | null> {
  let untried = await readVerifiers();
  for (;;) {
    const [verifier, ...older] = untried;
    if (verifier) await secureStoreAdapter.setItem(codeVerifierKey(), verifier);
    const { error } = await auth.exchangeCodeForSession(code);
    if (error?.code !== 'bad_code_verifier' || older.length === 0) return error;
    untried = older;
  }
}

/** Signs the client in with the code of a mailed link. */
export async function exchangeCode(
  { auth }: Pick<SupabaseClient, 'auth'>,
  code: string,
): Promise<Exchange> {
  const error = await tryVerifiers(auth, code);
  if (error && mayPass(error)) {
    return { status: 'unanswered', reason: friendlyAuthError(error).message };
  }
  // Unnoted, it is refused when the phone brings it again.
  await noteUsedLink(code).catch(() => undefined);
  return error ? { status: 'refused', reason: LINK_USED } : { status: 'exchanged' };
}
