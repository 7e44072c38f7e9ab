import type { Clock } from './clock';

type Timer = { dueMs: number; order: number; everyMs: number | null; run: () => void };

const FRAME_MS = 16;

/** Lets what promises have ready run before the next timer fires. */
const settle = () => new Promise<void>((resolve) => setImmediate(resolve));

/** A clock for tests: time stands still until `advance` moves it, firing each timer in its turn. */
export function makeFakeClock(startMs = 0) {
  let nowMs = startMs;
  let behindMs = 0;
  let order = 0;
  const timers = new Set<Timer>();

  function add(delayMs: number, everyMs: number | null, run: () => void) {
    const timer = { dueMs: nowMs + Math.max(0, delayMs), order: order++, everyMs, run };
    timers.add(timer);
    return () => {
      timers.delete(timer);
    };
  }

  function nextDue(untilMs: number): Timer | undefined {
    return [...timers]
      .filter((timer) => timer.dueMs <= untilMs)
      .sort((a, b) => a.dueMs - b.dueMs || a.order - b.order)[0];
  }

  const clock: Clock = {
    now: () => nowMs - behindMs,
    after: (delayMs, run) => add(delayMs, null, run),
    every: (intervalMs, run) => add(intervalMs, intervalMs, run),
    nextFrame: (run) => add(FRAME_MS, null, run),
  };

  return {
    ...clock,
    /** The number of timers still waiting. */
    waiting: () => timers.size,
    /** Shows an earlier time from now on, as a clock that was ahead and is put right. Timers go on. */
    putBack(byMs: number) {
      behindMs += byMs;
    },
    async advance(byMs: number) {
      const untilMs = nowMs + byMs;
      await settle();
      for (let timer = nextDue(untilMs); timer; timer = nextDue(untilMs)) {
        nowMs = Math.max(nowMs, timer.dueMs);
        if (timer.everyMs === null) timers.delete(timer);
        else timer.dueMs += Math.max(1, timer.everyMs);
        timer.run();
        await settle();
      }
      nowMs = untilMs;
    },
  };
}
