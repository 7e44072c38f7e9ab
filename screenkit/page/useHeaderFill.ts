import { useRef } from 'react';
import { Easing, ReduceMotion, useSharedValue, withTiming } from 'react-native-reanimated';
import { duration } from '@/presentation/tokens/motion';
import { space } from '@/presentation/tokens/sizes';

/** A fade is no movement: it runs with reduced motion too. */
const FADE = {
  duration: duration.base,
  easing: Easing.out(Easing.quad),
  reduceMotion: ReduceMotion.Never,
};

/** Fills the header as soon as content has scrolled under it. */
export function useHeaderFill(hasHeader: boolean) {
  const fill = useSharedValue(0);
  const filled = useRef(false);

  function onScroll(offset: number) {
    const isUnder = offset > space[1];
    if (!hasHeader || isUnder === filled.current) return;
    filled.current = isUnder;
    fill.set(withTiming(isUnder ? 1 : 0, FADE));
  }
  return { fill, onScroll };
}
