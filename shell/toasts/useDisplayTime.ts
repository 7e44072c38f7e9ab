import { useEffect, useEffectEvent, useRef } from 'react';
import { systemClock } from '@/platform/clock';

/** Calls `onTimeUp` after `durationMs` of running. A pause stops the time, it doesn't restart it. */
export function useDisplayTime(durationMs: number, isRunning: boolean, onTimeUp: () => void): void {
  const remainingMs = useRef(durationMs);
  const finish = useEffectEvent(onTimeUp);

  useEffect(() => {
    if (!isRunning) return;
    const startedAt = systemClock.now();
    const cancel = systemClock.after(remainingMs.current, () => finish());
    return () => {
      cancel();
      remainingMs.current = Math.max(0, remainingMs.current - (systemClock.now() - startedAt));
    };
  }, [isRunning]);
}

/** How long a toast stays when nothing holds it. */
export function displayTimeOf(toast: { action?: unknown; description?: string }): number {
  if (toast.action) return 8000;
  return toast.description ? 6000 : 4000;
}
