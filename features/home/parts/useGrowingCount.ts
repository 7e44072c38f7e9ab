import { startTransition, useEffect, useState } from 'react';

/** About as many rows as a screen holds. */
const STEP = 12;

/**
 * How many rows of a list to draw now. Where many are added, the first ones show at once, and the
 * others follow in turns, between which a tap is heard.
 */
export function useGrowingCount(wanted: number): number {
  const [most, setMost] = useState(STEP);
  useEffect(() => {
    if (most < wanted) startTransition(() => setMost(most + STEP));
    else if (wanted <= STEP) setMost(STEP);
  }, [most, wanted]);
  return Math.min(most, wanted);
}
