import { useEffect, useState } from 'react';
import { systemClock } from '@/platform/clock';

/** The second tap of a hurried hand comes within this time. */
export const DOUBLE_TAP_MS = 300;

/**
 * False while something new has just come under the teacher's finger: what is tapped then was meant
 * for what stood there before.
 */
export function useSeen(shown: unknown): boolean {
  const [seen, setSeen] = useState<unknown>(null);
  useEffect(() => systemClock.after(DOUBLE_TAP_MS, () => setSeen(shown)), [shown]);
  return seen === shown;
}
