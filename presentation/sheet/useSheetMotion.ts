import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import {
  cancelAnimation,
  clamp,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';
import { SWIPE_SLOP } from '../swipeGeometry';
import { duration } from '../tokens/motion';
import { closesOnRelease, draggedOffset, SHEET_OVERDRAG } from './sheetDrag';

/** Comes to rest after half as long again as its duration says. */
const SETTLE = { duration: duration.base * 1.5, dampingRatio: 0.8, overshootClamping: true };

type SheetMotionOptions = {
  visible: boolean;
  onDismiss: (() => void) | undefined;
  viewportHeight: number;
  bottomInset: number;
  keyboardHeight: SharedValue<number>;
};

/**
 * Moves a bottom sheet to where its owner wants it. Springs, drags and the keyboard are followed on
 * the interface thread; this thread only learns when the sheet has arrived and when it is let go.
 */
export function useSheetMotion({
  visible,
  onDismiss,
  viewportHeight,
  bottomInset,
  keyboardHeight,
}: SheetMotionOptions) {
  const [mounted, setMounted] = useState(visible);
  const [scrimLive, setScrimLive] = useState(false);
  const [requests, setRequests] = useState(0);
  const latest = useRef({ visible, onDismiss });
  const releaseVelocity = useRef(0);
  /** What has happened since the modal was mounted. */
  const stage = useRef({ shown: false, measured: false, started: false });

  /** How far the panel is below its open position. */
  const offset = useSharedValue(viewportHeight);
  const travel = useSharedValue(viewportHeight);
  const ready = useSharedValue(false);
  const targetOpen = useSharedValue(false);
  /** Counts movements, so that one which another has replaced never reports its end. */
  const revision = useSharedValue(0);
  const drag = useSharedValue<{ from: number; origin: number } | null>(null);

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
      withSpring(open ? 0 : exit, { ...SETTLE, velocity }, (finished) => {
        if (!finished || revision.get() !== version) return;
        if (!open) ready.set(false);
        scheduleOnRN(finish, open);
      }),
    );
  }

  function finish(open: boolean) {
    if (open !== latest.current.visible) return;
    if (open) setScrimLive(true);
    else setMounted(false);
  }

  /** The panel is laid out unseen, so its height is known before it rises. */
  function startIfReady() {
    const { shown, measured, started } = stage.current;
    if (started || !shown || !measured || !latest.current.visible) return;
    stage.current.started = true;
    scheduleOnUI(animate, true, 0, true);
  }

  function onShow() {
    stage.current.shown = true;
    startIfReady();
  }

  function measure(height: number) {
    if (height <= 0) return;
    travel.set(height);
    stage.current.measured = true;
    startIfReady();
  }

  function dismiss(velocity = 0) {
    const { visible: isWanted, onDismiss: askToClose } = latest.current;
    if (!isWanted || !askToClose) return;
    releaseVelocity.current = velocity;
    askToClose();
    setRequests((count) => count + 1);
  }

  const follow = useEffectEvent((isWanted: boolean) => {
    const velocity = releaseVelocity.current;
    releaseVelocity.current = 0;
    if (stage.current.started) scheduleOnUI(animate, isWanted, velocity);
    else if (!isWanted) setMounted(false);
  });

  useLayoutEffect(() => {
    latest.current = { visible, onDismiss };
    return () => {
      latest.current = { visible: false, onDismiss: undefined };
    };
  }, [visible, onDismiss]);

  useLayoutEffect(() => {
    if (visible) setMounted(true);
    else setScrimLive(false);
    follow(visible);
  }, [visible]);

  // An owner that refuses to close the sheet gets it back where it was.
  const returnToOwner = useEffectEvent(() => visible && follow(true));
  useLayoutEffect(() => {
    if (requests > 0) returnToOwner();
  }, [requests]);

  useLayoutEffect(() => {
    if (!mounted) return;
    return () => {
      stage.current = { shown: false, measured: false, started: false };
    };
  }, [mounted]);

  const headerGesture = Gesture.Pan()
    .enabled(visible && onDismiss !== undefined)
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
        scheduleOnRN(dismiss, velocityY);
      } else {
        animate(true, velocityY);
      }
    })
    .onFinalize(() => {
      if (drag.get()) animate(true);
    });

  const panelStyle = useAnimatedStyle(() => {
    const lift = Math.max(keyboardHeight.get() - bottomInset, 0);
    return {
      opacity: ready.get() ? 1 : 0,
      transform: [{ translateY: SHEET_OVERDRAG + offset.get() - lift }],
    };
  });

  const scrimStyle = useAnimatedStyle(() => ({
    opacity: ready.get() ? clamp(1 - offset.get() / travel.get(), 0, 1) : 0,
  }));

  return { mounted, scrimLive, onShow, measure, dismiss, headerGesture, panelStyle, scrimStyle };
}
