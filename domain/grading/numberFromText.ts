/** A typed number as a number; a text that is none becomes NaN, which every schema refuses. */
export function numberFromText(value: unknown): unknown {
  if (typeof value !== 'string') {
    return value;
  }
  return value.trim() === '' ? Number.NaN : Number(value);
}
