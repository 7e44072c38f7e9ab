/*
 * Holds the paths of the brand mark and builds the name from corner points. `shrink` moves those
 * points inwards before they are rounded, so one set of numbers serves different insets. The mark
 * stays unplaced until a drawing gives it a position and scale. The top and bottom of the letters
 * tie the two together, as the placing of both is fitted to them.
 */
import { hue } from './palette';
import { box, type Point, polygon } from './shapes';
import { type Drawing, flat, place } from './solid';

/**
 * The brand mark, in a box of 100 by 100: a seedling whose two leaves are also an open book and a
 * learner with raised arms.
 */
export const MARK = {
  arm: 'M10 24C10 20 12.5 18 16.5 18C31 19 41 25 43.5 35.4C44 37.3 43 38.2 41 38.2C24 38.2 10 33.6 10 24Z',
  stem: 'M90 22C90 19.5 88.5 18 86 18C64 18 47 33 42 56C40.3 64 40 70 40 76C40 80 42 82 45.3 82C48 82 49.7 80.5 50.2 77C51.6 67 55 61.2 62 57C77 48.5 89.5 38 90 22Z',
};

const LETTER_TOP = 285;
const LETTER_BOTTOM = 462;
const STEM = 46;

/** The letters of the name as solid outlines, drawn in by `inset` on every side. */
export function lettering(inset: number): string {
  const top = LETTER_TOP;
  const bottom = LETTER_BOTTOM;
  const middle = (top + bottom) / 2;
  const half = STEM / 2 - 3;
  // The rounding tightens with the inset, from 13 at 0 down to 3 from 10 upwards.
  const letter = (points: Point[]) => polygon(shrink(points, inset), Math.max(13 - inset, 3));
  // The middle bar is 2 * (20 - 2) = 36 high, the thinnest stroke of this letter, so the inset has
  // to stay under 18.
  const e = (x: number, width: number) =>
    letter([
      [x, top],
      [x + width, top],
      [x + width, top + STEM - 4],
      [x + STEM, top + STEM - 4],
      [x + STEM, middle - half + 2],
      [x + width - 16, middle - half + 2],
      [x + width - 16, middle + half - 2],
      [x + STEM, middle + half - 2],
      [x + STEM, bottom - STEM + 4],
      [x + width, bottom - STEM + 4],
      [x + width, bottom],
      [x, bottom],
    ]);
  const l = (x: number, width: number) =>
    letter([
      [x, top],
      [x + STEM, top],
      [x + STEM, bottom - STEM + 4],
      [x + width, bottom - STEM + 4],
      [x + width, bottom],
      [x, bottom],
    ]);
  const m = (x: number, width: number) =>
    letter([
      [x, bottom],
      [x, top],
      [x + STEM + 6, top],
      [x + width / 2, middle + 14],
      [x + width - STEM - 6, top],
      [x + width, top],
      [x + width, bottom],
      [x + width - STEM, bottom],
      [x + width - STEM, top + 74],
      [x + width / 2 + 14, bottom - 16],
      [x + width / 2 - 14, bottom - 16],
      [x + STEM, top + 74],
      [x + STEM, bottom],
    ]);
  const o = (x: number, width: number) => {
    const ring = (by: number) =>
      box(x + by, top + by, width - 2 * by, bottom - top - 2 * by, 88 - by);
    // The hole grows while the ring shrinks: at an inset of 5 they start 5 and 41 in, which leaves
    // a stroke of 36 out of 46.
    const hole = STEM - inset;
    const r = 88 - STEM + inset;
    const right = x + width - hole;
    const low = bottom - hole;
    const counter = `M${x + hole + r} ${top + hole}A${r} ${r} 0 0 0 ${x + hole} ${top + hole + r}V${low - r}A${r} ${r} 0 0 0 ${x + hole + r} ${low}H${right - r}A${r} ${r} 0 0 0 ${right} ${low - r}V${top + hole + r}A${r} ${r} 0 0 0 ${right - r} ${top + hole}Z`;
    return ring(inset) + counter;
  };
  // The name spans 506 to 1113 + 228 = 1341, so its middle is 923.5, the number by which the logo
  // centres it.
  return e(506, 156) + l(700, 146) + o(862, 214) + m(1113, 228);
}

/** Moves every edge of a clockwise outline inwards. */
function shrink(points: Point[], by: number): Point[] {
  if (by === 0) return points;
  const edge = (from: Point, to: Point) => {
    const length = Math.hypot(to[0] - from[0], to[1] - from[1]);
    // With y downwards, a top edge running right, (1, 0), gets the normal (0, 1), into the shape.
    // An anticlockwise outline would grow instead.
    const normal: Point = [-(to[1] - from[1]) / length, (to[0] - from[0]) / length];
    return { normal, reach: normal[0] * from[0] + normal[1] * from[1] + by };
  };
  // The new corner is where its two edges meet once both have moved. Neighbouring edges in one
  // line would make `cross` 0, and a repeated point a length of 0, so outlines must have neither.
  return points.map((point, index) => {
    const a = edge(points[(index + points.length - 1) % points.length] ?? point, point);
    const b = edge(point, points[(index + 1) % points.length] ?? point);
    const cross = a.normal[0] * b.normal[1] - a.normal[1] * b.normal[0];
    return [
      (a.reach * b.normal[1] - b.reach * a.normal[1]) / cross,
      (a.normal[0] * b.reach - b.normal[0] * a.reach) / cross,
    ];
  });
}

const WORDMARK_SCALE = 5.515;
/**
 * Puts the left edge of the mark, 10, at 121.7 and its top, 18, at 109. Its foot, 82, then lands
 * on 109 + 64 * 5.515 = 462, level with `LETTER_BOTTOM`.
 */
export const WORDMARK_MARK = {
  x: 121.7 - 10 * WORDMARK_SCALE,
  y: 109 - 18 * WORDMARK_SCALE,
  scale: WORDMARK_SCALE,
};

const mark = (arm: string, stem: string): Drawing => [flat(MARK.arm, arm), flat(MARK.stem, stem)];

/** The mark over the name, in two cyans that hold on the light and on the dark page: 800 by 800. */
export const logo: Drawing = [
  place({ x: 160, y: 20, scale: 4.8 }, mark(hue.cyanDeep, hue.cyan)),
  place(
    { x: 400 - 0.62 * 923.5, y: 520 - 0.62 * LETTER_TOP, scale: 0.62 },
    flat(lettering(0), hue.cyan),
  ),
];

/** The mark alone, in the middle of 1024 by 1024; `size` is that of its box. */
export const centredMark = (size: number, arm: string, stem: string): Drawing =>
  place({ x: 512 - size / 2, y: 512 - size / 2, scale: size / 100 }, mark(arm, stem));
