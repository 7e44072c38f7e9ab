import { useEffect, useRef } from 'react';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';
import { Icon } from './Icon';
import { duration } from './tokens/motion';
import type { IconSize } from './tokens/sizes';

type StarIconProps = {
  selected: boolean;
  /** The colour to draw, as the scheme has it. */
  color: string;
  size?: IconSize;
  strokeWidth?: number;
};

const EASING = Easing.bezier(0.23, 1, 0.32, 1);

/** The star of a toggle: it pulses each time it is filled or emptied. */
export function StarIcon({ selected, color, size = 'md', strokeWidth }: StarIconProps) {
  const pulse = useSharedValue(0);
  const reduceMotion = useReduceMotion();
  const wasSelected = useRef(selected);

  useEffect(() => {
    const changed = selected !== wasSelected.current;
    wasSelected.current = selected;
    if (!changed || reduceMotion) return;
    pulse.set(
      withSequence(
        withTiming(1, { duration: duration.instant, easing: EASING }),
        withTiming(0, { duration: duration.fast, easing: EASING }),
      ),
    );
    return () => {
      cancelAnimation(pulse);
      pulse.set(0);
    };
  }, [selected, reduceMotion, pulse]);

  const motion = useAnimatedStyle(() => ({
    transform: selected
      ? [{ scale: 1 + pulse.get() * 0.1 }, { rotate: `${pulse.get() * -8}deg` }]
      : [{ scale: 1 - pulse.get() * 0.06 }],
  }));

  return (
    <Animated.View style={[{ pointerEvents: 'none' }, motion]}>
      <Icon
        name="star"
        filled={selected}
        color={color}
        preserveColors
        size={size}
        strokeWidth={strokeWidth}
      />
    </Animated.View>
  );
}
