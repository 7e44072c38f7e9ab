import {
  Extrapolation,
  interpolate,
  useDerivedValue,
  useSharedValue,
} from 'react-native-reanimated';

const FADE = 2;
const BLUR = 12;

/**
 * Moves a copy of a bar with the one in a list, and puts it in its place once the list has scrolled
 * by the height of what stands above the bar.
 */
export function usePinnedHeaderMotion(height: number) {
  const scrollY = useSharedValue(0);
  const offset = useDerivedValue(() => (height < 1 ? 0 : Math.max(0, height - scrollY.get())));
  const blurOpacity = useDerivedValue(() =>
    interpolate(scrollY.get(), [height, height + BLUR], [0, 1], Extrapolation.CLAMP),
  );
  const inlineOpacity = useDerivedValue(() =>
    interpolate(
      scrollY.get(),
      [Math.max(0, height - FADE), Math.max(FADE, height)],
      [1, 0],
      Extrapolation.CLAMP,
    ),
  );
  const pinnedOpacity = useDerivedValue(() => 1 - inlineOpacity.get());
  return { scrollY, offset, blurOpacity, inlineOpacity, pinnedOpacity };
}
