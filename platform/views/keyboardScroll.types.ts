import type { ComponentType, Ref } from 'react';
import type { ScrollViewProps } from 'react-native';
import type Animated from 'react-native-reanimated';

export type ScrollerProps = ScrollViewProps & { ref?: Ref<Animated.ScrollView> };

/** A scroll view that keeps the focused field in sight, this far above the keyboard. */
export type KeyboardScroll = ComponentType<
  ScrollerProps & {
    bottomOffset: number;
    /** What scrolls: it takes all other props. */
    scroller: ComponentType<ScrollerProps>;
  }
>;
