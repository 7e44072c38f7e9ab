import { useEffect, useState } from 'react';
import { systemClock } from '@/platform/clock';

const TICK_MS = 500;

const STOPPED = { deadline: 0, remaining: 0 };

/** Counts whole seconds down to a moment, so that time in the background counts too. */
export function useCountdown() {
  const [{ deadline, remaining }, setCountdown] = useState(STOPPED);
  const isRunning = remaining > 0;

  useEffect(() => {
    if (!isRunning) return;
    return systemClock.every(TICK_MS, () => {
      const left = Math.ceil((deadline - systemClock.now()) / 1000);
      setCountdown({ deadline, remaining: Math.max(0, left) });
    });
  }, [isRunning, deadline]);

  return {
    remaining,
    start(seconds: number) {
      setCountdown({ deadline: systemClock.now() + seconds * 1000, remaining: seconds });
    },
    clear: () => setCountdown(STOPPED),
  };
}
