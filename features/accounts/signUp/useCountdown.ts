import { useEffect, useState } from 'react';
import { systemClock } from '@/platform/clock';

const TICK_MS = 500;

const STOPPED = { deadline: 0, remaining: 0 };

/** Counts whole seconds down to a moment, so that time in the background counts too. */
export function useCountdown(seconds: number) {
  const [{ deadline, remaining }, setCountdown] = useState(STOPPED);
  const isRunning = remaining > 0;

  useEffect(() => {
    if (!isRunning) return;
    return systemClock.every(TICK_MS, () => {
      const left = Math.ceil((deadline - systemClock.now()) / 1000);
      setCountdown({ deadline, remaining: Math.max(0, left) });
    });
  }, [isRunning, deadline]);

  function startFrom(from: number) {
    const whole = Math.max(0, Math.ceil(from));
    setCountdown({ deadline: systemClock.now() + whole * 1000, remaining: whole });
  }

  return {
    remaining,
    isRunning,
    start: () => startFrom(seconds),
    startFrom,
    clear: () => setCountdown(STOPPED),
  };
}
