import { createContext } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { makeMutable, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { color } from '@/presentation/tokens/colours';
import { usePresentation } from '@/presentation/usePresentation';

/**
 * How far the header is filled, from 0 to 1. While it is clear, its buttons need a disc to stand
 * out.
 */
export const HeaderFillContext = createContext<SharedValue<number>>(makeMutable(0));

export const FILLED: SharedValue<number> = makeMutable(1);

/** The header's background, which comes in as content scrolls under it. */
export function HeaderFill({ fill }: { fill: SharedValue<number> }) {
  const { paint } = usePresentation();
  const opacity = useAnimatedStyle(() => ({ opacity: fill.get() }));
  return <Animated.View style={[paint(styles.fill), opacity]} />;
}

const styles = StyleSheet.create({
  fill: {
    ...StyleSheet.absoluteFill,
    backgroundColor: color.surfaceTabHeader,
    pointerEvents: 'none',
  },
});
