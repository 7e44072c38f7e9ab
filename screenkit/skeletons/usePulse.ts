import { useEffect, useSyncExternalStore } from 'react';
import {
  cancelAnimation,
  Easing,
  type SharedValue,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { appLifecycle } from '@/platform/appLifecycle';
import { useReduceMotion } from '@/platform/reduceMotion';
import { useScreenFocus } from '@/platform/screenFocus';
import { duration } from '@/presentation/tokens/motion';

const HALF_PULSE = { duration: 3 * duration.slower, easing: Easing.inOut(Easing.sin) };

/**
 * Goes from 1 down to 0 and back for as long as it is wanted and can be seen. It rests at 1, and
 * for a teacher who wants less motion it stays there.
 */
export function usePulse(wanted: boolean): SharedValue<number> {
  const phase = useSharedValue(1);
  const prefersStill = useReduceMotion();
  const focus = useScreenFocus();
  const isFocused = useSyncExternalStore(focus.subscribe, focus.isFocused);
  const isActive = useSyncExternalStore(appLifecycle.subscribe, appLifecycle.isActive);
  const runs = wanted && isFocused && isActive && !prefersStill;

  useEffect(() => {
    if (!runs) return;
    phase.set(withRepeat(withTiming(0, HALF_PULSE), -1, true));
    return () => {
      cancelAnimation(phase);
      phase.set(1);
    };
  }, [runs, phase]);

  return phase;
}
