import { useEffect } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';
import { draggedPosition, nearestStop, stopAt } from './slideGeometry';

export const SPRING = { damping: 20, stiffness: 240, mass: 0.8, overshootClamping: true };
const ART_SPRING = { damping: 16, stiffness: 150, mass: 0.9 };

/** A finger has to move this far before it drags. */
const DRAG_SLOP = 4;

/** What the interface thread knows of the thumb; positions are in stops. */
export type Slide = {
  /** The chosen stop. */
  target: SharedValue<number>;
  /** Where a finger holds the thumb. */
  drag: SharedValue<number>;
  dragging: SharedValue<boolean>;
  /** Where the pictures are. */
  shown: SharedValue<number>;
};

/** Moves the thumb with finger and choice. `onChoose` is told a stop when a gesture ends. */
export function useThemeSlide(chosen: number, segment: number, onChoose: (stop: number) => void) {
  const target = useSharedValue(chosen);
  const drag = useSharedValue(chosen);
  const dragging = useSharedValue(false);
  const shown = useSharedValue(chosen);
  const pressed = useSharedValue(0);

  useEffect(() => {
    scheduleOnUI((stop: number) => {
      'worklet';
      if (dragging.get() || target.get() === stop) return;
      target.set(stop);
      shown.set(withSpring(stop, ART_SPRING));
    }, chosen);
  }, [chosen, dragging, shown, target]);

  function settleAt(stop: number) {
    'worklet';
    target.set(stop);
    shown.set(withSpring(stop, ART_SPRING));
  }

  const pan = Gesture.Pan()
    .minDistance(DRAG_SLOP)
    .onBegin(() => {
      pressed.set(withTiming(1, { duration: 120 }));
    })
    .onStart(() => {
      drag.set(target.get());
      dragging.set(true);
    })
    .onUpdate(({ translationX }) => {
      if (segment === 0) return;
      const position = draggedPosition(target.get(), translationX, segment);
      drag.set(position);
      shown.set(position);
    })
    .onEnd((_event, isReleased) => {
      // Taken away by the system, the thumb goes back to where it was.
      const stop = isReleased ? nearestStop(drag.get()) : target.get();
      settleAt(stop);
      dragging.set(false);
      if (isReleased) scheduleOnRN(onChoose, stop);
    })
    .onFinalize(() => {
      dragging.set(false);
      pressed.set(withTiming(0, { duration: 160 }));
    });

  const tap = Gesture.Tap().onEnd(({ x }, isTap) => {
    if (!isTap || segment === 0) return;
    const stop = stopAt(x, segment);
    settleAt(stop);
    pressed.set(withSequence(withTiming(1, { duration: 90 }), withTiming(0, { duration: 180 })));
    scheduleOnRN(onChoose, stop);
  });

  const thumbStyle = useAnimatedStyle(() => ({
    transform: [
      {
        translateX: dragging.get()
          ? drag.get() * segment
          : withSpring(target.get() * segment, SPRING),
      },
      { scale: 1 - 0.04 * pressed.get() },
    ],
  }));

  const slide: Slide = { target, drag, dragging, shown };
  return { slide, gesture: Gesture.Exclusive(pan, tap), thumbStyle };
}
