import { use, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { space } from '@/presentation/tokens/sizes';
import { EmptyStateViewport } from '@/screenkit/page/screenContexts';

/** Stands between two parts, and between the header and the first one in sight. */
export const PART_GAP = space[2];

/**
 * For a page that opens at its end: how high its last part has to be so that none above it lies half
 * under the header. `needed` is about what the last part takes by itself.
 */
export function useWholeParts(needed: number) {
  const viewport = use(EmptyStateViewport);
  const [tops, setTops] = useState<readonly number[]>([]);
  const room = viewport ? viewport.height - viewport.bottomClearance : 0;
  return {
    lastHeight: heightOfLast(room, tops, needed),
    placePart:
      (index: number) =>
      ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
        setTops((known) => Object.assign([...known], { [index]: layout.y })),
  };
}

/** `room` is what the page shows at once, `tops` are where its parts begin. */
export function heightOfLast(
  room: number,
  tops: readonly number[],
  needed: number,
): number | undefined {
  const left = room - (tops.at(-1) ?? 0);
  if (room <= 0 || left >= needed) return undefined;
  const heights = tops.map((top) => left + top - PART_GAP);
  return heights.find((height) => height >= needed) ?? heights.at(-1);
}
