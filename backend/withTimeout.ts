import { type Clock, systemClock } from '@/platform/clock';

/** Time limits in milliseconds. */
export const TIMEOUT = {
  /** One call to the backend, or one step of a preparation. */
  request: 20_000,
  /** The usual limit of a loading modal. */
  sync: 45_000,
} as const;

export class TimeoutError extends Error {
  override readonly name = 'TimeoutError';
}

/** Waits for an operation that has started, which a time-out doesn't cancel. */
export async function withTimeout<Result>(
  operation: PromiseLike<Result>,
  limitMs: number,
  message: string,
  clock: Clock = systemClock,
): Promise<Result> {
  let cancelTimer = () => {};
  const timeout = new Promise<never>((_, reject) => {
    cancelTimer = clock.after(limitMs, () => reject(new TimeoutError(message)));
  });
  try {
    return await Promise.race([operation, timeout]);
  } finally {
    cancelTimer();
  }
}
