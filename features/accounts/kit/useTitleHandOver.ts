import type { LayoutChangeEvent } from 'react-native';
import {
  Extrapolation,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';

/** The scroll distance over which the large title gives way to the bar's. */
const HAND_OVER = 40;

/** How far the large title has made way: 1 when the offset has reached its lower edge. */
function handedOver(offset: number, edge: number): number {
  'worklet';
  const start = Math.max((edge || 1) - HAND_OVER, 1);
  const end = Math.max(edge || 1, start + 1);
  return interpolate(offset, [start, end], [0, 1], Extrapolation.CLAMP);
}

/** Fades the large title out and the bar's title in, just before the large one is out of sight. */
export function useTitleHandOver() {
  const scrollY = useSharedValue(0);
  /** The lower edge of the large title's block. */
  const bottom = useSharedValue(0);

  const barOpacity = useAnimatedStyle(() => ({
    opacity: handedOver(scrollY.get(), bottom.get()),
  }));
  const titleOpacity = useAnimatedStyle(() => ({
    opacity: 1 - handedOver(scrollY.get(), bottom.get()),
  }));

  return {
    scrollY,
    barOpacity,
    titleOpacity,
    onTitleLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      bottom.set(layout.y + layout.height),
  };
}
