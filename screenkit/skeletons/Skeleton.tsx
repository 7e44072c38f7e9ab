/*
 * Draws the plain shapes that stand in for loading content. The pulse comes from the surrounding
 * context, so shapes that read the same phase brighten and dim together.
 */
import { use } from 'react';
import type { DimensionValue } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { color } from '@/presentation/tokens/colours';
import { radius as radii, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { SkeletonContext } from './skeletonContext';

type SkeletonProps = {
  width?: DimensionValue;
  height?: DimensionValue;
  radius?: number;
};

/** A grey shape in place of something that is loading. */
export function Skeleton({ width = '100%', height = space[4], radius = radii.sm }: SkeletonProps) {
  const { tint } = usePresentation();
  const { phase } = use(SkeletonContext);
  // A phase of 0 gives opacity 0.6, 0.5 gives 0.8 and 1 gives 1. Without a phase the shape stays
  // fully opaque and still.
  const pulse = useAnimatedStyle(() => ({ opacity: phase ? 0.6 + 0.4 * phase.get() : 1 }));
  const backgroundColor = tint(color.surfaceSunken, 'background');

  return (
    <Animated.View
      aria-hidden
      style={[
        { width, height, borderRadius: radius, backgroundColor, pointerEvents: 'none' },
        pulse,
      ]}
    />
  );
}

/** One line of text. */
export function SkeletonText({ width }: Pick<SkeletonProps, 'width'>) {
  return <Skeleton width={width} height={space[3]} />;
}
