import {
  cancelAnimation,
  Easing,
  ReduceMotion,
  type SharedValue,
  useAnimatedReaction,
  useSharedValue,
  withDelay,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';
import { settlingSpring } from '@/platform/spring';
import { duration } from '@/presentation/tokens/motion';
import { HOLD, TUCK_OFFSET } from './pullGeometry';
import { REFRESH_MORPH_DURATION, REFRESH_MORPH_PAUSE } from './RefreshMark';

const FOLD_EASING = Easing.bezier(0.23, 1, 0.32, 1);
const MORPH_EASING = Easing.bezier(0.77, 0, 0.175, 1);

/** Where a pulled page stands, and its ways back. All of it lives on the interface thread. */
export function usePullMotion(startsRefreshing: boolean, scrollY: SharedValue<number>) {
  /** How far the page is pulled down. */
  const pull = useSharedValue(0);
  /** How far the mark has turned into its dots, and when it will have, in epoch milliseconds. */
  const morph = useSharedValue(startsRefreshing ? 1 : 0);
  const morphDeadline = useSharedValue(0);
  /** A refresh is shown, from its start until the page has folded back. */
  const busy = useSharedValue(startsRefreshing);
  /** The page is pulled so far that letting go refreshes. */
  const armed = useSharedValue(false);
  /** The refresh is over, and the page is about to fold back. */
  const finished = useSharedValue(false);
  const dragging = useSharedValue(false);

  const isStill = useReduceMotion();
  const reduceMotion = isStill ? ReduceMotion.Always : ReduceMotion.Never;
  const settle = { ...settlingSpring(duration.slow), reduceMotion };
  const fold = { duration: duration.base, easing: FOLD_EASING, reduceMotion };

  /** Never before the mark has finished turning into its dots. */
  function foldBack() {
    'worklet';
    const wait = busy.get() && morph.get() < 1 ? Math.max(0, morphDeadline.get() - Date.now()) : 0;
    const run = withTiming(0, fold, (completed) => {
      if (!completed) return;
      busy.set(false);
      armed.set(false);
      finished.set(false);
      cancelAnimation(morph);
      morph.set(0);
    });
    pull.set(wait > 0 ? withDelay(wait, run, reduceMotion) : run);
  }

  function settleDown() {
    'worklet';
    pull.set(withSpring(busy.get() ? HOLD : 0, settle));
  }

  function startRefresh() {
    'worklet';
    busy.set(true);
    // One that was folding away is a new one now.
    finished.set(false);
    if (!dragging.get()) settleDown();
  }

  function finishRefresh() {
    'worklet';
    finished.set(true);
    if (!dragging.get()) foldBack();
  }

  /** Ends a drag. True when it has started a refresh. */
  function letGo(isReleased: boolean): boolean {
    'worklet';
    const starts = isReleased && armed.get() && !busy.get();
    dragging.set(false);
    if (starts) startRefresh();
    // After `busy` is on, so that the mark morphs on.
    armed.set(false);
    if (starts) return true;
    if (finished.get()) foldBack();
    else settleDown();
    return false;
  }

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

  return { pull, morph, busy, armed, dragging, startRefresh, finishRefresh, letGo };
}
