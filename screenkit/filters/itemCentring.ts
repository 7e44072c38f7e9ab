import { type Clock, systemClock } from '@/platform/clock';
import { centeredFilterOffset } from './filterGeometry';

type ActiveItem = { index: number; key: string };

/**
 * Brings the active item of a rail to the middle once it is laid out, and again when the item or
 * the layout changes. However much changes at once, the rail scrolls once.
 */
export function makeItemCentring(
  scrollTo: (x: number, animated: boolean) => void,
  clock: Clock = systemClock,
) {
  const boxes = new Map<number, { x: number; width: number }>();
  let viewport = 0;
  let content = 0;
  let active: ActiveItem | null = null;
  let prefersStill = false;
  let centredOn: string | null = null;
  let cancelRequest = () => {};

  function centre() {
    const box = active && boxes.get(active.index);
    if (!active || !box || viewport <= 0 || content <= 0) return;
    const signature = [active.key, box.x, box.width, viewport, content].join();
    if (signature === centredOn) return;
    const goal = centeredFilterOffset(box.x, box.width, viewport, content);
    scrollTo(goal, centredOn !== null && !prefersStill);
    centredOn = signature;
  }

  function request() {
    cancelRequest();
    cancelRequest = clock.nextFrame(centre);
  }

  return {
    follow(item: ActiveItem | null, still: boolean) {
      active = item;
      prefersStill = still;
      request();
      return () => cancelRequest();
    },
    setViewport(width: number) {
      viewport = width;
      request();
    },
    setContent(width: number) {
      content = width;
      request();
    },
    setItem(index: number, box: { x: number; width: number }) {
      boxes.set(index, box);
      request();
    },
  };
}
