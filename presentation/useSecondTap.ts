import { useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { systemClock } from '@/platform/clock';
import { DOUBLE_TAP_MS } from './useSeen';

/** How far from the first tap the second may come down, in points. */
const SPOT = 24;

/**
 * For controls that move when one of them is pressed: tells whether a press is the second tap of a
 * hurried hand, which was meant for what the first one has moved away. Keys press at no place.
 */
export function useSecondTap() {
  const last = useRef({ x: 0, y: 0, at: 0 });

  return function isSecondTap(event: GestureResponderEvent | undefined): boolean {
    const { pageX: x = 0, pageY: y = 0 } = event?.nativeEvent ?? {};
    if (x === 0 && y === 0) return false;
    const { current: first } = last;
    const at = systemClock.now();
    last.current = { x, y, at };
    return at - first.at < DOUBLE_TAP_MS && Math.hypot(x - first.x, y - first.y) < SPOT;
  };
}
