/*
 * Draws everyday objects as nested lists of shapes, listed from back to front, so that later parts
 * cover the ends and seams of earlier ones. Reordering a list or trimming an overlap can therefore
 * open a gap. Coordinates run from the object's origin, with y negative upwards, and callers move,
 * turn and scale the result. Drawings passed in are laid on top in the object's own units; they
 * are cut to its outline only where the code wraps them in `inside`. Darker and lighter parts are
 * often mixed from the colour passed in, so that an object can be recoloured by one argument.
 */
import { hue } from './palette';
import { box, curve, oval, type Point, polygon, star } from './shapes';
import { type Drawing, flat, haze, inside, mix, place, solid } from './solid';

/**
 * The things that the pictures and the tarsier share. Each stands around its own middle, some 300
 * units large, upright.
 */

const CAST = 0.22;

/**
 * `size` is the width between the ends of the stroke's centre line, and the height is 0.74 of it.
 * The thickness of the stroke comes on top, so a tick in a badge needs some room around it.
 */
export function tick(size: number, color: string, width = size * 0.3): Drawing {
  return flat(
    {
      line: `M${-size * 0.5} ${size * 0.02}L${-size * 0.13} ${size * 0.38}L${size * 0.5} ${-size * 0.36}`,
      width,
    },
    color,
  );
}

/**
 * The relief follows the radius, 14 at 70 and 4 at 20, but the mark doesn't: the caller has to
 * size it for the disc.
 */
export function badge(radius: number, color: string, ...mark: Drawing[]): Drawing {
  return [solid(oval(0, 0, radius), color, { depth: radius * 0.2, cast: CAST }), mark];
}

/**
 * Starts at the origin and runs right and down, unlike the centred props, so callers place its top
 * left corner. `gap` counts from one line's top to the next: at 36 a bar is 13.7 high with 22.3
 * free below it. The corner radius is half the bar's height, which makes the ends round.
 */
export function textLines(
  widths: readonly number[],
  gap: number,
  color: string = hue.slate,
): Drawing {
  return widths.map((width, index) =>
    flat(box(0, index * gap, width, gap * 0.38, gap * 0.19), color, 0.75),
  );
}

/**
 * The ink is neither cut nor scaled to the paper, so it has to fit within half the width and half
 * the height from the middle.
 */
export function sheet(width: number, height: number, ...ink: Drawing[]): Drawing {
  return [
    solid(box(-width / 2, -height / 2, width, height, 20), hue.paper, { depth: 10, cast: CAST }),
    ink,
  ];
}

/**
 * The sheet sits 12 lower than the board, from -111 to 135, which leaves 39 free at the top for
 * the clip. The clip ends at -128 and so doesn't touch the paper. The ink moves down with the
 * sheet.
 */
export function clipboard(...ink: Drawing[]): Drawing {
  return [
    solid(box(-115, -150, 230, 300, 30), hue.cyanDeep, { depth: 14, cast: CAST }),
    place({ y: 12 }, sheet(186, 246, ink)),
    solid([box(-48, -172, 96, 44, 18), oval(0, -172, 26)], hue.yellow, { depth: 8, cast: CAST }),
    flat(oval(0, -174, 9), hue.woodDeep, 0.6),
  ];
}

/** Rows of a register: a mark and a name. */
export function register(rows: number, gap = 58, marked = rows): Drawing {
  // Rows are spread evenly about the middle: four with a gap of 58 lie at -87, -29, 29 and 87. The
  // first `marked` rows get a tick and the others a plain disc. The names alternate between 96 and
  // 74 in length, so that they don't look like one block.
  return Array.from({ length: rows }, (_, row) =>
    place(
      { y: (row - (rows - 1) / 2) * gap },
      place(
        { x: -58 },
        row < marked
          ? badge(20, hue.green, tick(18, '#ffffff', 6.5))
          : flat([oval(0, 0, 19)], hue.mist),
      ),
      flat(box(-26, -8, row % 2 ? 74 : 96, 16, 8), hue.slate, 0.8),
    ),
  );
}

/** Points downwards, tip at the bottom. */
export function pencil(color: string = hue.yellow, length = 250): Drawing {
  const top = -length / 2;
  // The 44 units of the point stay fixed, so `length` stretches the shaft alone. The highlight is
  // `length` - 88 high, so the length has to be above 88.
  const neck = length / 2 - 44;
  // The shaft reaches 4 below `neck` and the wood starts 4 above it, so they overlap by 8. Both
  // points lie a little beyond the nominal length, because rounding takes their tips back.
  return [
    solid(
      polygon(
        [
          [-21, neck - 4],
          [21, neck - 4],
          [0, length / 2 + 6],
        ],
        [2, 2, 9],
      ),
      hue.cream,
      { depth: 8 },
    ),
    flat(
      polygon(
        [
          [-8, neck + 30],
          [8, neck + 30],
          [0, length / 2 + 3],
        ],
        [3, 3, 6],
      ),
      hue.ink,
    ),
    solid(box(-22, top + 30, 44, neck - top - 26, 5), color, { depth: 10 }),
    flat(box(-7, top + 48, 14, neck - top - 44, 4), '#ffffff', 0.28),
    solid(box(-22, top, 44, 46, 16), hue.pink, { depth: 9 }),
    solid(box(-23, top + 32, 46, 20, 4), hue.slate, { depth: 5 }),
  ];
}

export function closedBook(color: string, width = 210, height = 270, ...cover: Drawing[]): Drawing {
  const x = -width / 2;
  const y = -height / 2;
  // The covers and the pages end at different heights. At 270 the front cover stops at 107, the
  // pages at 125 and the back cover at 135, so paper and back show as two strips along the bottom.
  // The cover's drawing goes up by 14 to the middle of the shorter front, and right by 14, away
  // from the fold.
  return [
    solid(box(x, y, width, height, 24), mix(color, hue.ink, 0.25), { depth: 12, cast: CAST }),
    solid(box(x + 14, y + 16, width - 22, height - 26, 12), hue.paper, { depth: 8 }),
    solid(box(x, y, width, height - 28, 24), color, { depth: 14, cast: 0.2 }),
    flat(box(x + 24, y + 6, 9, height - 40, 4), mix(color, hue.ink, 0.35), 0.4),
    place({ x: 14, y: -14 }, cover),
  ];
}

export function openBook(color: string = hue.cyan): Drawing {
  // One page is described for both sides: `side` flips the sign of each x through `s`, while the
  // heights stay the same.
  const page = (side: 1 | -1) => {
    const s = (x: number) => side * x;
    const leafShape = `M0 -72C${s(30)} -104 ${s(100)} -108 ${s(140)} -92Q${s(150)} -88 ${s(150)} -76V76Q${s(150)} 88 ${s(138)} 86C${s(100)} 76 ${s(34)} 80 0 108Z`;
    // A line of text rises by 15 towards the outer edge, following the bend of the paper.
    const row = (y: number, reach: number) => ({
      line: `M${s(30)} ${y}Q${s(70)} ${y - 17} ${s(reach)} ${y - 15}`,
      width: 13,
    });
    return [
      solid(leafShape, hue.paper, { depth: 12 }),
      flat([row(-42, 122), row(-4, 122), row(34, 92)], hue.slate, 0.7),
    ];
  };
  // The cover stands out 22 beyond the pages, 172 against 150. The blurred fold comes last, since
  // it has to darken the inner edges of both pages.
  return [
    solid(
      'M0 -50C40 -86 110 -92 158 -78Q172 -74 172 -60V96Q172 112 156 110C110 102 40 106 0 132C-40 106 -110 102 -156 110Q-172 112 -172 96V-60Q-172 -74 -158 -78C-110 -92 -40 -86 0 -50Z',
      color,
      { depth: 12, cast: CAST },
    ),
    page(-1),
    page(1),
    haze({ line: 'M0 -62V98', width: 9 }, hue.inkSoft, 5, 0.5),
  ];
}

export function bookStack(colors: readonly string[]): Drawing {
  // Sized for three books. A fourth and later one gets a width of 240 and no shift.
  const widths = [260, 232, 246];
  const shifts = [0, 10, -8];
  return colors.map((color, index) => {
    const width = widths[index] ?? 240;
    // The first colour is the lowest book. Each is 56 high but only 54 above the last, so no light
    // shows between them. The pages stand out 8 at the right, from -100 to 138 on a cover that
    // ends at 130, and the spine painted over them hides their left end.
    return place(
      { x: shifts[index] ?? 0, y: -index * 54 },
      solid(box(-width / 2, -28, width, 56, 18), color, { depth: 10, cast: CAST }),
      solid(box(-width / 2 + 30, -15, width - 22, 30, 8), hue.paper, { depth: 6 }),
      solid(box(-width / 2, -28, 44, 56, 18), color, { depth: 8 }),
    );
  });
}

export function speechBubble(
  color: string,
  width = 200,
  height = 140,
  ...words: Drawing[]
): Drawing {
  // The tail starts inside the body, so the join is hidden, and points down to the left. At 200 by
  // 140 its tip is set at 109 while the body ends at 70. The words are placed from the middle of
  // the body, without regard to the tail.
  return [
    solid(
      [
        box(-width / 2, -height / 2, width, height, height * 0.42),
        polygon(
          [
            [-width * 0.3, height * 0.2],
            [width * 0.02, height * 0.3],
            [-width * 0.32, height * 0.78],
          ],
          [8, 8, 12],
        ),
      ],
      color,
      { depth: 13, cast: CAST },
    ),
    words,
  ];
}

/**
 * `gap` is measured between centres: at 42 and a radius of 12, 18 stay free between the dots.
 * Below twice the radius they would run together.
 */
export function dots(color: string, gap = 42, radius = 12): Drawing {
  return flat([oval(-gap, 0, radius), oval(0, 0, radius), oval(gap, 0, radius)], color);
}

export function flask(liquid: string): Drawing {
  // Used twice, as the body and as the outline that holds the liquid. The liquid is drawn too
  // large, 140 to each side and down to 180, so that the glass alone shapes its edges. Only its
  // wavy surface near 34 is its own.
  const glass = 'M-30 -130H30V-46L104 92Q122 136 74 138H-74Q-122 136 -104 92L-30 -46Z';
  return [
    solid(glass, '#dcf3f8', { depth: 14, cast: CAST, light: 0.8 }),
    inside(
      glass,
      solid('M-140 34Q-70 10 0 32T140 30V180H-140Z', liquid, { depth: 14 }),
      flat([oval(-30, 78, 15), oval(26, 100, 11), oval(32, 60, 8)], '#ffffff', 0.55),
    ),
    flat({ line: 'M-16 -104V-42L-66 50', width: 14 }, '#ffffff', 0.65),
    solid(box(-44, -152, 88, 32, 15), hue.cyanDeep, { depth: 7, cast: CAST }),
  ];
}

export function setSquare(color: string): Drawing {
  const outer = polygon(
    [
      [-120, -130],
      [-120, 120],
      [130, 120],
    ],
    [26, 30, 26],
  );
  // Lies 52 in from the upright and the bottom edge and about 49 from the slanted one, so the
  // frame looks equally wide all round.
  const hole = polygon(
    [
      [-68, -8],
      [-68, 68],
      [10, 68],
    ],
    12,
  );
  return [solid(`${outer}${hole}`, color, { depth: 11, cast: CAST })];
}

export function ball(color: string): Drawing {
  // Also the outline that cuts the seams. They run on to 110, past the radius of 100, so that they
  // end exactly at the rim.
  const round = oval(0, 0, 100);
  const seam = mix(color, hue.ink, 0.6);
  return [
    solid(round, color, { depth: 26, cast: CAST }),
    inside(
      round,
      flat(
        [
          { line: 'M-110 20Q0 -24 110 -30', width: 10 },
          { line: 'M-24 -110Q-4 0 24 110', width: 10 },
          { line: 'M-84 -70Q0 -20 -34 96', width: 10 },
          { line: 'M54 -96Q16 -10 98 46', width: 10 },
        ],
        seam,
        0.75,
      ),
    ),
  ];
}

/** A guitar with its neck upwards. */
export function guitar(color: string): Drawing {
  // The points go down the right side and back up the left one as mirror images about x = 0. A
  // change to one needs the same change, with the sign of x turned, on the other.
  const bodyShape = curve(
    [
      [0, -34],
      [48, -36],
      [72, 2],
      [56, 44],
      [92, 100],
      [56, 160],
      [0, 172],
      [-56, 160],
      [-92, 100],
      [-56, 44],
      [-72, 2],
      [-48, -36],
    ],
    true,
  );
  // The neck runs on to 10, below the top of the body near -34, and the body covers its end. The
  // strings come last and stop at 124, on the bridge that spans 118 to 136.
  return [
    solid(box(-17, -190, 34, 200, 8), hue.woodDeep, { depth: 7, cast: CAST }),
    solid(
      polygon(
        [
          [-30, -240],
          [30, -240],
          [23, -176],
          [-23, -176],
        ],
        12,
      ),
      hue.woodDeep,
      { depth: 7, cast: CAST },
    ),
    flat([oval(-34, -222, 8), oval(34, -222, 8), oval(-32, -196, 8), oval(32, -196, 8)], hue.cream),
    solid(bodyShape, color, { depth: 18, cast: CAST }),
    solid(oval(0, 62, 34), mix(color, hue.ink, 0.72), { depth: 7, light: 0 }),
    solid(box(-38, 118, 76, 18, 8), hue.woodDeep, { depth: 5, cast: CAST }),
    flat(
      [
        { line: 'M-7 -172V124', width: 4 },
        { line: 'M7 -172V124', width: 4 },
      ],
      hue.cream,
      0.9,
    ),
  ];
}

/** Lighter than ink, to stand out on the dark page. */
export function cap(color = '#3f4f69', tassel: string = hue.yellow): Drawing {
  // The cord runs from the middle of the board to (122, 18). The board's edge is at about 7 there,
  // so the cord hangs free beyond it. The button is painted last to cover the cord's start.
  return [
    solid('M-84 -6V52Q-84 84 0 84T84 52V-6Z', mix(color, '#000000', 0.12), { depth: 12 }),
    solid(
      polygon(
        [
          [0, -72],
          [168, -10],
          [0, 52],
          [-168, -10],
        ],
        [26, 18, 26, 18],
      ),
      color,
      {
        depth: 10,
        cast: CAST,
        light: 0.6,
      },
    ),
    flat({ line: 'M0 -12Q70 -4 122 18V62', width: 9 }, tassel),
    solid(
      [
        oval(122, 66, 13),
        polygon(
          [
            [110, 70],
            [134, 70],
            [140, 112],
            [104, 112],
          ],
          7,
        ),
      ],
      tassel,
      { depth: 6, cast: CAST },
    ),
    solid(oval(0, -13, 13, 9), tassel, { depth: 4 }),
  ];
}

/**
 * The tube and its two ends are placed together, so one turn of -18 tilts them all. The lower end
 * starts 10 inside the tube and is covered by it, while the eyepiece overlaps the tube's top by
 * 14.
 */
export function microscope(): Drawing {
  return [
    solid({ line: 'M34 -92C136 -72 140 66 50 116', width: 34 }, hue.inkSoft, {
      depth: 11,
      cast: CAST,
    }),
    solid(box(-110, 112, 210, 42, 20), hue.ink, { depth: 9, cast: CAST }),
    solid(box(-84, 48, 140, 26, 12), hue.inkSoft, { depth: 7, cast: CAST }),
    solid(box(-52, 34, 60, 15, 7), hue.cyanLight, { depth: 4 }),
    place(
      { x: -14, y: -54, turn: -18 },
      solid(box(-15, 50, 30, 42, 9), hue.slate, { depth: 6 }),
      solid(box(-29, -70, 58, 130, 18), hue.cyan, { depth: 12, cast: CAST }),
      solid(box(-21, -116, 42, 60, 12), hue.ink, { depth: 8, cast: CAST }),
      flat(box(-29, -8, 58, 14), '#ffffff', 0.6),
    ),
    solid(oval(88, 10, 22), hue.yellow, { depth: 8, cast: CAST }),
  ];
}

/** A wrench with its jaw upwards. */
export function wrench(color: string): Drawing {
  // The handle starts at -60, 14 above the lower edge of the jaw at -46, so that the two parts
  // join without a notch.
  return [
    solid(
      [
        { line: 'M0 -60V120', width: 48 },
        'M-64 -146Q-76 -60 0 -46Q76 -60 64 -146Q58 -166 40 -152V-108Q0 -86 -40 -108V-152Q-58 -166 -64 -146Z',
      ],
      color,
      { depth: 13, cast: CAST },
    ),
    flat(oval(0, 116, 10), mix(color, hue.ink, 0.6)),
  ];
}

/** A brush with its bristles upwards. */
export function brush(handle: string, paint: string): Drawing {
  // The bristles end at -62 and the handle starts at -40. The band from -72 to -22 is painted last
  // to cover that gap and both ends.
  return [
    solid('M-20 -40H20L12 130Q0 170 -12 130Z', handle, { depth: 9, cast: CAST }),
    solid('M-27 -62C-52 -114 -10 -128 8 -172C48 -124 44 -92 27 -62Z', paint, {
      depth: 10,
      cast: CAST,
    }),
    solid(box(-28, -72, 56, 50, 9), hue.slate, { depth: 7 }),
  ];
}

export function globe(): Drawing {
  // Also the outline that cuts the land, so a coast whose curve swells past the rim still follows
  // the round edge.
  const sphere = oval(0, 0, 108);
  const land = [
    curve(
      [
        [-90, -50],
        [-50, -92],
        [-8, -76],
        [-22, -36],
        [-52, -18],
        [-60, 18],
        [-92, 8],
      ],
      true,
    ),
    curve(
      [
        [14, -14],
        [58, -40],
        [92, -16],
        [84, 34],
        [44, 70],
        [30, 32],
      ],
      true,
    ),
    curve(
      [
        [-40, 56],
        [-8, 50],
        [2, 78],
        [-22, 100],
      ],
      true,
    ),
  ];
  // The stand is a half circle of radius 138 whose ends, (64, -122) and (-64, 122), lie opposite
  // each other through the middle. That keeps it equally far from the sphere of 108 all the way
  // round.
  return [
    solid({ line: 'M64 -122A138 138 0 0 1 -64 122', width: 17 }, hue.yellow, {
      depth: 6,
      cast: CAST,
    }),
    solid(sphere, hue.blue, { depth: 26, cast: CAST }),
    inside(sphere, solid(land, '#6fd19b', { depth: 8, light: 0.35 })),
    haze(oval(-42, -48, 30, 22), '#ffffff', 12, 0.55),
  ];
}

export function plant(pot: string): Drawing {
  // The leaf's path starts at its root, (0, 0), so turning it fans the leaves out from one point.
  const frond = (turn: number, size: number, color: string) =>
    place(
      { y: 14, turn, scale: size },
      solid('M0 0C-62 -48 -46 -122 0 -158C46 -122 62 -48 0 0Z', color, { depth: 12, cast: 0.16 }),
    );
  // The side leaves come first, so that the middle one overlaps them. Their common root at 14 lies
  // behind the rim, which spans 2 to 46 and is painted last.
  return [
    frond(-52, 0.86, '#35a56d'),
    frond(52, 0.86, '#35a56d'),
    frond(0, 1, hue.green),
    solid(
      polygon(
        [
          [-76, 26],
          [76, 26],
          [56, 138],
          [-56, 138],
        ],
        [10, 10, 26, 26],
      ),
      pot,
      { depth: 13 },
    ),
    solid(box(-90, 2, 180, 44, 16), pot, { depth: 9, cast: CAST }),
  ];
}

/**
 * Each stem ends flush with its head on the right: -28 + 10 and -56 + 38 are both -18, and on the
 * other note both sums are 100. The stems stop inside the slanted beam, so a new slant has to keep
 * their tops covered.
 */
export function note(color: string): Drawing {
  return solid(
    [
      oval(-56, 84, 38, 30),
      oval(62, 62, 38, 30),
      { line: 'M-28 80V-72', width: 20 },
      { line: 'M90 58V-96', width: 20 },
      polygon(
        [
          [-38, -84],
          [100, -112],
          [100, -62],
          [-38, -34],
        ],
        9,
      ),
    ],
    color,
    { depth: 11, cast: CAST },
  );
}

export function backpack(color: string): Drawing {
  // One darker shade for the handle, side pockets and seams, so that they follow the colour of the
  // bag.
  const deep = mix(color, hue.ink, 0.28);
  // The body reaches 112 to each side and covers half of the side pockets, which span 82 to 142.
  // The handle's feet at -130 vanish behind it too.
  return [
    solid({ line: 'M-38 -130C-38 -182 38 -182 38 -130', width: 20 }, deep, {
      depth: 7,
      cast: CAST,
    }),
    solid([box(-142, 4, 60, 118, 26), box(82, 4, 60, 118, 26)], deep, { depth: 9, cast: CAST }),
    solid(
      'M-112 -30C-112 -122 -66 -148 0 -148S112 -122 112 -30V112Q112 148 76 148H-76Q-112 148 -112 112Z',
      color,
      { depth: 18, cast: CAST },
    ),
    solid(box(-78, 20, 156, 104, 30), mix(color, '#ffffff', 0.3), { depth: 11, cast: CAST }),
    flat({ line: 'M-60 52H60', width: 9 }, deep, 0.75),
    solid(box(-11, 46, 22, 36, 10), hue.yellow, { depth: 5, cast: CAST }),
    flat({ line: 'M-74 -40Q0 -62 74 -40', width: 9 }, deep, 0.6),
  ];
}

/**
 * The hump ends 14 below the top of the body, which hides the join. The lens is three discs round
 * (-4, 22), from 78 down to 36, so they have to be moved together and stay in this order. The band
 * passes behind them.
 */
export function camera(color: string): Drawing {
  return [
    solid(
      [
        polygon(
          [
            [-60, -112],
            [24, -112],
            [46, -66],
            [-82, -66],
          ],
          14,
        ),
        box(-150, -80, 300, 196, 42),
      ],
      color,
      { depth: 16, cast: CAST },
    ),
    flat(box(-150, -34, 300, 18), hue.cream, 0.85),
    solid(box(78, -100, 44, 32, 12), hue.yellow, { depth: 6 }),
    solid(oval(-4, 22, 78), hue.paper, { depth: 10, cast: CAST }),
    solid(oval(-4, 22, 58), hue.ink, { depth: 10 }),
    solid(oval(-4, 22, 36), hue.blue, { depth: 11 }),
    flat(oval(-18, 8, 11), '#ffffff', 0.9),
  ];
}

export function paintPalette(wood: string = '#e2a468'): Drawing {
  // The thumb hole isn't cut from this outline: a dark oval is painted on the wood later, so what
  // lies behind the palette doesn't show through.
  const board = curve(
    [
      [-20, -118],
      [70, -110],
      [132, -50],
      [128, 24],
      [84, 44],
      [40, 42],
      [34, 78],
      [22, 118],
      [-50, 114],
      [-120, 58],
      [-132, -28],
      [-92, -92],
    ],
    true,
  );
  const blob = (x: number, y: number, color: string, r = 26) =>
    solid(oval(x, y, r, r * 0.92), color, { depth: 8, cast: 0.15 });
  return [
    solid(board, wood, { depth: 14, cast: CAST }),
    blob(-76, -34, hue.coral),
    blob(-14, -72, hue.yellow),
    blob(60, -54, hue.cyan),
    blob(-72, 38, hue.purple),
    solid(oval(-16, 66, 21, 17), mix(wood, hue.ink, 0.6), { depth: 6, light: 0 }),
  ];
}

/**
 * Painted from the bar outwards in size: the large plates cover the ends of the bar at 90 and
 * overlap the small plates by 6. Left and right boxes mirror each other, so -114 with a width of
 * 46 answers 68.
 */
export function dumbbell(color: string): Drawing {
  return [
    solid(box(-90, -15, 180, 30, 12), hue.slate, { depth: 7, cast: CAST }),
    solid([box(-142, -42, 34, 84, 15), box(108, -42, 34, 84, 15)], mix(color, hue.ink, 0.25), {
      depth: 8,
      cast: CAST,
    }),
    solid([box(-114, -68, 46, 136, 20), box(68, -68, 46, 136, 20)], color, {
      depth: 11,
      cast: CAST,
    }),
  ];
}

export function bulb(): Drawing {
  // The glow goes under the glass. The three parts of the socket narrow from 94 to 44 and overlap
  // by 6 and 10. The topmost starts at 66 and so hides the lower edge of the glass at 74 and the
  // ends of the wire at 72.
  return [
    haze(oval(0, -36, 100), '#ffd873', 12, 0.5),
    solid('M-44 74C-44 38 -100 16 -100 -44A100 100 0 0 1 100 -44C100 16 44 38 44 74Z', '#ffd256', {
      depth: 20,
      light: 0.85,
    }),
    flat(
      { line: 'M-26 72V10L-40 -22Q-20 -36 0 -12Q20 -36 40 -22L26 10V72', width: 9 },
      '#c77a14',
      0.8,
    ),
    solid(
      [box(-47, 66, 94, 32, 14), box(-40, 92, 80, 30, 14), box(-22, 112, 44, 26, 12)],
      hue.inkSoft,
      { depth: 8, cast: 0.18 },
    ),
  ];
}

export function gear(color: string, radius = 100, teeth = 8): Drawing {
  // A cog is a short thick line outwards from 0.7 to 0.9 of the radius, which starts inside the
  // disc of 0.8 and so joins it. At a radius of 100 and 8 teeth the outer ends lie 69 apart and
  // are 40 wide. From 15 teeth on they would touch.
  const cogs = Array.from({ length: teeth }, (_, index) => {
    const angle = (index * 2 * Math.PI) / teeth;
    const reach = (r: number): string => `${Math.cos(angle) * r} ${Math.sin(angle) * r}`;
    return { line: `M${reach(radius * 0.7)}L${reach(radius * 0.9)}`, width: radius * 0.4 };
  });
  // The hub is a disc in the colour of paper and not an opening, so it stays light on a dark page.
  return [
    solid([oval(0, 0, radius * 0.8), ...cogs], color, { depth: radius * 0.13, cast: CAST }),
    solid(oval(0, 0, radius * 0.34), hue.paper, { depth: radius * 0.08, light: 0 }),
  ];
}

/**
 * The drawing is moved up by 19, to the middle of a display that spans -102 to 64. It has to fit
 * 260 by 166, as nothing cuts it. With no argument the display stays empty.
 */
export function laptop(screen: Drawing = []): Drawing {
  return [
    solid(box(-150, -122, 300, 204, 24), hue.ink, { depth: 11, cast: CAST }),
    solid(box(-130, -102, 260, 166, 12), hue.cyanPale, { depth: 8, light: 0.2, shade: 0.25 }),
    place({ y: -19 }, screen),
    solid(
      polygon(
        [
          [-150, 78],
          [150, 78],
          [190, 122],
          [-190, 122],
        ],
        [8, 8, 18, 18],
      ),
      hue.slate,
      { depth: 9, cast: CAST },
    ),
    flat(box(-40, 84, 80, 13, 6), hue.inkSoft, 0.5),
  ];
}

/**
 * The handle's feet end at -78, 6 behind the top of the case. The flap repeats the case's upper
 * corners, a radius of 36 starting at (-150, -48), so a new size or rounding has to be entered in
 * both.
 */
export function briefcase(color: string): Drawing {
  return [
    solid(
      { line: 'M-50 -78V-102Q-50 -122 -30 -122H30Q50 -122 50 -102V-78', width: 24 },
      hue.woodDeep,
      { depth: 8, cast: CAST },
    ),
    solid(box(-150, -84, 300, 196, 36), color, { depth: 16, cast: CAST }),
    solid(
      'M-150 -48Q-150 -84 -114 -84H114Q150 -84 150 -48V2Q0 44 -150 2Z',
      mix(color, '#ffffff', 0.16),
      { depth: 9, cast: 0.2 },
    ),
    solid(box(-23, -6, 46, 46, 14), hue.yellow, { depth: 7, cast: CAST }),
  ];
}

/**
 * The dome is half an ellipse that rises 106 above y = 14, to -92, and the ridge stands 16 higher.
 * The brim is painted last, from 22 to 60, and hides the lower ends of both.
 */
export function hardHat(color: string): Drawing {
  return [
    solid('M-112 40V14A112 106 0 0 1 112 14V40Z', color, { depth: 17, cast: CAST }),
    solid(box(-24, -108, 48, 140, 22), mix(color, '#ffffff', 0.28), { depth: 8, cast: 0.15 }),
    solid(box(-146, 22, 292, 38, 18), color, { depth: 8, cast: CAST }),
  ];
}

export function magnifier(rim: string = hue.ink, ...lens: Drawing[]): Drawing {
  // The glass isn't centred on the origin, because the handle takes up the lower right. What is to
  // be seen in the lens has to be placed around (-24, -24) by the caller. It is cut at the radius
  // of 88, which leaves a rim of 20.
  const glass = oval(-24, -24, 88);
  return [
    solid({ line: 'M50 50L74 74', width: 24 }, hue.slate, { depth: 6 }),
    solid({ line: 'M86 86L134 134', width: 46 }, hue.yellow, { depth: 12, cast: CAST }),
    solid(oval(-24, -24, 108), rim, { depth: 11, cast: CAST }),
    solid(glass, '#d9f6fa', { depth: 12, light: 0.2, shade: 0.3 }),
    inside(glass, lens),
    flat({ line: 'M-86 -42Q-78 -76 -48 -86', width: 13 }, '#ffffff', 0.9),
  ];
}

export function chartCard(): Drawing {
  // Bars stand on 74 and grow upwards: one of 138 starts at 74 - 138 = -64, still below the
  // paper's top at -100. Their centres are 54 apart at a width of 42, so 12 stay free between
  // them.
  const bar = (x: number, tall: number, color: string) =>
    solid(box(x - 21, 74 - tall, 42, tall, 13), color, { depth: 7 });
  return [
    solid(box(-154, -120, 308, 240, 34), hue.cyanDeep, { depth: 11, cast: CAST }),
    solid(box(-134, -100, 268, 200, 20), hue.paper, { depth: 8, light: 0 }),
    flat(box(-112, 78, 224, 8, 4), hue.slate, 0.7),
    bar(-81, 56, hue.yellow),
    bar(-27, 96, hue.blue),
    bar(27, 74, hue.coral),
    bar(81, 138, hue.cyan),
  ];
}

/**
 * The two outer discs and the box all end at 84 (22 + 62, 20 + 64 and 14 + 70), which gives the
 * cloud a flat base. The middle disc ends higher and only adds the top.
 */
export function cloud(color: string = '#c4ecf4'): Drawing {
  return solid(
    [oval(-78, 22, 62), oval(-6, -26, 86), oval(84, 20, 64), box(-96, 14, 196, 70, 35)],
    color,
    {
      depth: 20,
      cast: CAST,
      light: 0.9,
    },
  );
}

/** Two arrows chasing each other round a circle. */
export function cycle(radius: number, width: number, colors: readonly [string, string]): Drawing {
  const half = (color: string) => {
    const end: Point = [radius, 0];
    // The arc starts 0.7 of a half turn, or 126 degrees, before the arrow's end at the right. At a
    // radius of 92 that is (-54, -74).
    const turnBack = radius * Math.cos(Math.PI * 0.7);
    const startY = -radius * Math.sin(Math.PI * 0.7);
    const head = width * 1.35;
    // The line stops short of the end by 0.4 of the head, so that it doesn't poke through the tip.
    return solid(
      [
        {
          line: `M${turnBack} ${startY}A${radius} ${radius} 0 0 1 ${end[0]} ${end[1] - head * 0.4}`,
          width,
        },
        polygon(
          [
            [end[0] - head, -head * 0.35],
            [end[0] + head, -head * 0.35],
            [end[0] + 2, head * 1.05],
          ],
          width * 0.3,
        ),
      ],
      color,
      { depth: width * 0.32, cast: CAST },
    );
  };
  // The second arrow is the first turned by 180 degrees. Two arcs of 126 leave 54 degrees after
  // each for the head and a gap.
  return [half(colors[0]), place({ turn: 180 }, half(colors[1]))];
}

/**
 * The header repeats the paper's upper corners of 36, so both have to change together. Below it
 * the free area spans -46 to 142, with its middle at 48 and not at 0, and `days` have to be placed
 * with that in mind.
 */
export function calendar(...days: Drawing[]): Drawing {
  return [
    solid(box(-145, -120, 290, 262, 36), hue.paper, { depth: 13, cast: CAST }),
    solid('M-145 -46V-84Q-145 -120 -109 -120H109Q145 -120 145 -84V-46Z', hue.cyan, { depth: 11 }),
    solid([box(-84, -152, 28, 66, 14), box(56, -152, 28, 66, 14)], hue.ink, {
      depth: 6,
      cast: CAST,
    }),
    days,
  ];
}

/**
 * All measures are shares of the radius, so it keeps its look at other sizes. Both hands are one
 * bent line: 0.46 of the radius straight up and about 0.38 to the lower right, which reads as four
 * o'clock.
 */
export function clock(radius: number, rim: string = hue.ink): Drawing {
  return [
    solid(oval(0, 0, radius), rim, { depth: radius * 0.13, cast: CAST }),
    solid(oval(0, 0, radius * 0.78), hue.paper, { depth: radius * 0.1, light: 0 }),
    flat(
      { line: `M0 ${-radius * 0.46}V0L${radius * 0.32} ${radius * 0.2}`, width: radius * 0.14 },
      hue.ink,
    ),
    flat(oval(0, 0, radius * 0.1), hue.coral),
  ];
}

/**
 * The clapper is painted first, so that only the part below the rim at 104 shows of a disc that
 * reaches down to 142. The knob's lower end is tucked behind the body in the same way.
 */
export function bell(color: string = hue.yellow): Drawing {
  return [
    solid(oval(0, 112, 30), hue.woodDeep, { depth: 8 }),
    solid({ line: 'M0 -136V-120', width: 30 }, color, { depth: 7 }),
    solid(
      'M0 -122C72 -122 92 -66 94 -6C96 44 112 54 126 74Q136 104 104 104H-104Q-136 104 -126 74C-112 54 -96 44 -94 -6C-92 -66 -72 -122 0 -122Z',
      color,
      { depth: 19, cast: CAST },
    ),
  ];
}

export function envelope(color: string): Drawing {
  // Also cuts the flap, whose upper corners at (-170, -130) lie outside the paper. That way the
  // flap takes over the rounded corners of 30 and needs none of its own.
  const paper = box(-140, -96, 280, 192, 30);
  return [
    solid(paper, color, { depth: 14, cast: CAST }),
    inside(
      paper,
      solid('M-170 -130H170L24 22Q0 44 -24 22Z', mix(color, '#ffffff', 0.38), {
        depth: 9,
        cast: 0.26,
      }),
    ),
  ];
}

/**
 * The outline runs down the right side to the point at (0, 152) and mirrors itself on the way
 * back, so an x changed on one side has to change on the other.
 */
export function shield(color: string): Drawing {
  return [
    solid(
      'M0 -150Q60 -112 120 -108Q132 -106 132 -92C136 40 84 116 0 152C-84 116 -136 40 -132 -92Q-132 -106 -120 -108Q-60 -112 0 -150Z',
      color,
      { depth: 18, cast: CAST },
    ),
  ];
}

/**
 * The legs of the shackle reach down to -10, 10 behind the top of the case, and their straight
 * part ends where the half circle of radius 38 begins.
 */
export function padlock(color: string): Drawing {
  return [
    solid({ line: 'M-38 -10V-46A38 38 0 0 1 38 -46V-10', width: 22 }, hue.slate, {
      depth: 7,
      cast: CAST,
    }),
    solid(box(-66, -20, 132, 104, 28), color, { depth: 12, cast: CAST }),
    flat([oval(0, 22, 13), box(-6, 22, 12, 32, 6)], hue.ink),
  ];
}

/**
 * A radius of 44 cuts the corners well back, so the visible sign is smaller than its three points
 * suggest. The bar ends at 40 and the dot starts at 55, which keeps them apart at small sizes.
 */
export function warning(color: string = hue.yellow): Drawing {
  return [
    solid(
      polygon(
        [
          [0, -138],
          [150, 116],
          [-150, 116],
        ],
        44,
      ),
      color,
      { depth: 18, cast: CAST },
    ),
    solid([box(-15, -52, 30, 92, 15), oval(0, 72, 17)], hue.ink, { depth: 5 }),
  ];
}

export function schoolhouse(): Drawing {
  // `x` is the middle of the window, so the two calls with -126 and 126 are symmetrical.
  const pane = (x: number) =>
    solid(box(x - 22, 12, 44, 50, 12), hue.cyanPale, { depth: 6, light: 0.1 });
  // Built from the back to the front: the gable covers the foot of the flagpole, the tower covers
  // the middle of the wing, and the strip of grass from 118 hides the lower edge of walls and door
  // at 126. The grass is 400 wide and sets the width of the whole.
  return [
    solid({ line: 'M0 -128V-206', width: 11 }, hue.slate, { depth: 4 }),
    solid(
      polygon(
        [
          [4, -206],
          [76, -186],
          [4, -162],
        ],
        7,
      ),
      hue.coral,
      { depth: 6, cast: 0.15 },
    ),
    solid(box(-176, -24, 352, 150, 20), hue.cream, { depth: 14, cast: CAST }),
    solid(box(-190, -46, 380, 42, 18), hue.cyanDeep, { depth: 9, cast: CAST }),
    solid(box(-74, -64, 148, 190, 10), '#fff8ea', { depth: 11, cast: CAST }),
    solid(
      polygon(
        [
          [0, -146],
          [104, -54],
          [-104, -54],
        ],
        [26, 20, 20],
      ),
      hue.cyan,
      { depth: 12, cast: CAST },
    ),
    solid(oval(0, -22, 24), hue.paper, { depth: 5, cast: 0.2 }),
    flat({ line: 'M0 -34V-22L9 -16', width: 6 }, hue.ink),
    solid('M-32 126V62A32 32 0 0 1 32 62V126Z', hue.woodDeep, { depth: 8 }),
    flat(oval(18, 92, 5), hue.yellow),
    pane(-126),
    pane(126),
    solid(box(-200, 118, 400, 26, 13), '#6fc793', { depth: 7 }),
  ];
}

/**
 * The chimney comes first and runs down to -34, so that the slope of the roof cuts it off at a
 * slant. The five radii of the roof belong to its five points in order, and a point added there
 * needs a radius too.
 */
export function house(): Drawing {
  return [
    solid(box(78, -124, 40, 90, 10), hue.coral, { depth: 8 }),
    solid(box(-118, -40, 236, 176, 26), hue.cream, { depth: 15, cast: CAST }),
    solid(
      polygon(
        [
          [0, -160],
          [168, -12],
          [140, 22],
          [-140, 22],
          [-168, -12],
        ],
        [40, 20, 26, 26, 20],
      ),
      hue.cyan,
      { depth: 15, cast: CAST },
    ),
    solid('M-40 136V84A40 40 0 0 1 40 84V136Z', hue.woodDeep, { depth: 9 }),
    flat(oval(22, 98, 6), hue.yellow),
    solid(oval(0, -46, 32), hue.cream, { depth: 6, light: 0 }),
    solid(oval(0, -46, 22), '#ffd256', { depth: 5 }),
  ];
}

/**
 * The legs start behind the board, and the ledge covers its lower edge at 92. What is drawn on the
 * board is moved to -18, the middle of a surface from -106 to 70. It isn't cut, so it has to fit
 * 288 by 176.
 */
export function easel(...board: Drawing[]): Drawing {
  return [
    solid(
      [
        { line: 'M-70 60L-108 168', width: 22 },
        { line: 'M70 60L108 168', width: 22 },
        { line: 'M0 -120V-150', width: 22 },
      ],
      hue.wood,
      { depth: 7, cast: CAST },
    ),
    solid(box(-166, -128, 332, 220, 30), hue.wood, { depth: 12, cast: CAST }),
    solid(box(-144, -106, 288, 176, 14), '#20717a', { depth: 10, light: 0.15 }),
    place({ y: -18 }, board),
    solid(box(-176, 82, 352, 24, 12), hue.wood, { depth: 7, cast: CAST }),
  ];
}

export type Learner = { skin: string; hair: string; shirt: string; long?: boolean };

/**
 * Long hair is a separate shape behind everything, so shoulders and face cover it and it shows
 * only at the sides. Without it an empty list takes its place. The fringe is painted after the
 * face, and the neck is a darker mix of the skin, so that the chin stands out against it.
 */
export function learner({ skin, hair, shirt, long = false }: Learner): Drawing {
  return [
    long ? solid(box(-70, -104, 140, 156, 62), hair, { depth: 12 }) : [],
    solid(
      'M-96 128V104C-96 54 -54 40 0 40S96 54 96 104V128Q96 140 84 140H-84Q-96 140 -96 128Z',
      shirt,
      { depth: 15, cast: CAST },
    ),
    solid(box(-20, 14, 40, 46, 18), mix(skin, '#8a4a2c', 0.2), { depth: 7 }),
    solid(oval(0, -26, 58, 62), skin, { depth: 13, cast: 0.15 }),
    solid(
      'M-64 -22C-72 -82 -42 -106 4 -104C50 -102 72 -70 62 -24C54 -46 46 -56 24 -62C-6 -50 -44 -54 -64 -22Z',
      hair,
      { depth: 9 },
    ),
    flat([oval(-21, -18, 6.5, 7.5), oval(21, -18, 6.5, 7.5)], hue.ink),
    flat({ line: 'M-13 6Q0 18 13 6', width: 6 }, '#a4503c'),
  ];
}

/**
 * `size` is the distance from the middle to a tip, so 30 gives a star 60 across. The curves are
 * pulled to 0.14 of it, which makes the sides hollow. A larger share would make it plumper.
 */
export function sparkle(size: number, color: string): Drawing {
  const s = size;
  return solid(
    `M0 ${-s}Q${s * 0.14} ${-s * 0.14} ${s} 0Q${s * 0.14} ${s * 0.14} 0 ${s}Q${-s * 0.14} ${s * 0.14} ${-s} 0Q${-s * 0.14} ${-s * 0.14} 0 ${-s}Z`,
    color,
    { depth: s * 0.14 },
  );
}

/**
 * The corners are rounded by a fifth of the radius, 19 at 96, so the tips end short of `radius`.
 */
export function goldStar(radius: number, color: string = hue.yellow): Drawing {
  return solid(polygon(star(0, 0, radius), radius * 0.2), color, {
    depth: radius * 0.18,
    cast: CAST,
  });
}

/**
 * The screen's drawing isn't cut to the display, which reaches 70 to each side and 140 up and
 * down. A register starts at -58 - 20 = -78, too wide at full size, and at a scale of 0.72 it
 * starts at -56.
 */
export function phone(...screen: Drawing[]): Drawing {
  return [
    solid(box(-86, -158, 172, 316, 34), hue.ink, { depth: 11, cast: CAST }),
    solid(box(-70, -140, 140, 280, 22), hue.paper, { depth: 7, light: 0 }),
    screen,
  ];
}

/**
 * Flat on the ground: at 250 it reaches 125 to each side but only 13.75 up and down. It is centred
 * on its origin, so the caller puts it at the feet, beneath the figure.
 */
export function groundShadow(width: number): Drawing {
  return haze(oval(0, 0, width / 2, width * 0.055), '#1b2430', 9, 0.16);
}
