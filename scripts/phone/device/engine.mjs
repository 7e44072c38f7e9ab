/* The JavaScript engine's surroundings: the clock, timers and the console. */
import { addFault } from './faults.mjs';

const { host } = globalThis;

const RealDate = Date;
class PhoneDate extends RealDate {
  constructor(...parts) {
    super(...(parts.length === 0 ? [RealDate.now() + host.aheadMs] : parts));
  }
  static now() {
    return RealDate.now() + host.aheadMs;
  }
}

// Numbers, as on the phone. No timer of the app keeps Node from ending.
const setTimeout = (run, ms, ...given) => Number(host.setTimeout(run, ms, ...given).unref());
const setInterval = (run, ms, ...given) => Number(host.setInterval(run, ms, ...given).unref());
const clearTimeout = (timer) => host.clearTimeout(timer);

const FRAME_MS = 16;
const now = () => PhoneDate.now();

// The app may put a Promise of its own in place of the engine's.
const resolved = Promise.resolve();
const then = resolved.then.bind(resolved);

const ignore = () => {};
const console = { assert: ignore, debug: ignore, info: ignore, log: ignore, warn: ignore };
console.error = (...words) => addFault(words.join(' '));

export const engine = {
  Date: PhoneDate,
  console,
  performance: { now, mark: ignore, measure: ignore },
  setTimeout,
  clearTimeout,
  setInterval,
  clearInterval: clearTimeout,
  setImmediate: (run, ...given) => setTimeout(run, 0, ...given),
  clearImmediate: clearTimeout,
  requestAnimationFrame: (draw) => setTimeout(() => draw(now()), FRAME_MS),
  cancelAnimationFrame: clearTimeout,
  queueMicrotask: (run) => void then(run),
  HermesInternal: { hasPromise: () => true },
  // Reanimated then animates in JavaScript.
  process: { env: { JEST_WORKER_ID: '1' } },
  _REANIMATED_IS_REDUCED_MOTION: host.observer.measures,
};
