import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ViewStyle } from 'react-native';
import { Gesture, type NativeGesture, type PanGesture } from 'react-native-gesture-handler';
import {
  type AnimatedStyle,
  cancelAnimation,
  Easing,
  ReduceMotion,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';
import { useReduceMotion } from '@/platform/reduceMotion';
import { settlingSpring } from '@/platform/spring';
import { duration } from '@/presentation/tokens/motion';
import { PullIndicator } from './PullIndicator';
import { HOLD, judgeTouch, MAX, rubber, TRIGGER, TUCK_OFFSET } from './pullGeometry';
import { REFRESH_MORPH_DURATION, REFRESH_MORPH_PAUSE } from './RefreshMark';

type PullRefreshOptions = {
  /** The screen's own word that a refresh is running. */
  refreshing: boolean;
  onRefresh: () => unknown;
  /** From `usePullScroll`. */
  scrollY: SharedValue<number>;
  /** What the screen reader says meanwhile, in English. */
  label: string;
  enabled?: boolean;
};

/** What `PullRefresh` takes, and the indicator for the `headerOverlay` of the screen. */
export type PullRefreshControl = {
  gesture: PanGesture;
  /** The page's own scrolling, which shares its touches with the pull. */
  scrolling: NativeGesture;
  contentStyle: AnimatedStyle<ViewStyle>;
  refreshing: boolean;
  indicator: ReactNode;
  /** Whether a touch that moved this far is a pull. */
  wantsTouch: (dx: number, dy: number) => boolean;
};

const FOLD_EASING = Easing.bezier(0.23, 1, 0.32, 1);
const MORPH_EASING = Easing.bezier(0.77, 0, 0.175, 1);

/** Runs `onRefresh` when the page is pulled down from its top and let go. */
export function usePullRefresh({
  refreshing,
  onRefresh,
  scrollY,
  label,
  enabled = true,
}: PullRefreshOptions): PullRefreshControl {
  const pull = useSharedValue(0);
  const morph = useSharedValue(refreshing ? 1 : 0);
  /** When the mark will have turned into its dots, in epoch milliseconds. */
  const morphDeadline = useSharedValue(0);
  const busy = useSharedValue(refreshing);
  const armed = useSharedValue(false);
  /** The refresh is over, and the page is about to fold back. */
  const finished = useSharedValue(false);
  const dragging = useSharedValue(false);
  /** The touch began with the page at its top. */
  const eligible = useSharedValue(false);
  const triggered = useSharedValue(false);
  const touchStart = useSharedValue({ x: 0, y: 0 });
  /** The pull when the drag took over, and how far the finger had come before it counted. */
  const grabbed = useSharedValue(0);
  const lead = useSharedValue(0);

  const isStill = useReduceMotion();
  const reduceMotion = isStill ? ReduceMotion.Always : ReduceMotion.Never;
  const settle = { ...settlingSpring(duration.slow), reduceMotion };
  const fold = { duration: duration.base, easing: FOLD_EASING, reduceMotion };

  const latestRefresh = useRef(onRefresh);
  const inFlight = useRef(false);
  useLayoutEffect(() => {
    latestRefresh.current = onRefresh;
  }, [onRefresh]);

  /** Never before the mark has finished turning into its dots. */
  function collapse() {
    'worklet';
    const wait = busy.get() && morph.get() < 1 ? Math.max(0, morphDeadline.get() - Date.now()) : 0;
    const run = withTiming(0, fold, (completed) => {
      if (!completed) return;
      busy.set(false);
      armed.set(false);
      finished.set(false);
      triggered.set(false);
      cancelAnimation(morph);
      morph.set(0);
    });
    pull.set(wait > 0 ? withDelay(wait, run, reduceMotion) : run);
  }

  function finish() {
    'worklet';
    finished.set(true);
    if (!dragging.get()) collapse();
  }

  async function refresh() {
    if (inFlight.current) return;
    inFlight.current = true;
    try {
      await latestRefresh.current();
    } catch {
      // The screen tells the teacher what failed. The page folds back either way.
      console.warn('[PullRefresh] The refresh could not complete.');
    }
    inFlight.current = false;
    scheduleOnUI(finish);
  }

  function hold() {
    'worklet';
    busy.set(true);
    // A refresh that was folding away is a new one now.
    finished.set(false);
    if (!dragging.get()) pull.set(withSpring(HOLD, settle));
  }

  function release() {
    'worklet';
    dragging.set(false);
    armed.set(false);
    if (finished.get()) collapse();
    else pull.set(withSpring(busy.get() ? HOLD : 0, settle));
  }

  const follow = useEffectEvent((isRefreshing: boolean) => {
    if (isRefreshing) scheduleOnUI(hold);
    else if (!inFlight.current && busy.get()) scheduleOnUI(finish);
  });
  useEffect(() => follow(refreshing), [refreshing]);

  // Scrolling on closes the gap while the refresh goes on. One that is over folds by itself.
  useAnimatedReaction(
    () => busy.get() && !dragging.get() && !finished.get() && scrollY.get() > TUCK_OFFSET,
    (isAway, wasAway) => {
      if (isAway && !wasAway) pull.set(withTiming(0, fold));
    },
  );

  useAnimatedReaction(
    () => armed.get() || busy.get(),
    (isOn, wasOn) => {
      if (wasOn === null || isOn === wasOn) return;
      if (!isOn) {
        morphDeadline.set(0);
        morph.set(withTiming(0, { duration: duration.base, reduceMotion }));
        return;
      }
      const pause = isStill ? 0 : REFRESH_MORPH_PAUSE;
      const turn = { duration: REFRESH_MORPH_DURATION, easing: MORPH_EASING, reduceMotion };
      morphDeadline.set(Date.now() + (isStill ? 0 : pause + REFRESH_MORPH_DURATION));
      morph.set(withDelay(pause, withTiming(1, turn), reduceMotion));
    },
  );

  const scrolling = Gesture.Native();
  const gesture = Gesture.Pan()
    .manualActivation(true)
    .enabled(enabled)
    .simultaneousWithExternalGesture(scrolling)
    .onTouchesDown(({ allTouches: [touch] }, manager) => {
      if (!touch || busy.get()) {
        manager.fail();
        return;
      }
      eligible.set(scrollY.get() <= 0);
      touchStart.set({ x: touch.absoluteX, y: touch.absoluteY });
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
      lead.set(absoluteY - touchStart.get().y - translationY);
      dragging.set(true);
      armed.set(false);
      triggered.set(false);
      cancelAnimation(pull);
      grabbed.set(pull.get());
    })
    .onUpdate(({ translationY }) => {
      const next = Math.max(
        busy.get() ? HOLD : 0,
        grabbed.get() + rubber(lead.get() + translationY),
      );
      pull.set(Math.min(next, MAX));
      if (!busy.get()) armed.set(next >= TRIGGER);
    })
    .onEnd((_event, isReleased) => {
      if (!isReleased || !armed.get() || busy.get() || triggered.get()) {
        release();
        return;
      }
      dragging.set(false);
      // Before `armed` goes off, so that the mark morphs on.
      busy.set(true);
      triggered.set(true);
      armed.set(false);
      finished.set(false);
      pull.set(withSpring(HOLD, settle));
      scheduleOnRN(refresh);
    })
    .onFinalize(() => {
      if (dragging.get()) release();
    });

  const contentStyle = useAnimatedStyle(() => ({ transform: [{ translateY: pull.get() }] }));

  return {
    gesture,
    scrolling,
    contentStyle,
    refreshing,
    indicator: (
      <PullIndicator pull={pull} morph={morph} busy={busy} label={refreshing ? label : undefined} />
    ),
    wantsTouch: (dx, dy) =>
      enabled &&
      !busy.get() &&
      scrollY.get() <= 0 &&
      (dragging.get() || (dy > 0 && dy > Math.abs(dx))),
  };
}

/** The scroll offset that tells whether the page is at its top. */
export function usePullScroll() {
  const scrollY = useSharedValue(0);
  return {
    scrollY,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      scrollY.set(nativeEvent.contentOffset.y),
  };
}
