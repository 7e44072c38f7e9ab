import { useEffect, useState } from 'react';
import { appLifecycle } from '@/platform/appLifecycle';
import { systemClock } from '@/platform/clock';

const MINUTE_MS = 60_000;

/**
 * The current time, renewed on the next whole period (by default the whole minute), then once per
 * period, and whenever the teacher comes back to the app.
 */
export function useNow(periodMs = MINUTE_MS): Date {
  const [now, setNow] = useState(() => new Date(systemClock.now()));

  useEffect(() => {
    const renew = () => setNow(new Date(systemClock.now()));
    const unsubscribe = appLifecycle.subscribe((active) => {
      if (active) renew();
    });
    let cancelTimer = systemClock.after(periodMs - (systemClock.now() % periodMs), () => {
      renew();
      cancelTimer = systemClock.every(periodMs, renew);
    });
    return () => {
      unsubscribe();
      cancelTimer();
    };
  }, [periodMs]);

  return now;
}
