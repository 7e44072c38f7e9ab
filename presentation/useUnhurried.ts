import { useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { pressTime } from '@/platform/pressTime';
import { DOUBLE_TAP_MS } from './useSeen';

/**
 * Makes press handlers that leave out a press within `leastMs` of the last one: the second tap of a
 * hurried hand was meant for what the first has just taken away. The presses' own times count, since
 * drawing may hold them up.
 */
export function useUnhurried(leastMs = DOUBLE_TAP_MS) {
  const last = useRef(Number.NEGATIVE_INFINITY);
  return (act: () => void) => (event?: GestureResponderEvent) => {
    const time = pressTime(event);
    if (time !== undefined) {
      if (time - last.current < leastMs) return;
      last.current = time;
    }
    act();
  };
}
