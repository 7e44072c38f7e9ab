import { inBillionths } from '../grading/inBillionths';

/** What stands in the place of a figure that there isn't. */
const NONE = '—';

/** "63.8%", or a dash where there is no rate. */
export function shownRate(percent: number | null): string {
  return percent === null ? NONE : `${shownAverage(percent)}%`;
}

/**
 * "63.8", or a dash where there is no average. Rounded before it is written: `toFixed` alone loses
 * exact halves. Rounded to billionths before that, or 51 / 80 * 100, which comes to
 * 63.74999999999999, would lose its half too.
 */
export function shownAverage(average: number | null): string {
  return average === null ? NONE : (Math.round(inBillionths(average) / 1e8) / 10).toFixed(1);
}
