import { useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { pressTime } from '@/platform/pressTime';
import { DOUBLE_TAP_MS } from './useSeen';

/** How far from the first tap the second may come down, in points. */
const SPOT = 24;

/**
 * For controls that move when one of them is pressed: tells whether a press is the second tap of a
 * hurried hand, which was meant for what the first one has moved away. Another control has to come to
 * rest beneath the finger, after `movesMs`, and be seen there. Keys press at no place.
 */
export function useSecondTap(movesMs = 0) {
  const last = useRef({ x: 0, y: 0, time: Number.NEGATIVE_INFINITY });

  return function isSecondTap(event: GestureResponderEvent | undefined): boolean {
    const time = pressTime(event);
    if (!event || time === undefined) return false;
    const { pageX: x, pageY: y } = event.nativeEvent;
    const { current: first } = last;
    const isSameSpot = Math.hypot(x - first.x, y - first.y) < SPOT;
    if (isSameSpot && time - first.time < movesMs + DOUBLE_TAP_MS) return true;
    last.current = { x, y, time };
    return false;
  };
}
