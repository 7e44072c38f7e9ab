import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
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

/**
 * True while something lies over the page, and for a moment after it has closed: it still takes the
 * second tap on what closed it, which would else press the page below.
 */
export function useCovering(isOpen: boolean): boolean {
  const [covers, setCovers] = useState(isOpen);
  if (isOpen && !covers) setCovers(true);
  useEffect(() => {
    if (!isOpen) return systemClock.after(DOUBLE_TAP_MS, () => setCovers(false));
    // While a field of the page has the cursor, lists before Android 11 take the next tap for one that
    // only closes the keyboard, even when that is closed.
    Keyboard.dismiss();
  }, [isOpen]);
  return isOpen || covers;
}
