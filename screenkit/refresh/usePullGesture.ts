import { useMemo } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { cancelAnimation, type SharedValue, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { HOLD, judgeTouch, MAX, rubber, TRIGGER } from './pullGeometry';
import type { usePullMotion } from './usePullMotion';

type PullGestureOptions = {
  motion: ReturnType<typeof usePullMotion>;
  scrollY: SharedValue<number>;
  enabled: boolean;
  onRefresh: () => void;
};

/** Tells a pull from scrolling, and moves the page with it. */
export function usePullGesture({ motion, scrollY, enabled, onRefresh }: PullGestureOptions) {
  /** The touch began with the page at its top. */
  const eligible = useSharedValue(false);
  const touchStart = useSharedValue({ x: 0, y: 0 });
  /** The pull when the drag took over, and how far the finger had come by then. */
  const grabbed = useSharedValue(0);
  const lead = useSharedValue(0);
  // Made anew at every drawing, they would be tied to the page's whole content each time. Without
  // that, a filter of the inbox answers in 145 ms in place of 165 on a phone.
  return useMemo(
    () => ({
      ...makeGestures({ motion, scrollY, enabled, onRefresh, eligible, touchStart, grabbed, lead }),
      wantsTouch: (dx: number, dy: number) => enabled && eligible.get() && dy > Math.abs(dx),
    }),
    [motion, scrollY, enabled, onRefresh, eligible, touchStart, grabbed, lead],
  );
}

type GestureOptions = PullGestureOptions & {
  eligible: SharedValue<boolean>;
  touchStart: SharedValue<{ x: number; y: number }>;
  grabbed: SharedValue<number>;
  lead: SharedValue<number>;
};

function makeGestures(options: GestureOptions) {
  const { motion, scrollY, enabled, onRefresh, eligible, touchStart, grabbed, lead } = options;
  const { pull, busy, armed, dragging, letGo } = motion;
  const scrolling = Gesture.Native();
  const gesture = Gesture.Pan()
    .manualActivation(true)
    .enabled(enabled)
    .simultaneousWithExternalGesture(scrolling)
    .onTouchesDown(({ allTouches: [touch] }, manager) => {
      eligible.set(touch !== undefined && !busy.get() && scrollY.get() <= 0);
      if (!touch || busy.get()) manager.fail();
      else touchStart.set({ x: touch.absoluteX, y: touch.absoluteY });
    })
    .onTouchesMove(({ allTouches: [touch] }, manager) => {
      if (!touch || !eligible.get()) {
        manager.fail();
        return;
      }
      const { x, y } = touchStart.get();
      const verdict = judgeTouch(touch.absoluteX - x, touch.absoluteY - y);
      if (verdict === 'pull') manager.activate();
      else if (verdict === 'other') manager.fail();
    })
    .onStart(({ absoluteY, translationY }) => {
      dragging.set(true);
      armed.set(false);
      cancelAnimation(pull);
      grabbed.set(pull.get());
      lead.set(absoluteY - touchStart.get().y - translationY);
    })
    .onUpdate(({ translationY }) => {
      const pulled = grabbed.get() + rubber(lead.get() + translationY);
      const next = Math.max(busy.get() ? HOLD : 0, pulled);
      pull.set(Math.min(next, MAX));
      if (!busy.get()) armed.set(next >= TRIGGER);
    })
    .onEnd((_event, isReleased) => {
      if (letGo(isReleased)) scheduleOnRN(onRefresh);
    })
    .onFinalize(() => {
      if (dragging.get()) letGo(false);
    });

  return { gesture, scrolling };
}
