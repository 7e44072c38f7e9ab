import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  Extrapolation,
  interpolate,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { color } from '@/presentation/tokens/colours';
import { duration } from '@/presentation/tokens/motion';
import { radius } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { ClassHandoff } from './handoffContext';
import { type Frame, transformTowards } from './handoffFrames';

const FLIGHT = {
  duration: duration.slow,
  easing: Easing.bezier(0.23, 1, 0.32, 1),
  reduceMotion: ReduceMotion.System,
};

const placed = ({ x, y, width, height }: Frame) => ({ left: x, top: y, width, height });

/** The copies of card and panel: one grows into the other. */
export function HandoffLayer({ handoff, onEnd }: { handoff: ClassHandoff; onEnd: () => void }) {
  const { paint } = usePresentation();
  const { from, to, source, target } = handoff;
  const progress = useSharedValue(0);
  const end = useEffectEvent(onEnd);
  const isFlying = to !== undefined;

  useEffect(() => {
    if (!isFlying) return;
    const finish = () => end();
    progress.set(
      withTiming(1, FLIGHT, (finished) => {
        if (finished) scheduleOnRN(finish);
      }),
    );
    return () => cancelAnimation(progress);
  }, [isFlying, progress]);

  const destination = to ?? from;
  const card = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), [0.2, 0.65], [1, 0], Extrapolation.CLAMP),
    transform: transformTowards(from, destination, progress.get()),
  }));
  const panel = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), [0.15, 1], [0, 1], Extrapolation.CLAMP),
    transform: transformTowards(destination, from, 1 - progress.get()),
  }));
  const ground = useAnimatedStyle(() => ({
    transform: transformTowards(destination, from, 1 - progress.get()),
  }));

  return (
    <>
      {/* Between card and panel both are translucent, and the page would show through them. */}
      {to && <Animated.View style={[styles.layer, paint(styles.ground), placed(to), ground]} />}
      <Animated.View style={[styles.layer, placed(from), card]}>{source}</Animated.View>
      {to && <Animated.View style={[styles.layer, placed(to), panel]}>{target}</Animated.View>}
    </>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute' },
  ground: { borderRadius: radius.xl, backgroundColor: color.surfaceCard },
});
