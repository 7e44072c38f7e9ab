/* All distances are points, all speeds points per second; down and right are positive. */

/** The release speed that counts as a fling. */
const FLING = 700;

/** Whether a card that is let go leaves sideways: -1 to the left, 1 to the right, 0 stays. */
export function swipeDirection(distance: number, speed: number, hostWidth: number): -1 | 0 | 1 {
  'worklet';
  if (Math.abs(distance) <= hostWidth / 4 && Math.abs(speed) <= FLING) return 0;
  return (distance || speed) > 0 ? 1 : -1;
}

type DragRelease = 'clear' | 'spread' | 'fold';

type Release = {
  /** The stack was spread when the drag began. */
  isSpread: boolean;
  distance: number;
  speed: number;
  /** How far the stack is spread, from 0 to 1. */
  progress: number;
};

/** Where a stack goes that was dragged up or down and let go. */
export function releaseOf({ isSpread, distance, speed, progress }: Release): DragRelease {
  'worklet';
  if (isSpread) {
    if (distance < -32 && speed < -2 * FLING) return 'clear';
    return distance < -24 || speed < -FLING ? 'fold' : 'spread';
  }
  if (distance < -32 || speed < -FLING) return 'clear';
  return distance > 24 || speed > FLING || progress > 0.5 ? 'spread' : 'fold';
}

/** How far the cards give way to a finger that pulls the spread stack further down. */
export function rubberBand(distance: number, travelLeft: number, pullAtStart: number): number {
  'worklet';
  const down = Math.max(0, distance);
  const beyond = Math.max(0, down - travelLeft);
  const follow = Math.min(8, 0.06 * down);
  return Math.min(16, pullAtStart + follow + (8 * beyond) / (beyond + 32));
}
