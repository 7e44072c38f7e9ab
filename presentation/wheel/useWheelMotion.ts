import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { useReduceMotion } from '@/platform/reduceMotion';
import { duration } from '../tokens/motion';
import { onceStill, REST, useWheelScroll } from './useWheelScroll';
import { clampRow, settledRow } from './wheelGeometry';

type WheelMotionOptions = {
  rowCount: number;
  selectedRow: number;
  rowHeight: number;
  /** The gap between the top of the wheel and its band. */
  inset: number;
  onSettle: (row: number) => void;
  onMoving: (moving: boolean) => void;
};

/** Turns a wheel to its value, and tells when it moves and where it settles. */
export function useWheelMotion({
  rowCount,
  selectedRow,
  rowHeight,
  inset,
  onSettle,
  onMoving,
}: WheelMotionOptions) {
  const list = useRef<ScrollView>(null);
  const restrained = useReduceMotion();
  const { scroll, onScroll, tap } = useWheelScroll({
    initialOffset: selectedRow * rowHeight,
    rowCount,
    rowHeight,
    inset,
    onStir: startMoving,
    onTap: moveTo,
  });

  const held = useRef(false);
  const moving = useRef(false);
  /** Where the wheel is going by itself. */
  const heading = useRef<number | null>(null);
  const cancelSettling = useRef(() => {});
  const placed = useRef({ row: -1, rowHeight, rowCount });
  const [, comparePlace] = useState(0);

  function settleAt(row: number) {
    cancelSettling.current();
    heading.current = null;
    moving.current = false;
    placed.current = { row, rowHeight, rowCount };
    onSettle(row);
    onMoving(false);
    // The caller may keep its value: the next render finds out and turns the wheel back.
    comparePlace((count) => count + 1);
  }

  const settle = useRef(() => {});

  function settleAfter(delayMs: number) {
    cancelSettling.current();
    cancelSettling.current = onceStill(scroll, delayMs, () => settle.current());
  }

  function jumpTo(row: number) {
    const offset = row * rowHeight;
    scroll.set({ offset, movedAt: 0 });
    list.current?.scrollTo({ y: offset, animated: false });
  }

  function startMoving() {
    if (moving.current) return;
    moving.current = true;
    onMoving(true);
    if (!held.current) settleAfter(REST);
  }

  function moveTo(row: number) {
    held.current = false;
    if (restrained) {
      jumpTo(row);
      settleAt(row);
      return;
    }
    startMoving();
    heading.current = row;
    scroll.set({ ...scroll.get(), movedAt: 0 });
    list.current?.scrollTo({ y: row * rowHeight, animated: true });
    settleAfter(duration.slower);
  }

  useLayoutEffect(() => {
    settle.current = () => {
      const { offset, movedAt } = scroll.get();
      const target = heading.current;
      if (target !== null && movedAt === 0) {
        // A busy phone has not begun to scroll there.
        jumpTo(target);
        settleAt(target);
      } else {
        settleAt(settledRow(offset, rowHeight, rowCount));
      }
    };

    const last = placed.current;
    const isInPlace =
      last.row === selectedRow && last.rowHeight === rowHeight && last.rowCount === rowCount;
    if (isInPlace) return;
    cancelSettling.current();
    heading.current = null;
    moving.current = held.current;
    placed.current = { row: selectedRow, rowHeight, rowCount };
    jumpTo(selectedRow);
    onMoving(held.current);
  });

  useEffect(() => () => cancelSettling.current(), []);

  return {
    tap,
    list: {
      ref: list,
      restrained,
      onScroll,
      onStep: (by: 1 | -1) => moveTo(clampRow((heading.current ?? selectedRow) + by, rowCount)),
      onHold: () => {
        held.current = true;
        heading.current = null;
        cancelSettling.current();
      },
      onLetGo: () => {
        // A tap has let go already, and the wheel moves by itself.
        if (!held.current) return;
        held.current = false;
        if (moving.current) settleAfter(REST);
      },
      // New rows have their height only now: the list could not scroll to them before.
      onContentSizeChange: () => {
        if (!moving.current) jumpTo(placed.current.row);
      },
    },
  };
}
