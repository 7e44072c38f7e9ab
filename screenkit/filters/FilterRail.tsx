import { Children, isValidElement, type ReactNode, useEffect, useState } from 'react';
import {
  type LayoutRectangle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, {
  type AnimatedRef,
  type SharedValue,
  useAnimatedRef,
  useAnimatedStyle,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';
import { LinearGradient } from '@/platform/views/linearGradient';
import { withAlpha } from '@/presentation/colourText';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { SelectionBox, SelectionMotion } from '../selection/selectionMotion';
import { smoothStep } from '../selection/smoothStep';
import { EDGE_WIDTH, edgeOpacity } from './filterGeometry';
import { makeItemCentring } from './itemCentring';
import { useTargetCentring } from './useTargetCentring';

type FilterRailProps = {
  children: ReactNode;
  /** An English text, translated when it is drawn. */
  label: string;
  role?: 'radiogroup' | 'tablist' | 'list';
  contentContainerStyle?: StyleProp<ViewStyle>;
  /** How far the screen's edges are: the rail reaches up to them. */
  inset?: number;
  /** The item to bring to the middle, for a rail without a target. */
  activeIndex?: number;
  /** Drawn beneath the items: a `SlidingSelection`. */
  underlay?: ReactNode;
  onItemLayout?: (index: number, box: LayoutRectangle) => void;
  /** Its target is brought to the middle, unless there is a `selectionTarget`. */
  selectionMotion?: SelectionMotion;
  /** What is brought to the middle instead. */
  selectionTarget?: SharedValue<SelectionBox | null>;
};

/** A line of chips, tabs or tiles that scrolls sideways and keeps the chosen one in the middle. */
export function FilterRail({
  children,
  label,
  role = 'radiogroup',
  contentContainerStyle,
  inset = 0,
  activeIndex = -1,
  underlay,
  onItemLayout,
  selectionMotion,
  selectionTarget: ownTarget,
}: FilterRailProps) {
  const { paint, text } = usePresentation();
  const scroller = useAnimatedRef<Animated.ScrollView>();
  const selectionTarget = ownTarget ?? selectionMotion?.target;
  const items = Children.toArray(children);
  const rail = useTargetCentring(scroller, selectionTarget);
  const { offset, viewport, content } = rail;

  const centring = useItemCentring(scroller);
  const prefersStill = useReduceMotion();
  const activeKey = keyOf(items[activeIndex], activeIndex);
  const followsItem = !selectionTarget && activeIndex >= 0;
  useEffect(
    () =>
      centring.follow(followsItem ? { index: activeIndex, key: activeKey } : null, prefersStill),
    [centring, followsItem, activeIndex, activeKey, prefersStill],
  );

  const atStart = useAnimatedStyle(() => ({ opacity: edgeOpacity(offset.get()) }));
  const atEnd = useAnimatedStyle(() => ({
    opacity: edgeOpacity(content.get() - viewport.get() - offset.get()),
  }));

  return (
    <View style={[paint(styles.rail), { marginHorizontal: -inset }]}>
      <Animated.ScrollView
        ref={scroller}
        horizontal
        role={role}
        aria-label={text(label)}
        showsHorizontalScrollIndicator={false}
        bounces={false}
        overScrollMode="never"
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={16}
        onScroll={rail.onScroll}
        onTouchMove={rail.onTouchMove}
        onLayout={({ nativeEvent: { layout } }) => {
          viewport.set(layout.width);
          centring.setViewport(layout.width);
        }}
        onContentSizeChange={(width) => {
          content.set(width);
          centring.setContent(width);
        }}
        contentContainerStyle={[
          styles.content,
          { paddingHorizontal: inset },
          paint(contentContainerStyle),
        ]}
      >
        {underlay}
        {items.map((item, index) => (
          <View
            key={keyOf(item, index)}
            role={role === 'list' ? 'listitem' : undefined}
            style={styles.item}
            onLayout={({ nativeEvent: { layout } }) => {
              centring.setItem(index, layout);
              onItemLayout?.(index, layout);
            }}
          >
            {item}
          </View>
        ))}
      </Animated.ScrollView>
      <Animated.View aria-hidden style={[styles.edge, styles.start, atStart]}>
        <EdgeFade from={0} to={1} />
      </Animated.View>
      <Animated.View aria-hidden style={[styles.edge, styles.end, atEnd]}>
        <EdgeFade from={1} to={0} />
      </Animated.View>
    </View>
  );
}

function useItemCentring(scroller: AnimatedRef<Animated.ScrollView>) {
  const [centring] = useState(() =>
    makeItemCentring((x, animated) => scroller.current?.scrollTo({ x, animated })),
  );
  return centring;
}

const keyOf = (item: ReactNode, index: number): string =>
  (isValidElement(item) && item.key) || String(index);

const STOPS = Array.from({ length: 9 }, (_, index) => index / 8) as [number, number];

/** The page's colour, which clears from one side to the other. */
function EdgeFade({ from, to }: { from: number; to: number }) {
  const { tint } = usePresentation();
  const page = tint(color.surfacePage, 'background');
  return (
    <LinearGradient
      colors={STOPS.map((stop) => withAlpha(page, 1 - smoothStep(stop))) as [string, string]}
      locations={STOPS}
      start={{ x: from, y: 0 }}
      end={{ x: to, y: 0 }}
      style={StyleSheet.absoluteFill}
    />
  );
}

const styles = StyleSheet.create({
  rail: { overflow: 'hidden', backgroundColor: color.surfacePage },
  content: { alignItems: 'center', gap: space[2] },
  item: { flexShrink: 0 },
  edge: { position: 'absolute', top: 0, bottom: 0, width: EDGE_WIDTH, pointerEvents: 'none' },
  start: { left: 0 },
  end: { right: 0 },
});
