import type { SelectionBox } from './selectionMotion';
import { smoothStep } from './smoothStep';

/**
 * How much of an option the pill covers, from 0 to 1. The option's colours follow it, so that its
 * text turns bright just as the pill passes. An option that isn't measured counts as chosen or not.
 */
export function coverage(
  box: SelectionBox | undefined,
  selected: boolean,
  x: number,
  y: number,
  width: number,
  height: number,
  visible: number,
): number {
  'worklet';
  if (!box || visible === 0 || width <= 0 || height <= 0) return selected ? 1 : 0;
  if (box.width <= 0 || box.height <= 0) return 0;
  const across = Math.min(x + width, box.x + box.width) - Math.max(x, box.x);
  const down = Math.min(y + height, box.y + box.height) - Math.max(y, box.y);
  const share =
    (Math.max(0, across) / Math.min(width, box.width)) *
    (Math.max(0, down) / Math.min(height, box.height));
  return smoothStep(share);
}
