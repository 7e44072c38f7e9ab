/** A share that can be drawn: from 0 to 100. */
export const asPercent = (percent: number): number => Math.min(Math.max(percent, 0), 100);
