import type { SyncOutcome } from './syncOutcome';

/** How long a failed run waits before each new try, in milliseconds. */
export const SYNC_RETRY_DELAYS = [5_000, 15_000, 30_000, 60_000, 120_000] as const;

const LONGEST_SERVER_DELAY = 15 * 60 * 1000;

/** How long to wait before another try; none when it can't help, or enough have been made. */
export function retryDelay(outcome: SyncOutcome, triesMade: number): number | null {
  const delay = SYNC_RETRY_DELAYS[triesMade];
  if (outcome.status !== 'failed' || !outcome.retryable || delay === undefined) return null;
  return Math.max(delay, Math.min(outcome.retryAfterMs ?? 0, LONGEST_SERVER_DELAY));
}
