import { useEffect, useEffectEvent } from 'react';
import type { UsePullTouches } from './pullTouches.types';

export const usePullTouches: UsePullTouches = (view, wants) => {
  const isWanted = useEffectEvent(wants);

  useEffect(() => {
    const element = view.current as unknown as HTMLElement;
    let startX = 0;
    let startY = 0;

    function begin({ touches: [touch] }: TouchEvent) {
      if (!touch) return;
      startX = touch.clientX;
      startY = touch.clientY;
    }
    function move(event: TouchEvent) {
      const [touch] = event.touches;
      if (!touch || !event.cancelable) return;
      if (isWanted(touch.clientX - startX, touch.clientY - startY)) event.preventDefault();
    }

    element.addEventListener('touchstart', begin, { passive: true });
    element.addEventListener('touchmove', move, { passive: false });
    return () => {
      element.removeEventListener('touchstart', begin);
      element.removeEventListener('touchmove', move);
    };
  }, [view]);
};
