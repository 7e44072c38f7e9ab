import { type LayoutChangeEvent, StyleSheet, Text } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { useFontScale } from '@/platform/fontScale';
import { useWindowSize } from '@/platform/window';
import { Heading } from '@/presentation/Heading';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { fontSize, tracking, typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { type LargeTitleContent, useLargeTitleSlot } from './screenContexts';

type LargeTitleBlockProps = {
  content: LargeTitleContent;
  collapse: SharedValue<number>;
  onLayout: (event: LayoutChangeEvent) => void;
};

/**
 * Titles are large already: grown any further than this part of the window's width, long Filipino
 * words break apart.
 */
const MOST_GROWTH = 1.3 / 360;

/** A page's title above its content. It makes way as the page scrolls. */
export function LargeTitleBlock({ content, collapse, onLayout }: LargeTitleBlockProps) {
  const { paint, text } = usePresentation();
  const restraint = Math.min(1, (MOST_GROWTH * useWindowSize().width) / useFontScale());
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
      <Heading
        aria-level={1}
        style={[
          paint(styles.title),
          { fontSize: TITLE.fontSize * restraint, lineHeight: TITLE.lineHeight * restraint },
        ]}
      >
        {text(content.title)}
      </Heading>
      {content.subtitle ? (
        <Text style={paint(styles.subtitle)}>{text(content.subtitle)}</Text>
      ) : null}
    </Animated.View>
  );
}

const TITLE = typeface('displayBold', '2xl', 'display');

const styles = StyleSheet.create({
  block: { paddingTop: space[1], paddingBottom: space[2], transformOrigin: 'left' },
  eyebrow: {
    ...typeface('sansSemibold', 'sm', 'normal'),
    marginBottom: space[1],
    color: color.textSecondary,
  },
  title: {
    ...TITLE,
    letterSpacing: fontSize['2xl'] * tracking.tight,
    color: color.textPrimary,
  },
  subtitle: {
    ...typeface('sansRegular', 'sm', 'normal'),
    marginTop: space[1],
    color: color.textSecondary,
  },
});
