import { inBillionths } from '../grading/inBillionths';

/** Stands where there is no figure to show. */
const NONE = '—';

/** "63.8%", or a dash where there is no rate. */
export function shownRate(percent: number | null): string {
  return percent === null ? NONE : `${shownAverage(percent)}%`;
}

/** "64%", where there is little room or need for more. */
export const shownWholeRate = (percent: number | null) =>
  percent === null ? NONE : `${rounded(percent, 0)}%`;

/** "63.8", or a dash where there is no average. */
export const shownAverage = (average: number | null) => rounded(average, 1);

/** "79.13", or a dash: a grade before its conversion, and the parts that it is made of. */
export const shownInitialGrade = (grade: number | null) => rounded(grade, 2);

/**
 * Rounded before it is written: `toFixed` alone loses exact halves. Rounded to billionths before that,
 * or 51 / 80 * 100, which comes to 63.74999999999999, would lose its half too.
 */
function rounded(figure: number | null, decimals: number): string {
  if (figure === null) return NONE;
  const steps = 10 ** decimals;
  return (Math.round(inBillionths(figure) / (1e9 / steps)) / steps).toFixed(decimals);
}
