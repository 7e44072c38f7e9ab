/*
 * Builds icons in a single colour by cutting shapes out of solid ones, and keeps them by name.
 * Each is drawn around an origin of its own and then moved to about the middle of the picture, so
 * coordinates left of that point or above it are negative.
 */
import { box, oval, polygon } from './shapes';
import { type Drawing, flat, place, without } from './solid';

/** Solid pictures of one colour, which the app tints; 240 by 240. */
const INK = '#1b2430';

/**
 * Reaches from 78 to 112 above the origin and is then turned round it. The sun's disc has a radius
 * of 56, so 22 stay free between the two.
 */
const ray = (turn: number): Drawing => place({ turn }, flat(box(-9, -112, 18, 34, 9), INK));

/**
 * Details are gaps, since one colour can't set them off. Where a round badge lies on a sheet, the
 * sheet first loses a wider disc, 54 against 43 in 'new-assessment-solid', so a ring of 11 parts
 * them. In 'theme/system' the arc of radius 28 and width 8 ends at 32, flush with the half disc.
 */
export const icons: Record<string, Drawing> = {
  'take-attendance-solid': place(
    { x: 120, y: 126 },
    without(
      [
        { line: 'M-44 -20L-32 -8L-10 -32', width: 13 },
        { line: 'M-44 36L-32 48L-10 24', width: 13 },
        { line: 'M16 -20H44', width: 13 },
        { line: 'M16 36H44', width: 13 },
        box(-42, -106, 84, 44, 18),
      ],
      flat(box(-82, -88, 164, 190, 30), INK),
    ),
    flat(box(-32, -104, 64, 32, 13), INK),
  ),
  'new-assessment-solid': place(
    { x: 114, y: 120 },
    without(
      [
        { line: 'M-44 -38H10', width: 13 },
        { line: 'M-44 0H30', width: 13 },
        { line: 'M-44 38H-10', width: 13 },
        oval(58, 58, 54),
      ],
      flat(box(-80, -98, 148, 196, 30), INK),
    ),
    without(
      [
        { line: 'M58 36V80', width: 13 },
        { line: 'M36 58H80', width: 13 },
      ],
      flat(oval(58, 58, 43), INK),
    ),
  ),
  'send-report-solid': place(
    { x: 116, y: 120 },
    without(
      [
        { line: 'M-44 -46H34', width: 13 },
        { line: 'M-44 -10H34', width: 13 },
        { line: 'M-44 26H-14', width: 13 },
        oval(56, 58, 56),
      ],
      flat(box(-80, -98, 154, 196, 30), INK),
    ),
    without([{ line: 'M56 82V38M38 54L56 36L74 54', width: 13 }], flat(oval(56, 58, 45), INK)),
  ),
  'send-alert-solid': place(
    { x: 120, y: 114 },
    without(
      [{ line: 'M0 -46V8', width: 17 }, oval(0, 36, 10)],
      flat(
        [
          box(-100, -86, 200, 164, 40),
          polygon(
            [
              [-58, 60],
              [10, 60],
              [-50, 112],
            ],
            8,
          ),
        ],
        INK,
      ),
    ),
  ),
  'theme/light': place(
    { x: 120, y: 120 },
    flat(oval(0, 0, 56), INK),
    [0, 45, 90, 135, 180, 225, 270, 315].map(ray),
  ),
  'theme/dark': place(
    { x: 120, y: 120 },
    without(oval(46, -38, 74), flat(oval(-8, 8, 92), INK)),
    flat(
      polygon(
        [
          [56, -74],
          [64, -50],
          [88, -42],
          [64, -34],
          [56, -10],
          [48, -34],
          [24, -42],
          [48, -50],
        ],
        4,
      ),
      INK,
    ),
  ),
  'theme/system': place(
    { x: 120, y: 120 },
    without([box(-44, -82, 88, 146, 10), oval(0, 84, 7)], flat(box(-62, -106, 124, 212, 30), INK)),
    without('M0 -60H60V60H0Z', flat(oval(0, -10, 32), INK)),
    flat({ line: 'M0 -38A28 28 0 0 1 0 18', width: 8 }, INK),
  ),
};
