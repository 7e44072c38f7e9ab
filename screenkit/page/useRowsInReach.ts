import { startTransition, use, useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { systemClock } from '@/platform/clock';
import { useWindowSize } from '@/platform/window';
import { ScrollListenContext } from './screenContexts';

const STEP = 12;
/** Until then the phone shows the rows that are there, before it works on others. */
const SEEN_MS = 32;
/** Rows so far down are there before the fastest fling, counted from the top of what shows. */
const SCREENS_AHEAD = 4;

/**
 * How many rows to draw in a page that scrolls as a whole: at first those in sight, then a few at a
 * time for as long as their end is near. `onLayout` belongs to the view around them.
 */
export function useRowsInReach(total: number, inSight: number) {
  const listen = use(ScrollListenContext);
  const ahead = SCREENS_AHEAD * useWindowSize().height;
  const offset = useRef(0);
  const height = useRef(0);
  const [most, setMost] = useState(inSight);
  if (total <= inSight && most > inSight) setMost(inSight);

  function grow() {
    // The rows begin somewhere below the page's top: their end is no nearer than this.
    if (most < total && height.current < offset.current + ahead) {
      startTransition(() => setMost(most + STEP));
    }
  }
  useEffect(() => systemClock.after(SEEN_MS, grow));
  useEffect(() =>
    listen?.((scrolled) => {
      offset.current = scrolled;
      grow();
    }),
  );
  return {
    count: Math.min(most, total),
    onLayout({ nativeEvent }: LayoutChangeEvent) {
      height.current = nativeEvent.layout.height;
    },
  };
}
