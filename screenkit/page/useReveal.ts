import { use } from 'react';
import type { View } from 'react-native';
import { space } from '@/presentation/tokens/sizes';
import { EmptyStateViewport } from './screenContexts';

/** Gives a function that scrolls the page until the end of a part, where its message stands, shows. */
export function useReveal() {
  const viewport = use(EmptyStateViewport);
  return (part: View | null) => {
    viewport?.view.current?.measureInWindow((_pageX, pageY) => {
      part?.measureInWindow((_x, y, _width, height) => {
        const end = y + height - pageY;
        const highest = space[16];
        const lowest = viewport.height - viewport.bottomClearance;
        if (end > lowest) viewport.scrollBy(end - lowest);
        else if (end < highest) viewport.scrollBy(end - highest);
      });
    });
  };
}
