/*
 * Moves each outline point by point towards its dot and checks that it ends on a circle of radius
 * 10 and keeps enough area on the way.
 */
import { CYAN_OUTLINE, INK_OUTLINE } from './markOutlines';

const PROGRESS = [0, 0.25, 0.5, 0.75, 1];

test.each([
  ['cyan', CYAN_OUTLINE, 35],
  ['ink', INK_OUTLINE, 65],
])('the %s part flows to its dot without folding over', (_part, outline, centreX) => {
  expect(outline).toHaveLength(96);
  for (const [, , dotX, dotY] of outline) {
    expect(Math.hypot(dotX - centreX, dotY - 50)).toBeCloseTo(10, 1);
  }
  const dotArea = Math.PI * 100;
  for (const progress of PROGRESS) {
    expect(areaAt(outline, progress)).toBeGreaterThan(dotArea * 0.9);
  }
});

/** What the outline encloses; a part that folds over itself encloses next to nothing. */
function areaAt(outline: typeof CYAN_OUTLINE, progress: number): number {
  const points = outline.map(
    ([x, y, dotX, dotY]) => [x + (dotX - x) * progress, y + (dotY - y) * progress] as const,
  );
  // The shoelace sum gives twice the area, with a sign that depends on the direction; the modulo
  // joins the last point to the first.
  const doubled = points.reduce((sum, [x, y], index) => {
    const [nextX, nextY] = points[(index + 1) % points.length] ?? [x, y];
    return sum + x * nextY - nextX * y;
  }, 0);
  return Math.abs(doubled) / 2;
}
