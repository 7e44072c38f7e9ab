import { StyleSheet } from 'react-native';
import Animated, { Easing, interpolate, useAnimatedStyle } from 'react-native-reanimated';
import { Figure } from '../Figure';
import { color } from '../tokens/colours';
import { duration } from '../tokens/motion';
import { radius, space } from '../tokens/sizes';
import { usePresentation } from '../usePresentation';
import { useLoop } from './useLoop';

const SIZE = space[5];
const TRAVEL = SIZE + space[2];
const SWAP = { duration: duration.slower, easing: Easing.inOut(Easing.quad), reverse: true };

/** How much the dots overlap, in sixths, at even steps of the way from one seventh to six. */
const OVERLAP = [0, 1, 2, 3, 4, 5, 6, 5, 4, 3, 2, 1, 0];
const STEPS = [0, ...OVERLAP.map((_, index) => 1 / 7 + (index * 5) / 84), 1];
const BLEND_OPACITY = [0, ...OVERLAP.map((sixths) => (sixths / 6) ** 3), 0];
const BLEND_SCALE = [0.55, ...OVERLAP.map((sixths) => 0.55 + 0.075 * sixths), 0.55];

/** Two dots that swap places, with their colours mixed where they meet. */
export function LoadingDots({ label }: { label: string }) {
  const { paint, text } = usePresentation();
  const swap = useLoop(SWAP);

  const first = useAnimatedStyle(() => ({ transform: [{ translateX: TRAVEL * swap.get() }] }));
  const second = useAnimatedStyle(() => ({
    transform: [{ translateX: TRAVEL * (1 - swap.get()) }],
  }));
  const blend = useAnimatedStyle(() => ({
    opacity: interpolate(swap.get(), STEPS, BLEND_OPACITY),
    transform: [{ translateX: TRAVEL / 2 }, { scale: interpolate(swap.get(), STEPS, BLEND_SCALE) }],
  }));

  return (
    <Figure role="progressbar" label={text(label)} style={styles.box}>
      <Animated.View style={[paint(styles.first), first]} />
      <Animated.View style={[paint(styles.second), second]} />
      <Animated.View style={[paint(styles.blend), blend]} />
    </Figure>
  );
}

const dot = { position: 'absolute', width: SIZE, height: SIZE, borderRadius: radius.pill } as const;

const styles = StyleSheet.create({
  box: { width: SIZE + TRAVEL, height: SIZE },
  first: { ...dot, backgroundColor: color.primary },
  second: { ...dot, backgroundColor: color.secondary },
  blend: { ...dot, backgroundColor: color.loaderBlend, pointerEvents: 'none' },
});
