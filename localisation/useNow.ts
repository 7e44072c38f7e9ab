import { useEffect, useState } from 'react';
import { appLifecycle } from '@/platform/appLifecycle';
import { systemClock } from '@/platform/clock';
import { useDevicePreferences } from './devicePreferencesStore';

const MINUTE_MS = 60_000;

/**
 * The current time, renewed on the next whole period (by default the whole minute), then once per
 * period, and whenever the teacher comes back to the app or changes its language: a text made from
 * the time is kept until the time changes, and would stay in the old language.
 */
export function useNow(periodMs = MINUTE_MS): Date {
  const [now, setNow] = useState(() => new Date(systemClock.now()));

  useEffect(() => {
    const renew = () => setNow(new Date(systemClock.now()));
    const stopWatchingApp = appLifecycle.subscribe((active) => {
      if (active) renew();
    });
    const stopWatchingLanguage = useDevicePreferences.subscribe(({ language }, before) => {
      if (language !== before.language) renew();
    });
    let cancelTimer = systemClock.after(periodMs - (systemClock.now() % periodMs), () => {
      renew();
      cancelTimer = systemClock.every(periodMs, renew);
    });
    return () => {
      stopWatchingApp();
      stopWatchingLanguage();
      cancelTimer();
    };
  }, [periodMs]);

  return now;
}
