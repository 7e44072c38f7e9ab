import { space } from '@/presentation/tokens/sizes';

/** Index of the last stop. */
export const LAST = 2;
/** The gap between the bar's edge and the thumb. */
export const INSET = space[1];

const ORBIT = space[16];
const ORBIT_TURN = Math.PI / 2.4;

const held = (position: number) => {
  'worklet';
  return Math.min(Math.max(position, 0), LAST);
};

/** Where the thumb is, in stops, once a finger has moved it this far. */
export function draggedPosition(from: number, distance: number, segment: number): number {
  'worklet';
  return held(from + distance / segment);
}

export function nearestStop(position: number): number {
  'worklet';
  return held(Math.round(position));
}

/** The stop under a finger this far into the bar. */
export function stopAt(x: number, segment: number): number {
  'worklet';
  return held(Math.floor((x - INSET) / segment));
}

/** Where a picture hangs on its arc: upright in the middle when its own stop is shown. */
export function placeOnArc(shown: number, at: number) {
  'worklet';
  const offset = shown - at;
  const angle = -offset * ORBIT_TURN;
  const near = Math.max(0, 1 - 1.6 * Math.abs(offset));
  return {
    opacity: near,
    translateX: ORBIT * Math.sin(angle),
    translateY: ORBIT * (1 - Math.cos(angle)),
    turn: -30 * offset,
    scale: 0.7 + 0.3 * near,
  };
}
