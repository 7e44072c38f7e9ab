import type { Clock } from '@/platform/clock';

const LONG_WAIT_MS = 10_000;

/** Lets pieces of work run one after another, in the order in which they came. */
export function makeTurns(clock: Clock) {
  let last: Promise<unknown> = Promise.resolve();

  /** In development, tells of work that waits long: somebody may wait for their own write block. */
  function watchWait() {
    if (typeof __DEV__ === 'undefined' || !__DEV__) return () => {};
    return clock.after(LONG_WAIT_MS, () => {
      console.warn(
        'A write block has kept other work waiting for 10 seconds. Does its work use the database instead of the block that it was given?',
      );
    });
  }

  return function takeTurn<Result>(work: () => Promise<Result>): Promise<Result> {
    const stopWatching = watchWait();
    const turn = last.then(() => {
      stopWatching();
      return work();
    });
    last = turn.catch(() => null);
    return turn;
  };
}
