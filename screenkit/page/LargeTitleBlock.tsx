import { type LayoutChangeEvent, StyleSheet, Text } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { LargeTitle } from './LargeTitle';
import { type LargeTitleContent, useLargeTitleSlot } from './screenContexts';

type LargeTitleBlockProps = {
  content: LargeTitleContent;
  collapse: SharedValue<number>;
  onLayout: (event: LayoutChangeEvent) => void;
};

/** A page's title above its content. It makes way as the page scrolls. */
export function LargeTitleBlock({ content, collapse, onLayout }: LargeTitleBlockProps) {
  const { paint } = usePresentation();
  const motion = useAnimatedStyle(() => ({
    opacity: 1 - collapse.get(),
    transform: [{ translateY: -4 * collapse.get() }, { scale: 1 - 0.04 * collapse.get() }],
  }));

  return (
    <Animated.View
      // By then, the header's bar says it.
      aria-hidden={useLargeTitleSlot()?.collapsed}
      style={[styles.block, motion]}
      onLayout={onLayout}
    >
      {content.eyebrow ? <Text style={paint(styles.eyebrow)}>{content.eyebrow}</Text> : null}
      <LargeTitle>{content.title}</LargeTitle>
      {content.subtitle ? <Text style={paint(styles.subtitle)}>{content.subtitle}</Text> : null}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  block: { paddingTop: space[1], paddingBottom: space[2], transformOrigin: 'left' },
  eyebrow: {
    ...typeface('sansSemibold', 'sm', 'normal'),
    marginBottom: space[1],
    color: color.textSecondary,
  },
  subtitle: {
    ...typeface('sansRegular', 'sm', 'normal'),
    marginTop: space[1],
    color: color.textSecondary,
  },
});
