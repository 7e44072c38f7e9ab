import { type ReactNode, type RefObject, useState } from 'react';
import { StyleSheet, type View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { InertView } from '@/platform/views/inertView';
import { BottomBlurBackdrop } from '@/presentation/sheet/BottomBlurBackdrop';
import { space, zIndex } from '@/presentation/tokens/sizes';
import { SettledView } from './SettledPage';

export type PinnedHeader = {
  visible: boolean;
  /** False lets touches through while it shows. */
  interactive?: boolean;
  opacity?: SharedValue<number>;
  /** How far it is moved down. */
  offset?: SharedValue<number>;
  /** How much of its frosted backdrop shows. */
  blurOpacity?: SharedValue<number>;
  children: ReactNode;
};

type PinnedHeaderLayerProps = PinnedHeader & { top: number; page: RefObject<View | null> };

/** Content that a screen brings in under its header as the page scrolls. */
export function PinnedHeaderLayer({
  visible,
  interactive = true,
  opacity,
  offset,
  blurOpacity,
  children,
  top,
  page,
}: PinnedHeaderLayerProps) {
  const [height, setHeight] = useState(0);
  const block = useAnimatedStyle(() => ({
    opacity: opacity?.get() ?? 1,
    transform: [{ translateY: offset?.get() ?? 0 }],
  }));
  const blur = useAnimatedStyle(() => ({ opacity: blurOpacity?.get() ?? 1 }));

  return (
    <InertView
      inert={!visible || !interactive}
      style={[styles.layer, { top, opacity: visible ? 1 : 0 }]}
    >
      <Animated.View
        style={[styles.block, block]}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      >
        <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, blur]}>
          <BottomBlurBackdrop target={page} height={height} edge="top" />
        </Animated.View>
        <SettledView style={styles.content}>{children}</SettledView>
      </Animated.View>
    </InertView>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    overflow: 'hidden',
    zIndex: zIndex.sticky,
    pointerEvents: 'box-none',
  },
  block: { pointerEvents: 'box-none' },
  backdrop: { pointerEvents: 'none' },
  content: { paddingHorizontal: space[5], pointerEvents: 'box-none' },
});
