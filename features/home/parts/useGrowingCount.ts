import { startTransition, useEffect, useState } from 'react';
import { systemClock } from '@/platform/clock';

const STEP = 12;
/** How long the phone shows the rows that are there before it works on others. */
const SEEN_MS = 32;

/**
 * How many rows of a list to draw now. Where many are added, the first ones show at once, and the
 * others follow in turns, between which a tap is heard.
 */
export function useGrowingCount(wanted: number, first: number): number {
  const [most, setMost] = useState(first);
  useEffect(() => {
    if (most < wanted) {
      return systemClock.after(SEEN_MS, () => startTransition(() => setMost(most + STEP)));
    }
    if (wanted <= first) setMost(first);
  }, [most, wanted, first]);
  return Math.min(most, wanted);
}
