import { useEffect, useEffectEvent } from 'react';
import { appLifecycle } from '@/platform/appLifecycle';

/** Reads now and whenever the teacher comes back to the app, perhaps from the phone's settings. */
export function useReadOnReturn(read: () => void, isShown = true): void {
  const readNow = useEffectEvent(read);
  useEffect(() => {
    if (!isShown) return;
    readNow();
    return appLifecycle.subscribe((isActive) => {
      if (isActive) readNow();
    });
  }, [isShown]);
}
