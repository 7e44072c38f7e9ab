import { useEffect } from 'react';
import {
  type EasingFunction,
  ReduceMotion,
  type SharedValue,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';

type Loop = {
  duration: number;
  easing: EasingFunction;
  /** Runs back to 0 the way it came, rather than at once. */
  reverse: boolean;
};

/** Runs from 0 to 1 again and again. It shows that work goes on, so reduced motion keeps it. */
export function useLoop({ duration, easing, reverse }: Loop): SharedValue<number> {
  const progress = useSharedValue(0);
  useEffect(() => {
    const leg = withTiming(1, { duration, easing, reduceMotion: ReduceMotion.Never });
    progress.set(withRepeat(leg, -1, reverse, undefined, ReduceMotion.Never));
  }, [progress, duration, easing, reverse]);
  return progress;
}
