import { SWIPE_COMMIT, SWIPE_FLING } from '@/presentation/swipeGeometry';
import { navMenuMotion } from '@/presentation/tokens/motion';
import { layout } from '@/presentation/tokens/sizes';

const REVEAL_AT = layout.tabbarHeight * navMenuMotion.revealAfterRows;

type PanelRelease = {
  /** The speed of the drag in points per second; down is positive. */
  velocityY: number;
  /** How far the panel is open, from 0 to 1. */
  expand: number;
  wasOpen: boolean;
};

/** Whether a panel that is let go opens: a fling goes where it points, else the place decides. */
export function opensOnRelease({ velocityY, expand, wasOpen }: PanelRelease): boolean {
  'worklet';
  if (Math.abs(velocityY) > SWIPE_FLING) return velocityY < 0;
  return expand > (wasOpen ? 1 - SWIPE_COMMIT : SWIPE_COMMIT);
}

/** Whether the dock has grown enough, in points, for the panel's content to show in it. */
export function revealsContent(growth: number, isShown: boolean): boolean {
  'worklet';
  return isShown ? growth > REVEAL_AT - navMenuMotion.revealHysteresis : growth >= REVEAL_AT;
}
