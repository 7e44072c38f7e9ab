import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle } from 'react-native-reanimated';
import { duration } from '@/presentation/tokens/motion';
import { space } from '@/presentation/tokens/sizes';
import { useEntrance } from '../page/useEntrance';

const EASING = Easing.out(Easing.cubic);

type StepMotionProps = { isForward: boolean; children: ReactNode };

/** Brings a step in from the side that the teacher is heading to. Each step needs a key of its own. */
export function StepMotion({ isForward, children }: StepMotionProps) {
  const progress = useEntrance({ durationMs: duration.slow, easing: EASING });
  const distance = isForward ? space[12] : -space[12];
  const motion = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateX: (1 - progress.get()) * distance }],
  }));
  return <Animated.View style={[styles.step, motion]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  // The band with the steps fades over the first points of the page.
  step: { gap: space[6], paddingTop: space[6] },
});
