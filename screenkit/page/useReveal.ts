import { use } from 'react';
import type { View } from 'react-native';
import { space } from '@/presentation/tokens/sizes';
import { EmptyStateViewport } from './screenContexts';

/**
 * Gives a function that scrolls the page until the end of a part, where its message stands, shows, or
 * as much of it as there is room for.
 */
export function useReveal() {
  const viewport = use(EmptyStateViewport);
  return (part: View | null, isWhole = false) => {
    viewport?.view.current?.measureInWindow((_pageX, pageY) => {
      part?.measureInWindow((_x, y, _width, height) => {
        const end = y + height - pageY;
        const lowest = viewport.height - viewport.bottomClearance;
        const highest = Math.min(space[16] + (isWhole ? height : 0), lowest);
        if (end > lowest) viewport.scrollBy(end - lowest);
        else if (end < highest) viewport.scrollBy(end - highest);
      });
    });
  };
}
