import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ViewStyle } from 'react-native';
import type { NativeGesture, PanGesture } from 'react-native-gesture-handler';
import {
  type AnimatedStyle,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';
import { scheduleOnUI } from 'react-native-worklets';
import { PullIndicator } from './PullIndicator';
import { usePullGesture } from './usePullGesture';
import { usePullMotion } from './usePullMotion';

type PullRefreshOptions = {
  /** The screen's own word that a refresh is running. */
  refreshing: boolean;
  onRefresh: () => unknown;
  /** The page's scroll offset, from `usePullScroll`. */
  scrollY: SharedValue<number>;
  /** What the screen reader says meanwhile, in English. */
  label: string;
  enabled?: boolean;
};

/** What `PullRefresh` takes, with the indicator for the screen's `headerOverlay`. */
export type PullRefreshControl = {
  gesture: PanGesture;
  /** The page's own scrolling, which shares its touches with the pull. */
  scrolling: NativeGesture;
  /** Whether a touch that has moved this far is a pull. */
  wantsTouch: (dx: number, dy: number) => boolean;
  contentStyle: AnimatedStyle<ViewStyle>;
  refreshing: boolean;
  indicator: ReactNode;
};

/** Runs `onRefresh` when the page is pulled down from its top and let go. */
export function usePullRefresh({
  refreshing,
  onRefresh,
  scrollY,
  label,
  enabled = true,
}: PullRefreshOptions): PullRefreshControl {
  const motion = usePullMotion(refreshing, scrollY);
  const { pull, morph, busy, startRefresh, finishRefresh } = motion;

  const latestRefresh = useRef(onRefresh);
  const inFlight = useRef(false);
  useLayoutEffect(() => {
    latestRefresh.current = onRefresh;
  }, [onRefresh]);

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
    scheduleOnUI(finishRefresh);
  }

  const follow = useEffectEvent((isRefreshing: boolean) => {
    if (isRefreshing) scheduleOnUI(startRefresh);
    else if (!inFlight.current && busy.get()) scheduleOnUI(finishRefresh);
  });
  useEffect(() => follow(refreshing), [refreshing]);

  const contentStyle = useAnimatedStyle(() => ({ transform: [{ translateY: pull.get() }] }));
  return {
    ...usePullGesture({ motion, scrollY, enabled, onRefresh: refresh }),
    contentStyle,
    refreshing,
    indicator: (
      <PullIndicator pull={pull} morph={morph} busy={busy} label={refreshing ? label : undefined} />
    ),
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
