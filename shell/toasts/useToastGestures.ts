import { useEffect, useEffectEvent } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import {
  cancelAnimation,
  type SharedValue,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';
import { useReduceMotion } from '@/platform/reduceMotion';
import { settlingSpring } from '@/platform/spring';
import { SWIPE_SLOP } from '@/presentation/swipeGeometry';
import type { ToastLayout } from './toastGeometry';
import { releaseOf, rubberBand, swipeDirection } from './toastGestures';
import { STACK_SPRING, slideOut, type ToastStack } from './useToastStack';

/** How much further than its own size a leaving card goes, so that its shadow leaves too. */
export const EXIT_MARGIN = 32;

const DRAG_SLOP = 8;

type ToastGesturesOptions = {
  stack: ToastStack;
  layout: ToastLayout;
  /** The toasts drawn now. They leave together when the stack is pushed away. */
  ids: readonly number[];
  expanded: boolean;
  enabled: boolean;
  /** This card is on its way out. */
  departing: SharedValue<boolean>;
  dragX: SharedValue<number>;
  /** While a card is held, its time stands still. */
  onHold: (held: boolean) => void;
  onSettle: (expanded: boolean) => void;
  onDismiss: () => void;
  onDismissAll: (ids: readonly number[]) => void;
};

/** Swipes a card aside and off the screen. */
export function useCardSwipe({
  stack: { peel, leaving },
  layout: { width },
  enabled,
  departing,
  dragX,
  onHold,
  onDismiss,
}: ToastGesturesOptions) {
  const isSwiping = useSharedValue(false);

  function springBack(velocity: number, dampingRatio: number) {
    'worklet';
    const spring = settlingSpring(400, { dampingRatio, velocity, overshootClamping: true });
    dragX.set(
      withSpring(0, spring, () => {
        // The finger may have caught the card on its way.
        if (isSwiping.get()) return;
        peel.set(0);
        scheduleOnRN(onHold, false);
      }),
    );
  }

  function giveUp() {
    'worklet';
    if (!isSwiping.get()) return;
    isSwiping.set(false);
    springBack(0, 1);
  }
  useWhenCardGoes(giveUp);

  const gesture = Gesture.Pan()
    .enabled(enabled)
    .activeOffsetX([-SWIPE_SLOP, SWIPE_SLOP])
    .failOffsetY([-SWIPE_SLOP, SWIPE_SLOP])
    .onStart(() => {
      if (departing.get() || leaving.get().length > 0) return;
      isSwiping.set(true);
      cancelAnimation(dragX);
      peel.set(1);
      scheduleOnRN(onHold, true);
    })
    .onUpdate(({ translationX }) => {
      if (isSwiping.get()) dragX.set(translationX);
    })
    .onEnd(({ translationX, velocityX }, isReleased) => {
      if (!isSwiping.get() || !isReleased) return;
      isSwiping.set(false);
      const direction = swipeDirection(translationX, velocityX, width);
      if (direction === 0) {
        springBack(velocityX, 0.8);
        return;
      }
      departing.set(true);
      slideOut(dragX, direction * (width + EXIT_MARGIN), onDismiss);
    })
    .onFinalize(giveUp);
  return { gesture, isSwiping };
}

/** Drags the stack open and folded, or pushes it out of the window. */
export function useStackDrag({
  stack: { progress, pull, lift, leaving },
  layout: { travel, spreadHeight, top },
  ids,
  expanded,
  enabled,
  departing,
  onHold,
  onSettle,
  onDismissAll,
}: ToastGesturesOptions) {
  const isDragging = useSharedValue(false);
  const startProgress = useSharedValue(0);
  const startPull = useSharedValue(0);
  const reduceMotion = useReduceMotion();
  const dismissDrawn = () => onDismissAll(ids);

  function comeToRest(spread: boolean, velocity: number) {
    'worklet';
    progress.set(
      withSpring(
        spread ? 1 : 0,
        settlingSpring(400, { velocity: velocity / travel }),
        (arrived) => {
          if (arrived) scheduleOnRN(onSettle, spread);
          // Also when another card's drag takes over, or this one's time would never go on.
          if (!isDragging.get()) scheduleOnRN(onHold, false);
        },
      ),
    );
    lift.set(withSpring(0, STACK_SPRING));
  }

  function giveUp() {
    'worklet';
    if (!isDragging.get()) return;
    isDragging.set(false);
    pull.set(withSpring(0, settlingSpring(400, { dampingRatio: 0.8 })));
    comeToRest(expanded, 0);
  }
  useWhenCardGoes(giveUp);

  const gesture = Gesture.Pan()
    .enabled(enabled)
    .activeOffsetY([-DRAG_SLOP, DRAG_SLOP])
    .failOffsetX([-SWIPE_SLOP, SWIPE_SLOP])
    .onStart(() => {
      if (departing.get() || leaving.get().length > 0) return;
      isDragging.set(true);
      cancelAnimation(progress);
      cancelAnimation(pull);
      cancelAnimation(lift);
      startProgress.set(progress.get());
      startPull.set(pull.get());
      scheduleOnRN(onHold, true);
    })
    .onUpdate(({ translationY }) => {
      if (!isDragging.get()) return;
      const begun = startProgress.get();
      progress.set(Math.min(1, Math.max(0, begun + translationY / travel)));
      if (!reduceMotion) {
        pull.set(rubberBand(translationY, (1 - begun) * travel, startPull.get()));
      }
      if (begun === 0 && !expanded) lift.set(Math.min(0, translationY));
    })
    .onEnd(({ translationY, velocityY }, isReleased) => {
      if (!isDragging.get() || !isReleased) return;
      isDragging.set(false);
      const springy = { dampingRatio: 0.8, velocity: 0.06 * velocityY };
      pull.set(withSpring(0, settlingSpring(400, springy)));
      const release = releaseOf({
        isSpread: expanded || startProgress.get() >= 0.5,
        distance: translationY,
        speed: velocityY,
        progress: progress.get(),
      });
      if (release !== 'clear') {
        comeToRest(release === 'spread' && ids.length > 1, velocityY);
        return;
      }
      leaving.set(ids);
      slideOut(lift, -(spreadHeight + top + EXIT_MARGIN), dismissDrawn);
    })
    .onFinalize(giveUp);
  return { gesture, isDragging };
}

/** A toast may be replaced under the finger, and then its gestures never end. */
function useWhenCardGoes(giveUp: () => void) {
  const end = useEffectEvent(() => scheduleOnUI(giveUp));
  useEffect(() => () => end(), []);
}
