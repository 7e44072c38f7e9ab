/**
 * A figure as a whole number of billionths, for comparing it with a limit. Sums of binary
 * fractions miss by a trace: work worth exactly 70 can add up to 69.99999999999999.
 */
export function inBillionths(value: number): number {
  return Math.round(value * 1e9);
}
