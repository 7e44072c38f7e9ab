/*
 * Moves and fades one chip over a page of days. `cell` says where it lies and `strength` how
 * visible it is; both are shared values, so a press changes them without drawing the page again.
 */
import {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';
import { useAppAppearance } from '@/presentation/appearance';
import { feedbackColor } from '@/presentation/colourSchemes';
import { duration } from '@/presentation/tokens/motion';
import { CHIP_HEIGHT, ROW, ROW_GAP } from './calendarLayout';

const HELD_SCALE = 0.9;
const CURVE = Easing.bezier(0.23, 1, 0.32, 1);

/** The mark of a finger on a page of days: one chip, which moves to the day that is pressed. */
export function useHeldDay(pageWidth: number, width: number) {
  const { scheme } = useAppAppearance();
  const prefersStill = useReduceMotion();
  const cell = useSharedValue({ index: 0, isSelected: false });
  const strength = useSharedValue(0);
  const onInk = feedbackColor('light', scheme);
  const onCard = feedbackColor('ink', scheme);

  // With reduced motion the duration is 0, so the chip appears and vanishes at once.
  const ease = (to: number, ms: number) =>
    withTiming(to, { duration: prefersStill ? 0 : ms, easing: CURVE });

  // Index 9 is column 2 of row 1. With a page of 280 and a chip of 36, left is 80 + 2 = 82 and top
  // is 52 + 4 + 4 = 60.
  const style = useAnimatedStyle(() => {
    const { index, isSelected } = cell.get();
    const column = index % 7;
    const row = Math.floor(index / 7);
    return {
      left: (column * pageWidth) / 7 + (pageWidth / 7 - width) / 2,
      top: row * (ROW + ROW_GAP) + ROW_GAP + (ROW - CHIP_HEIGHT) / 2,
      backgroundColor: isSelected ? onInk : onCard,
      opacity: strength.get(),
      transform: [{ scale: HELD_SCALE + (1 - HELD_SCALE) * strength.get() }],
    };
  });

  return {
    style,
    hold(index: number, isSelected: boolean) {
      cell.set({ index, isSelected });
      strength.set(ease(1, duration.instant));
    },
    // Leaves `cell` alone, so the chip fades where it was.
    letGo: () => strength.set(ease(0, duration.fast)),
    tap(index: number, isSelected: boolean) {
      cell.set({ index, isSelected });
      // One sequence, because a second `set` would replace the first animation before it showed.
      strength.set(withSequence(ease(1, duration.instant), ease(0, duration.fast)));
    },
  };
}
