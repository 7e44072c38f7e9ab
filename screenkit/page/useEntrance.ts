import { useEffect } from 'react';
import {
  type EasingFunction,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';

type Entrance = { durationMs: number; delayMs?: number; easing: EasingFunction };

/** Runs from 0 to 1 once, as its component appears. With reduced motion it stands at 1 at once. */
export function useEntrance({ durationMs, delayMs = 0, easing }: Entrance) {
  const reduceMotion = useReduceMotion();
  const progress = useSharedValue(reduceMotion ? 1 : 0);
  useEffect(() => {
    progress.set(withDelay(delayMs, withTiming(1, { duration: durationMs, easing })));
  }, [progress, durationMs, delayMs, easing]);
  return progress;
}
