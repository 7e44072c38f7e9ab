import { Gesture } from 'react-native-gesture-handler';
import {
  cancelAnimation,
  clamp,
  ReduceMotion,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useReduceMotion } from '@/platform/reduceMotion';
import { SWIPE_SLOP } from '../swipeGeometry';
import { duration } from '../tokens/motion';
import { closesOnRelease, draggedOffset, SHEET_OVERDRAG } from './sheetDrag';

/** How the sheet comes to rest: after half as long again as its duration says. */
const SETTLE = { duration: duration.base * 1.5, dampingRatio: 0.8, overshootClamping: true };

export type SheetSurroundings = {
  viewportHeight: number;
  bottomInset: number;
  keyboardHeight: SharedValue<number>;
};

type SheetSpringOptions = SheetSurroundings & {
  draggable: boolean;
  /** The sheet has come to rest, open or out of sight. */
  onSettled: (open: boolean) => void;
  /** A drag has let go of the sheet on its way out, this fast. */
  onReleased: (velocity: number) => void;
};

/** What the interface thread does for a sheet: springs, drags and the way of the keyboard. */
export function useSheetSpring({
  viewportHeight,
  bottomInset,
  keyboardHeight,
  draggable,
  onSettled,
  onReleased,
}: SheetSpringOptions) {
  /** How far the panel is below its open position. */
  const offset = useSharedValue(viewportHeight);
  /** The panel's height. */
  const travel = useSharedValue(viewportHeight);
  const ready = useSharedValue(false);
  const targetOpen = useSharedValue(false);
  /** Counts movements, so that one which another has replaced never reports its end. */
  const revision = useSharedValue(0);
  const drag = useSharedValue<{ from: number; origin: number } | null>(null);
  // Left to itself, the spring would go by what the phone asked for when the app was started.
  const reduceMotion = useReduceMotion() ? ReduceMotion.Always : ReduceMotion.Never;

  /** `prime` starts from just below the window. */
  function animate(open: boolean, velocity = 0, prime = false) {
    'worklet';
    const version = revision.get() + 1;
    revision.set(version);
    drag.set(null);
    targetOpen.set(open);
    cancelAnimation(offset);
    if (prime) offset.set(travel.get() + keyboardHeight.get());
    if (open) ready.set(true);

    const exit = Math.max(viewportHeight, travel.get()) + keyboardHeight.get();
    offset.set(
      withSpring(open ? 0 : exit, { ...SETTLE, velocity, reduceMotion }, (finished) => {
        if (!finished || revision.get() !== version) return;
        if (!open) ready.set(false);
        scheduleOnRN(onSettled, open);
      }),
    );
  }

  const headerGesture = Gesture.Pan()
    .enabled(draggable)
    .activeOffsetY([-SWIPE_SLOP, SWIPE_SLOP])
    .failOffsetX([-SWIPE_SLOP, SWIPE_SLOP])
    .onStart(({ translationY }) => {
      // A sheet that its owner is closing goes on closing, whoever holds it.
      if (!targetOpen.get()) return;
      cancelAnimation(offset);
      revision.set(revision.get() + 1);
      drag.set({ from: offset.get(), origin: translationY });
    })
    .onUpdate(({ translationY }) => {
      const held = drag.get();
      if (held) offset.set(draggedOffset(held.from + translationY - held.origin));
    })
    .onEnd(({ velocityY }, isReleased) => {
      if (!drag.get() || !isReleased) return;
      drag.set(null);
      if (closesOnRelease(offset.get(), velocityY, travel.get())) {
        scheduleOnRN(onReleased, velocityY);
      } else {
        animate(true, velocityY);
      }
    })
    .onFinalize(() => {
      if (drag.get()) animate(true);
    });

  const panelStyle = useAnimatedStyle(() => {
    const lift = Math.max(keyboardHeight.get() - bottomInset, 0);
    // Flung upwards, the spring would lift the panel's end off the window's edge.
    const below = Math.max(offset.get(), -SHEET_OVERDRAG);
    return {
      opacity: ready.get() ? 1 : 0,
      transform: [{ translateY: SHEET_OVERDRAG + below - lift }],
    };
  });

  const scrimStyle = useAnimatedStyle(() => ({
    opacity: ready.get() ? clamp(1 - offset.get() / travel.get(), 0, 1) : 0,
  }));

  return { animate, travel, headerGesture, panelStyle, scrimStyle };
}
