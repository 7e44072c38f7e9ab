import { type Clock, systemClock } from '@/platform/clock';
import { TIMEOUT, withTimeout } from './withTimeout';

const underway = new Set<AbortController>();

/** Renewals have a limit of their own, and the client drops those that a sign-out overtakes. */
const hasLimit = (address: string) =>
  address.includes('/auth/v1/') && !address.includes('grant_type=refresh_token');

/**
 * Ends calls of the auth service that get no answer. One that came hours later would still act: the
 * client stores the session of a change once more, and a sign-out ends whatever session there is.
 */
export function limitAuthCalls(call: typeof fetch, clock: Clock = systemClock): typeof fetch {
  return async (input, init) => {
    if (!hasLimit(String(input))) return call(input, init);
    const cancelled = new AbortController();
    underway.add(cancelled);
    try {
      const answer = call(input, { ...init, signal: cancelled.signal });
      return await withTimeout(answer, TIMEOUT.request, 'Network request failed', clock);
    } catch (error) {
      cancelled.abort();
      throw error;
    } finally {
      underway.delete(cancelled);
    }
  };
}

/** Drops the calls under way before a sign-out: an answer would bring the session back. */
export function dropAuthCalls(): void {
  for (const cancelled of underway) cancelled.abort();
}
