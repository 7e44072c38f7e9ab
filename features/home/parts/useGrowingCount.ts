import { startTransition, useEffect, useState } from 'react';
import { systemClock } from '@/platform/clock';

/** About as many rows as a screen holds. */
const FIRST = 6;
const STEP = 12;
/** Until then the phone shows the rows that are there, before it works on others. */
const SEEN_MS = 32;

/**
 * How many rows of a list to draw now. Where many are added, the first ones show at once, and the
 * others follow in turns, between which a tap is heard.
 */
export function useGrowingCount(wanted: number): number {
  const [most, setMost] = useState(FIRST);
  useEffect(() => {
    if (most < wanted) {
      return systemClock.after(SEEN_MS, () => startTransition(() => setMost(most + STEP)));
    }
    if (wanted <= FIRST) setMost(FIRST);
  }, [most, wanted]);
  return Math.min(most, wanted);
}
