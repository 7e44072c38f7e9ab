/** The highest and the lowest of some grades or scores; null when there are none. */
export const extremes = (values: readonly number[]) =>
  values.length > 0
    ? { highest: Math.max(...values), lowest: Math.min(...values) }
    : { highest: null, lowest: null };
