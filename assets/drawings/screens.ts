/*
 * Builds one drawing tree per screen name, and no SVG text yet: the helpers from solid return
 * leaves whose draw functions run only when the tree is flattened. Order in an array or argument
 * list is paint order, so a later part covers an earlier one. Nested placements multiply. In
 * 'settings-security' the padlock's y of -10 sits inside a scale of 1.8 at 310, 336, so its origin
 * lands at 310, 318 and its scale becomes 1.89. Stroke widths and depths grow with the scale too.
 * In 'profile' an oversized background is cut to the card by a clip, so its own edges needn't fit.
 */
import { hue } from './palette';
import {
  badge,
  bell,
  calendar,
  chartCard,
  clipboard,
  clock,
  closedBook,
  cloud,
  cycle,
  dots,
  easel,
  envelope,
  gear,
  goldStar,
  house,
  learner,
  magnifier,
  padlock,
  pencil,
  phone,
  plant,
  register,
  schoolhouse,
  sheet,
  shield,
  speechBubble,
  textLines,
  tick,
  warning,
} from './props';
import { box, oval } from './shapes';
import { type Drawing, flat, inside, place, solid } from './solid';
import { portrait } from './tarsier';

/**
 * Lays out eight square tiles in two rows of four, filled row by row from the upper left, as one
 * array that is itself a drawing. Columns are 60 apart and rows 62, so tiles 44 wide leave gaps of
 * 16 across and 18 down, and the block runs from -112 to 112, centred on x = 0. `picked` counts
 * from zero: 2 colours the third tile of the first row, at x = -112 + 2 * 60 = 8, y = -20. Day 5
 * falls in column 1 of row 1, at -52, 42. A number outside 0 to 7 leaves all of them in the plain
 * colour.
 */
const dayTiles = (picked: number): Drawing =>
  Array.from({ length: 8 }, (_, day) =>
    flat(
      box(-112 + (day % 4) * 60, -20 + Math.floor(day / 4) * 62, 44, 44, 13),
      day === picked ? hue.yellow : hue.mist,
    ),
  );

/** What each screen is about, on 672 by 672, told at 96 points. */
export const screens: Record<string, Drawing> = {
  'home-workspace': [
    place({ x: 330, y: 330, scale: 1.75 }, house()),
    place({ x: 560, y: 486, scale: 0.95 }, plant(hue.coral)),
  ],
  'my-classes': [
    place(
      { x: 336, y: 330, scale: 1.72 },
      easel(place({ x: -110, y: -26 }, textLines([190, 130], 48, '#ffffff'))),
    ),
    place({ x: 516, y: 500, scale: 1.1 }, goldStar(70)),
  ],
  attendance: [
    place({ x: 310, y: 356, scale: 1.68 }, clipboard(register(4))),
    place({ x: 520, y: 520, scale: 1 }, badge(92, hue.green, tick(92, '#ffffff', 26))),
  ],
  gradebook: [
    place(
      { x: 300, y: 338, scale: 1.95, turn: -5 },
      closedBook(
        hue.cyan,
        210,
        270,
        solid(oval(0, 0, 62), hue.paper, { depth: 8 }),
        flat(
          [
            { line: 'M-26 32L0 -34L26 32', width: 14 },
            { line: 'M-15 10H15', width: 12 },
          ],
          hue.cyanDeep,
        ),
      ),
    ),
    place({ x: 548, y: 366, scale: 1.65, turn: 14 }, pencil(hue.yellow)),
  ],
  'student-roster': [
    place(
      { x: 176, y: 330, scale: 1.3 },
      learner({ skin: '#e8b088', hair: '#3a2a2a', shirt: hue.yellow }),
    ),
    place(
      { x: 496, y: 330, scale: 1.3 },
      learner({ skin: '#c98a5f', hair: '#2a2020', shirt: hue.coral }),
    ),
    place(
      { x: 336, y: 392, scale: 1.72 },
      learner({ skin: '#dca077', hair: '#33232a', shirt: hue.cyan, long: true }),
    ),
  ],
  activities: [
    place({ x: 326, y: 350, scale: 1.74, turn: -9 }, bell()),
    place({ x: 484, y: 176 }, badge(62, hue.coral)),
    solid(
      [
        { line: 'M92 330Q66 404 92 478', width: 25 },
        { line: 'M610 286Q630 356 610 426', width: 25 },
      ],
      hue.cyan,
      { depth: 6 },
    ),
  ],
  'class-schedule': [
    place({ x: 300, y: 320, scale: 1.66 }, calendar(dayTiles(2))),
    place({ x: 516, y: 500 }, clock(118)),
  ],
  reports: [
    place({ x: 320, y: 360, scale: 1.74 }, chartCard()),
    place(
      { x: 534, y: 186, scale: 1 },
      badge(
        82,
        hue.green,
        flat(
          [
            { line: 'M-30 26L30 -26', width: 20 },
            { line: 'M-4 -30H32V6', width: 20 },
          ],
          '#ffffff',
        ),
      ),
    ),
  ],
  'at-risk-review': [
    place({ x: 290, y: 296, scale: 1.62 }, warning()),
    place({ x: 476, y: 470, scale: 1.12 }, magnifier(hue.cyanDeep)),
  ],
  messages: [
    place({ x: 280, y: 420, scale: 1.6 }, envelope(hue.cyan)),
    place(
      { x: 448, y: 190, scale: 1.42 },
      speechBubble(hue.yellow, 210, 140, dots('#ffffff', 50, 14)),
    ),
  ],
  sync: [
    place({ x: 336, y: 300, scale: 2 }, cloud()),
    place({ x: 336, y: 420 }, cycle(108, 46, [hue.cyanDeep, hue.yellow])),
  ],
  'school-workspace': place({ x: 336, y: 370, scale: 1.52 }, schoolhouse()),
  profile: place(
    { x: 336, y: 366, scale: 1.7 },
    solid({ line: 'M-62 -196L0 -130L62 -196', width: 22 }, hue.cyanDeep, { depth: 7 }),
    sheet(256, 316),
    inside(
      box(-128, -158, 256, 316, 20),
      solid(box(-140, -180, 280, 204, 0), '#ffdf9e', { depth: 10, light: 0.2 }),
      place({ y: -42, scale: 0.56 }, portrait()),
    ),
    flat(box(-30, -146, 60, 13, 6.5), '#ffffff'),
    place({ x: -80, y: 62 }, textLines([160, 104], 38)),
  ),
  'settings-security': [
    place(
      { x: 310, y: 336, scale: 1.8 },
      shield(hue.cyan),
      place({ y: -10, scale: 1.05 }, padlock(hue.yellow)),
    ),
    place({ x: 530, y: 520 }, gear(hue.inkSoft, 100)),
  ],
  'search-empty': [
    place(
      { x: 310, y: 310, scale: 1.9 },
      magnifier(hue.cyanDeep, place({ x: -24, y: 30, scale: 0.5 }, portrait())),
    ),
  ],
  'offline-records': [
    place(
      { x: 224, y: 214, scale: 1.24 },
      cloud(),
      solid({ line: 'M-104 104L104 -92', width: 32 }, hue.coral, { depth: 8, cast: 0.2 }),
    ),
    place({ x: 426, y: 386, scale: 1.62 }, phone(place({ scale: 0.8 }, register(4, 66)))),
  ],
};
