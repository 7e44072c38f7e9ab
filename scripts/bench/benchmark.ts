/** One row of what `npm run bench` prints. */
export type Benchmark = {
  name: string;
  /** Called again and again. What counts is the time that it takes, or the milliseconds that it gives. */
  run: () => unknown;
  /** How often; a slow one is measured less often. */
  runs?: number;
  /** The median may take this long; beyond it the measurements fail. */
  limitMs?: number;
};
