/** One row of what `npm run bench` prints. */
export type Benchmark = {
  name: string;
  /** Called again and again; only the time that it takes counts. */
  run: () => unknown;
  /** How often; a slow one is measured less often. */
  runs?: number;
  /** The median may take this long; beyond it the measurements fail. */
  limitMs?: number;
};
