import { use } from 'react';
import { StyleSheet } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedRef,
  useScrollOffset,
} from 'react-native-reanimated';
import { useFontScale } from '@/platform/fontScale';
import { KeyboardScroll } from '@/platform/views/keyboardScroll';
import type { ScrollerProps } from '@/platform/views/keyboardScroll.types';
import { space } from '@/presentation/tokens/sizes';
import { PullScrollContext } from '../refresh/PullRefresh';
import { useIsSettled } from './SettledPage';
import { ScreenFooterContext } from './screenContexts';

type ScreenScrollViewProps = ScrollerProps & {
  /** Follows the offset on the interface thread. */
  scrollY?: SharedValue<number>;
};

/** Room for the line below a field that says what is wrong with it. */
const MESSAGE_ROOM = space[10];

/** What scrolls on every page: it keeps the focused field above keyboard and footer. */
export function ScreenScrollView(props: ScreenScrollViewProps) {
  const { bottomOffset } = use(ScreenFooterContext);
  const messageRoom = MESSAGE_ROOM * useFontScale();
  return (
    <KeyboardScroll
      {...props}
      bottomOffset={bottomOffset + messageRoom}
      scroller={SharedScrollView}
    />
  );
}

/** Shares its touches with a pull around it, and its offset with `scrollY`. */
function SharedScrollView({ ref, scrollY, ...props }: ScreenScrollViewProps) {
  const view = useAnimatedRef<Animated.ScrollView>();
  useScrollOffset(scrollY ? view : null, scrollY);
  const scrolling = use(PullScrollContext);
  const isSettled = useIsSettled();

  const scroller = (
    <Animated.ScrollView
      {...props}
      // Android would stretch the page that the teacher pulls down.
      overScrollMode={scrolling ? 'never' : 'auto'}
      contentContainerStyle={[props.contentContainerStyle, !isSettled && styles.untouchable]}
      ref={(node: Animated.ScrollView | null) => {
        if (node) view(node);
        if (typeof ref === 'function') return ref(node);
        if (ref) ref.current = node;
      }}
    />
  );
  return scrolling ? <GestureDetector gesture={scrolling}>{scroller}</GestureDetector> : scroller;
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } });
