/** One row of what `npm run bench` prints. */
export type Benchmark = {
  name: string;
  /** Called again and again. What counts is the time that it takes, or the number that it gives. */
  run: () => unknown;
  /** How often; a slow one is measured less often. */
  runs?: number;
  unit?: 'ms' | 'MB';
  /** The median may be this high; beyond it the measurements fail. */
  limit?: number;
};
