/** "63.8%". Rounded before it is written: `toFixed` alone loses exact halves. */
export function shownRate(percent: number): string {
  return `${(Math.round(percent * 10) / 10).toFixed(1)}%`;
}
