import { useEffect, useRef } from 'react';
import { StyleSheet, Text, type TextProps } from 'react-native';
import Animated, {
  Easing,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';
import { FittingText } from '@/platform/views/fittingText';
import { color } from '@/presentation/tokens/colours';
import { duration } from '@/presentation/tokens/motion';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { useRestrainedType } from '@/presentation/useRestrainedType';

const ENTRANCE = {
  duration: duration.base,
  easing: Easing.out(Easing.cubic),
  reduceMotion: ReduceMotion.Never,
};

/** Between its buttons, a line of a small phone has room for this much; the page says it large. */
const BAR_GROWTH = 1.2;

/** Grown any further, long Filipino words break apart there. */
const MOST_GROWTH = 1.7;

/** The title in a header's bar. One that changes comes in from below. */
export function BarTitle({ title, lines }: { title: string; lines: number }) {
  const { paint } = usePresentation();
  const entrance = useSharedValue(1);
  const reduceMotion = useReduceMotion();
  const shown = useRef(title);
  const restrained = useRestrainedType(TITLE, MOST_GROWTH);

  useEffect(() => {
    const isNew = title !== shown.current;
    shown.current = title;
    if (reduceMotion) entrance.set(1);
    else if (isNew) {
      entrance.set(0);
      entrance.set(withTiming(1, ENTRANCE));
    }
  }, [title, reduceMotion, entrance]);

  const motion = useAnimatedStyle(() => ({
    opacity: entrance.get(),
    transform: [{ translateY: (1 - entrance.get()) * space[1] }],
  }));

  return (
    <Animated.View style={[styles.frame, motion]}>
      <BarLine
        role="heading"
        lines={lines}
        leastScale={0.7}
        style={[paint(styles.title), lines > 1 && restrained]}
      >
        {title}
      </BarLine>
    </Animated.View>
  );
}

type BarLineProps = TextProps & { lines: number; leastScale: number };

/** A text that shrinks to its room when it has a single line, and otherwise goes on below. */
export function BarLine({ lines, leastScale, ...text }: BarLineProps) {
  return lines === 1 ? (
    <FittingText {...text} leastScale={leastScale} maxFontSizeMultiplier={BAR_GROWTH} />
  ) : (
    <Text {...text} numberOfLines={lines} />
  );
}

const TITLE = typeface('displaySemibold', 'lg', 'display');

const styles = StyleSheet.create({
  frame: { maxWidth: '100%' },
  title: {
    ...TITLE,
    textAlign: 'center',
    color: color.textPrimary,
  },
});
