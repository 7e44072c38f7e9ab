/*
 * Draws one absolutely placed surface behind a group's options. Its place, size and opacity are
 * read from the group's shared values inside an animated style, so a slide moves it without
 * rendering this component again.
 */
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useThemeColors } from '@/presentation/appearance';
import { radius as radii } from '@/presentation/tokens/sizes';
import type { SelectionMotion } from './selectionMotion';

type SlidingSelectionProps = {
  motion: Pick<SelectionMotion, 'x' | 'y' | 'width' | 'height' | 'visible'>;
  radius?: number;
  /** Gives the pill half circles as ends. */
  round?: boolean;
  surface?: 'inverse' | 'sunken';
};

/** The pill. It stands first in the options' common parent, and so beneath them. */
export function SlidingSelection({
  motion,
  radius = radii.lg,
  round = false,
  surface = 'inverse',
}: SlidingSelectionProps) {
  const { surfaceInverse, surfaceSunken } = useThemeColors();
  const { x, y, width, height, visible } = motion;
  // With `round`, the corner radius follows the animated height: at 44 it is 22, and the ends stay
  // half circles while the height changes.
  const place = useAnimatedStyle(() => ({
    width: width.get(),
    height: height.get(),
    opacity: visible.get(),
    borderRadius: round ? height.get() / 2 : radius,
    transform: [{ translateX: x.get() }, { translateY: y.get() }],
  }));
  const backgroundColor = surface === 'inverse' ? surfaceInverse : surfaceSunken;
  return <Animated.View aria-hidden style={[styles.pill, { backgroundColor }, place]} />;
}

/**
 * The zero corner lets the translation alone equal the option's x and y in the parent.
 */
const styles = StyleSheet.create({
  pill: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
});
