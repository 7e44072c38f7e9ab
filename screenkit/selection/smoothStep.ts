/** Eases from 0 to 1 at both ends. */
export function smoothStep(share: number): number {
  'worklet';
  const t = Math.min(Math.max(share, 0), 1);
  return t * t * (3 - 2 * t);
}
