import { type Clock, systemClock } from '@/platform/clock';
import { TIMEOUT, withTimeout } from './withTimeout';

const listeners = new Set<() => void>();

/**
 * Calls the listener when the server that renews expired tokens can't be reached. The client goes on
 * trying for half a minute before it says so itself.
 */
export function onUnansweredRenewal(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** The result of a call that may renew tokens; null as soon as the server that renews them can't be reached. */
export async function unlessUnanswered<Result>(call: Promise<Result>): Promise<Result | null> {
  let stopListening = () => {};
  const unanswered = new Promise<null>((resolve) => {
    stopListening = onUnansweredRenewal(() => resolve(null));
  });
  try {
    return await Promise.race([call, unanswered]);
  } finally {
    stopListening();
  }
}

/**
 * Gives up on a renewal after the time of a request. Android itself would wait for ever, and all that
 * needs the login would wait with it.
 */
export function noticeUnansweredRenewals(
  call: typeof fetch,
  clock: Clock = systemClock,
): typeof fetch {
  return async (input, init) => {
    if (!String(input).includes('grant_type=refresh_token')) return call(input, init);
    const cancelled = new AbortController();
    const answer = call(input, { ...init, signal: cancelled.signal });
    try {
      return await withTimeout(
        answer,
        TIMEOUT.request,
        'The login was not renewed in time.',
        clock,
      );
    } catch (error) {
      cancelled.abort();
      for (const listener of listeners) listener();
      throw error;
    }
  };
}
