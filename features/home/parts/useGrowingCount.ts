import { startTransition, useEffect, useState } from 'react';

/** About as many rows as a screen holds. */
const FIRST = 6;
const STEP = 12;

/**
 * How many rows of a list to draw now. Where many are added, the first ones show at once, and the
 * others follow in turns, between which a tap is heard.
 */
export function useGrowingCount(wanted: number): number {
  const [most, setMost] = useState(FIRST);
  useEffect(() => {
    if (most < wanted) startTransition(() => setMost(most + STEP));
    else if (wanted <= FIRST) setMost(FIRST);
  }, [most, wanted]);
  return Math.min(most, wanted);
}
