import { isAuthRetryableFetchError, type Session } from '@supabase/supabase-js';
import { backendClient } from '../client';
import { unlessUnanswered } from '../renewals';

type SessionReading =
  | { status: 'signed-in'; session: Session }
  | { status: 'signed-out' }
  /** The tokens have expired, and the server that renews them can't be reached. */
  | { status: 'unreachable' };

async function askClient(): Promise<SessionReading> {
  const { data, error } = await backendClient().auth.getSession();
  if (data.session?.user) return { status: 'signed-in', session: data.session };
  return { status: isAuthRetryableFetchError(error) ? 'unreachable' : 'signed-out' };
}

/** Who the client acts for. Without expired tokens this asks no server. */
export async function readSession(): Promise<SessionReading> {
  return (await unlessUnanswered(askClient())) ?? { status: 'unreachable' };
}
