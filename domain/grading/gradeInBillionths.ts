/**
 * A grade as a whole number of billionths, for comparing it with a limit. Sums of binary fractions
 * miss by a trace: work worth exactly 70 can add up to 69.99999999999999.
 */
export function gradeInBillionths(grade: number): number {
  return Math.round(grade * 1e9);
}
