/**
 * How large Android draws sizes of type since version 14, in points by the chosen type size: small
 * ones grow with it, large ones less. Between these it goes evenly from one to the next.
 */
const SIZES = [0, 8, 10, 12, 14, 18, 20, 24, 30, 100];
const GROWN: readonly (readonly [scale: number, sizes: readonly number[]])[] = [
  [1, SIZES],
  [1.15, [0, 9.2, 11.5, 13.8, 16.4, 19.8, 21.8, 25.2, 30, 100]],
  [1.3, [0, 10.4, 13, 15.6, 18.8, 21.6, 23.6, 26.4, 30, 100]],
  [1.5, [0, 12, 15, 18, 22, 24, 26, 28, 30, 100]],
  [1.8, [0, 14.4, 18, 21.6, 24.4, 27.6, 30.8, 32.8, 34.8, 100]],
  [2, [0, 16, 20, 24, 26, 30, 34, 36, 38, 100]],
];

/** Finds the place of a value in one row, and tells what stands there in the other. */
function across(value: number, from: readonly number[], to: readonly number[]): number {
  const next = from.findIndex((size) => size >= value);
  // Sizes beyond the table don't grow.
  if (next <= 0) return value;
  const [low = 0, high = 0] = from.slice(next - 1);
  const [lowTo = 0, highTo = 0] = to.slice(next - 1);
  return lowTo + ((value - low) / (high - low)) * (highTo - lowTo);
}

/** The table's sizes at a type size. Null where all grow alike: at 1, and beyond the table. */
function grownSizes(scale: number): readonly number[] | null {
  const next = GROWN.findIndex(([row]) => row >= scale);
  const [low, high] = next > 0 ? GROWN.slice(next - 1) : [];
  if (!low || !high) return null;
  const part = (scale - low[0]) / (high[0] - low[0]);
  return SIZES.map((_, index) => {
    const [from = 0, to = 0] = [low[1][index], high[1][index]];
    return from + part * (to - from);
  });
}

export function grownSize(size: number, scale: number): number {
  const grown = grownSizes(scale);
  return grown ? across(size, SIZES, grown) : size * scale;
}

/**
 * The line's height that keeps its share of the type. The phone grows each by itself, so that a line,
 * which is the larger of the two, would cut its letters off.
 */
export function fittingLine(fontSize: number, lineHeight: number, scale: number): number {
  const grown = grownSizes(scale);
  if (!grown) return lineHeight;
  const wanted = (lineHeight / fontSize) * across(fontSize, SIZES, grown);
  return Math.max(lineHeight, across(wanted, grown, SIZES));
}
