import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  type DerivedValue,
  interpolateColor,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useFontScale } from '@/platform/fontScale';
import { useReduceMotion } from '@/platform/reduceMotion';
import { TextRuler } from '@/platform/views/textRuler';
import { useThemeColors } from '@/presentation/appearance';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { AT_ONCE, COUNT_PRESENCE, FILTER_FADE } from './filterMotion';

type FilterCountProps = {
  /** The number; without one the badge makes way. */
  count: number | undefined;
  /** How far the badge shows, from 0 to 1. */
  presence: DerivedValue<number>;
  /** How far the chip is chosen, from 0 to 1. */
  selection: DerivedValue<number>;
};

/** The least height and width of the badge. */
export const BADGE = space[6] + space[1];
const GAP = space[2];

/** The number at the end of a chip. Its place opens and closes, and each number fades to the next. */
export function FilterCount({ count, presence, selection }: FilterCountProps) {
  const { surfaceSunken, surfaceCard, textPrimary } = useThemeColors();
  const prefersStill = useReduceMotion();
  const { shown, previous, mix } = useFadingNumber(count);
  const [numberWidth, setNumberWidth] = useState(0);
  const width = Math.max(BADGE, Math.ceil(numberWidth) + 2 * space[1.5]);
  const height = Math.max(BADGE, NUMBER.lineHeight * useFontScale());

  const slotWidth = useDerivedValue(() =>
    withTiming(count === undefined ? 0 : width + GAP, prefersStill ? AT_ONCE : COUNT_PRESENCE),
  );
  const slot = useAnimatedStyle(() => ({ width: slotWidth.get() }));
  const badge = useAnimatedStyle(() => ({
    opacity: presence.get(),
    transform: [{ scale: 0.94 + 0.06 * presence.get() }],
    backgroundColor: interpolateColor(selection.get(), [0, 1], [surfaceSunken, surfaceCard]),
  }));
  const leaving = useAnimatedStyle(() => ({ opacity: 1 - mix.get() }));
  const coming = useAnimatedStyle(() => ({ opacity: mix.get() }));
  const number = [NUMBER, styles.number, { color: textPrimary }];

  return (
    <Animated.View aria-hidden style={[styles.slot, { height }, slot]}>
      {shown !== undefined && (
        <>
          <TextRuler style={NUMBER} onMeasure={(size) => setNumberWidth(size.width)}>
            {String(shown)}
          </TextRuler>
          <Animated.View style={[styles.badge, { width, height, borderRadius: height / 2 }, badge]}>
            {previous !== shown && (
              <View style={styles.numbers}>
                <Animated.Text numberOfLines={1} style={[number, leaving]}>
                  {previous}
                </Animated.Text>
              </View>
            )}
            <View style={styles.numbers}>
              <Animated.Text numberOfLines={1} style={[number, coming]}>
                {shown}
              </Animated.Text>
            </View>
          </Animated.View>
        </>
      )}
    </Animated.View>
  );
}

/** A count that goes leaves its last number behind, to be seen on the way out. */
function useFadingNumber(count: number | undefined) {
  const prefersStill = useReduceMotion();
  const [{ shown, previous }, setNumbers] = useState({ shown: count, previous: count });
  const mix = useSharedValue(1);
  if (count !== undefined && count !== shown) {
    setNumbers({ shown: count, previous: shown ?? count });
  }

  useLayoutEffect(() => {
    if (shown === previous) return;
    mix.set(0);
    mix.set(withTiming(1, prefersStill ? AT_ONCE : FILTER_FADE));
  }, [shown, previous, mix, prefersStill]);

  return { shown, previous, mix };
}

const NUMBER = {
  ...typeface('sansSemibold', 'sm', 'snug'),
  fontVariant: ['tabular-nums' as const],
};

const styles = StyleSheet.create({
  slot: { flexShrink: 0, overflow: 'hidden', pointerEvents: 'none' },
  badge: { position: 'absolute', left: GAP, top: 0 },
  numbers: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  number: { textAlign: 'center' },
});
