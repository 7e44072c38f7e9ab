import { CYAN_OUTLINE, INK_OUTLINE } from '@/assets/vectors/markOutlines';

export { CYAN_OUTLINE, INK_OUTLINE };

/** The radius of a dot in units of the mark's box, 100 by 100. */
export const REFRESH_DOT_RADIUS = 10;
/** The way between the two dots: in one leg of their bounce each goes to the other's place. */
export const REFRESH_DOT_TRAVEL = 30;

/**
 * One part of the brand mark as path data: at `progress` 0 its brand shape, at 1 its dot, which
 * `phase` moves sideways from its own place (0) to the other's (1).
 */
export function outline(
  points: typeof CYAN_OUTLINE,
  progress: number,
  phase: number,
  cyan: boolean,
): string {
  'worklet';
  const travel = (cyan ? 1 : -1) * REFRESH_DOT_TRAVEL * phase * progress;
  const path = points.map(([x, y, dotX, dotY]) => {
    const nextX = x + (dotX - x) * progress + travel;
    const nextY = y + (dotY - y) * progress;
    return `${nextX} ${nextY}`;
  });
  return `M${path.join('L')}Z`;
}

/** The dot that shows where the two dots overlap, in the blend of their colours. */
export function blendedDot(phase: number) {
  'worklet';
  const separation = Math.abs(1 - 2 * phase) * REFRESH_DOT_TRAVEL;
  const overlap = Math.max(0, 1 - separation / (2 * REFRESH_DOT_RADIUS));
  return { opacity: overlap ** 3, r: REFRESH_DOT_RADIUS * (0.55 + 0.45 * overlap) };
}
