import type Animated from 'react-native-reanimated';
import {
  type AnimatedRef,
  cancelAnimation,
  type SharedValue,
  scrollTo,
  useAnimatedReaction,
  useAnimatedScrollHandler,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { scheduleOnUI } from 'react-native-worklets';
import { useReduceMotion } from '@/platform/reduceMotion';
import { isSameBox, SELECTION_SPRING, type SelectionBox } from '../selection/selectionMotion';
import { centeredFilterOffset } from './filterGeometry';

/**
 * Follows a rail's scrolling on the interface thread, and brings the target to the middle whenever
 * it changes: the first time at once, later with the spring of the pill. A finger stops the spring.
 */
export function useTargetCentring(
  scroller: AnimatedRef<Animated.ScrollView>,
  target: SharedValue<SelectionBox | null> | undefined,
) {
  const prefersStill = useReduceMotion();
  const offset = useSharedValue(0);
  const viewport = useSharedValue(0);
  const content = useSharedValue(0);
  /** Where the spring stands. Until the next one it rests where the finger left the rail. */
  const position = useSharedValue(0);
  const isScrolling = useSharedValue(false);
  const wasCentred = useSharedValue(false);

  useAnimatedReaction(
    () => ({ box: target?.get() ?? null, width: viewport.get(), contentWidth: content.get() }),
    ({ box, width, contentWidth }, before) => {
      // Drawing the chips again hands in the same box: a rail that was moved by hand stays there.
      if (
        before &&
        isSameBox(box, before.box) &&
        width === before.width &&
        contentWidth === before.contentWidth
      ) {
        return;
      }
      if (!box) {
        cancelAnimation(position);
        isScrolling.set(false);
        return;
      }
      if (width <= 0 || contentWidth <= 0) return;
      const goal = centeredFilterOffset(box.x, box.width, width, contentWidth);
      if (!wasCentred.get() || prefersStill) {
        position.set(goal);
        scrollTo(scroller, goal, 0, false);
        wasCentred.set(true);
        return;
      }
      isScrolling.set(true);
      position.set(
        withSpring(goal, SELECTION_SPRING, (finished) => {
          if (!finished) return;
          scrollTo(scroller, goal, 0, false);
          isScrolling.set(false);
        }),
      );
    },
  );
  useAnimatedReaction(
    () => position.get(),
    (x) => {
      if (isScrolling.get()) scrollTo(scroller, x, 0, false);
    },
  );

  function stop() {
    'worklet';
    if (!isScrolling.get()) return;
    isScrolling.set(false);
    cancelAnimation(position);
    position.set(offset.get());
  }
  const onScroll = useAnimatedScrollHandler({
    onScroll(event) {
      offset.set(event.contentOffset.x);
      if (!isScrolling.get()) position.set(event.contentOffset.x);
    },
    onBeginDrag: stop,
  });
  return {
    offset,
    viewport,
    content,
    onScroll,
    /** Browsers tell of touches, but not of drags. */
    onTouchMove: () => scheduleOnUI(stop),
  };
}
