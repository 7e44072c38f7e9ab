type Cancel = () => void;

/** Time and timers, handed to the services that wait, so that tests can run them ahead. */
export type Clock = {
  /** The present time in epoch milliseconds. */
  now: () => number;
  after: (delayMs: number, run: () => void) => Cancel;
  every: (intervalMs: number, run: () => void) => Cancel;
  nextFrame: (run: () => void) => Cancel;
};

export const systemClock: Clock = {
  now: () => Date.now(),
  after: (delayMs, run) => {
    const timer = setTimeout(run, delayMs);
    return () => clearTimeout(timer);
  },
  every: (intervalMs, run) => {
    const timer = setInterval(run, intervalMs);
    // In Node, where tests run, it would keep the process from ending.
    if (typeof timer === 'object') timer.unref();
    return () => clearInterval(timer);
  },
  nextFrame: (run) => {
    const frame = requestAnimationFrame(run);
    return () => cancelAnimationFrame(frame);
  },
};

/** Runs what would hold back the next frame, once that frame has been drawn. */
export function afterNextFrame(run: () => void): Cancel {
  let cancel = systemClock.nextFrame(() => {
    cancel = systemClock.after(0, run);
  });
  return () => cancel();
}
