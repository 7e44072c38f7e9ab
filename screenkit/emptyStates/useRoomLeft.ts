import { type RefObject, use, useEffect, useEffectEvent, useState } from 'react';
import type { View } from 'react-native';
import { EmptyStateViewport } from '../page/screenContexts';

/** How high the page still is from the top of a block on it. Measure after each layout. */
export function useRoomLeft(block: RefObject<View | null>, isWanted: boolean) {
  const viewport = use(EmptyStateViewport);
  const [room, setRoom] = useState(0);

  function measure() {
    const page = viewport?.view.current;
    if (!isWanted || !page || viewport.height <= 0) return;
    const { height, bottomClearance } = viewport;
    block.current?.measureLayout(
      page,
      (_left, top) => {
        const next = Math.max(0, height - bottomClearance - top);
        // Smaller changes come from the measuring itself.
        setRoom((last) => (Math.abs(next - last) < 1 ? last : next));
      },
      // A block that is gone needs no height.
      () => undefined,
    );
  }

  const measureAgain = useEffectEvent(measure);
  // biome-ignore lint/correctness/useExhaustiveDependencies: they only say when.
  useEffect(() => measureAgain(), [isWanted, viewport]);

  return { room: isWanted ? room : 0, measure };
}
