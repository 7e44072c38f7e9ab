import { space } from '../tokens/sizes';
import { fontSize, leading } from '../tokens/type';

/** Windows lower than this, and very large type, leave room for three rows only. */
const LOW_WINDOW = space[24] * 7;
const LARGE_TYPE = 1.5;

/** The height of the rows and how many of them show. */
export function pickerMetrics(windowHeight: number, fontScale: number) {
  const textHeight = Math.ceil(fontSize.xl * leading.display * fontScale);
  return {
    rowHeight: Math.max(space[12], textHeight + space[3]),
    rows: windowHeight < LOW_WINDOW || fontScale > LARGE_TYPE ? 3 : 5,
  };
}

/** The row nearest to the band in the middle, when the list is scrolled this far. */
export function settledRow(offset: number, rowHeight: number, rowCount: number): number {
  return clampRow(Math.round(offset / rowHeight), rowCount);
}

export function clampRow(row: number, rowCount: number): number {
  return Math.max(0, Math.min(row, rowCount - 1));
}

/** The row under a finger, `y` below the wheel's band, or null above the first and below the last. */
export function touchedRow(
  y: number,
  offset: number,
  rowHeight: number,
  rowCount: number,
): number | null {
  'worklet';
  const row = Math.floor((y + offset) / rowHeight);
  return row >= 0 && row < rowCount ? row : null;
}
