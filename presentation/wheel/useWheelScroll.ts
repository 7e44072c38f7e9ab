import { Gesture } from 'react-native-gesture-handler';
import {
  type SharedValue,
  useAnimatedScrollHandler,
  useSharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { systemClock } from '@/platform/clock';
import { duration } from '../tokens/motion';
import { space } from '../tokens/sizes';
import { touchedRow } from './wheelGeometry';

/** A wheel that no finger holds has settled when it hasn't moved for this long. */
export const REST = duration.fast;

/** How long a tap may last, in milliseconds. */
const LONG_TAP = 60_000;

type WheelPosition = { offset: number; movedAt: number };

type WheelScrollOptions = {
  initialOffset: number;
  rowCount: number;
  rowHeight: number;
  /** The gap between the top of the wheel and its band. */
  inset: number;
  /** Runs when the wheel begins to move. */
  onStir: () => void;
  onTap: (row: number) => void;
};

/** What the interface thread does for a wheel: it notes where the list is, and finds tapped rows. */
export function useWheelScroll({
  initialOffset,
  rowCount,
  rowHeight,
  inset,
  onStir,
  onTap,
}: WheelScrollOptions) {
  const scroll = useSharedValue<WheelPosition>({ offset: initialOffset, movedAt: 0 });

  const onScroll = useAnimatedScrollHandler(({ contentOffset: { y } }) => {
    const { offset, movedAt } = scroll.get();
    if (Math.abs(y - offset) < 1) return;
    const now = Date.now();
    scroll.set({ offset: y, movedAt: now });
    if (now - movedAt >= REST) scheduleOnRN(onStir);
  });

  const tap = Gesture.Tap()
    .maxDistance(space[2])
    .maxDuration(LONG_TAP)
    .onTouchesDown(({ numberOfTouches }, gesture) => {
      // A touch that stops the wheel chooses nothing.
      if (numberOfTouches > 1 || Date.now() - scroll.get().movedAt < REST) gesture.fail();
    })
    .onEnd(({ y }, isTap) => {
      const row = touchedRow(y - inset, scroll.get().offset, rowHeight, rowCount);
      if (isTap && row !== null) scheduleOnRN(onTap, row);
    });

  return { scroll, onScroll, tap };
}

/** Runs when the wheel has come to rest, after the delay at the earliest. The result cancels it. */
export function onceStill(
  scroll: SharedValue<WheelPosition>,
  delayMs: number,
  run: () => void,
): () => void {
  let cancel = systemClock.after(delayMs, look);
  function look() {
    const restLeft = scroll.get().movedAt + REST - systemClock.now();
    if (restLeft > 0) cancel = systemClock.after(restLeft, look);
    else run();
  }
  return () => cancel();
}
