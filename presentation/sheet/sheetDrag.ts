import { SWIPE_FLING } from '../swipeGeometry';
import { space } from '../tokens/sizes';

/** How far a sheet can be pulled above its open position. It carries this much below its content. */
export const SHEET_OVERDRAG = space[6] + space[1];

/** How much slower than the finger the sheet moves above its open position. */
const RESISTANCE = 2.5;

const COMMIT_DISTANCE = space[24];

/** How far below its open position a sheet is drawn, for where the finger has carried it. */
export function draggedOffset(carried: number): number {
  'worklet';
  return carried >= 0 ? carried : -Math.min(SHEET_OVERDRAG, -carried / RESISTANCE);
}

/** Whether a release closes the sheet: by its direction when it is fast, else by the distance. */
export function closesOnRelease(offset: number, velocity: number, sheetHeight: number): boolean {
  'worklet';
  if (Math.abs(velocity) > SWIPE_FLING) return velocity > 0;
  return offset > Math.min(COMMIT_DISTANCE, sheetHeight / 3);
}
