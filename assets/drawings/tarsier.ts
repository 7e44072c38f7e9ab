/*
 * Turns a pose into a nested list of painted parts, from the back to the front. The part functions
 * share one space in which up is negative, with the feet near 0 and the top of the skull at -468.
 * The figure puts body, arms, head and hands together and shifts some of them with the breath; the
 * portrait and the magnified eye reuse the same face without the rest. Nothing is kept between
 * calls, so a clip has to pass the whole pose for each frame.
 */
import { fur, hue } from './palette';
import { curve, limb, oval, type Point } from './shapes';
import { type Drawing, fade, flat, haze, inside, mix, place, solid } from './solid';

/**
 * The tarsier teacher, one jointed figure for every pose and clip. He stands on the origin and is
 * some 520 units tall. Left and right are the onlooker's.
 */
export type Pose = {
  /**
   * The tilt turns the head about the neck, 262 above the ground. A positive y lowers the head.
   */
  head?: { tilt?: number; x?: number; y?: number };
  /** Where the eyes look, each way from -1 to 1. */
  gaze?: Point;
  /** 0 wide awake, 1 shut. */
  lids?: number;
  mouth?: Mouth;
  brows?: Brows;
  /**
   * An arm given here replaces the resting one whole. Without a shape the hand rests, but without
   * a turn it gets 0, fingers up, and not the 168 of the resting arm.
   */
  left?: Arm;
  right?: Arm;
  /**
   * Drawn with the same seven widths as the standard tail, from root to tip.
   */
  tail?: readonly Point[];
  /** How far the chest has risen with the breath, 0 to 1. */
  breath?: number;
  /**
   * Painted first, so even the tail covers it.
   */
  behind?: Drawing;
  /** In front of body and arms; the fingers close round it. */
  held?: Drawing;
  front?: Drawing;
  /**
   * Worn on the face, so it moves and tilts with the head. It also takes the place of the tuft of
   * hair.
   */
  hat?: Drawing;
};

type Mouth = 'smile' | 'open' | 'small' | 'wry' | 'oh';
type Brows = 'calm' | 'raised' | 'worried' | 'keen';
type HandShape = 'open' | 'rest' | 'point' | 'thumb' | 'grip';
/**
 * Elbow and hand are points in the figure's own space, not distances from the shoulder, which
 * stays fixed.
 */
type Arm = { elbow: Point; hand: Point; shape?: HandShape; turn?: number };

const SKIN = mix(fur.coat, fur.cream, 0.36);
/**
 * The two mirror each other: x changes its sign, and the turns lie 12 to either side of 180, so
 * the fingers hang down.
 */
const RESTING: Record<'left' | 'right', Arm> = {
  left: { elbow: [-99, -160], hand: [-80, -104], shape: 'rest', turn: 168 },
  right: { elbow: [99, -160], hand: [80, -104], shape: 'rest', turn: 192 },
};
/**
 * Seven points for the seven widths in the figure below; the sixth, at 170 -196, gets 31 and makes
 * the tuft before the tip narrows to 13.
 */
const TAIL: readonly Point[] = [
  [30, -42],
  [104, -16],
  [166, -36],
  [186, -94],
  [164, -146],
  [170, -196],
  [204, -216],
];

/**
 * Hands are drawn apart from their arms so that a held thing can lie between: over the arm, under
 * the fingers. The head is moved down by 262, turned and moved back up, which makes the neck the
 * pivot.
 */
export function tarsier(pose: Pose = {}): Drawing {
  const { head = {}, breath = 0, left = RESTING.left, right = RESTING.right } = pose;
  // At full breath arms, hands and neckerchief rise by 2.4 and the head by 3.36. Tail, held thing
  // and whatever is behind or in front stay where they are.
  const rise = -2.4 * breath;
  return [
    pose.behind ?? [],
    solid(limb(pose.tail ?? TAIL, [20, 18, 16, 15, 17, 31, 13]), fur.coatDeep, { depth: 7 }),
    body(breath),
    place({ y: rise }, arm(-1, left), arm(1, right), neckerchief()),
    place(
      { x: head.x ?? 0, y: -262 + (head.y ?? 0) + rise * 1.4, turn: head.tilt ?? 0 },
      place({ y: 262 }, face(pose)),
    ),
    pose.held ?? [],
    place({ y: rise }, hand(left, false), hand(right, true)),
    pose.front ?? [],
  ];
}

/** What a magnifying glass before his left eye shows. */
export function magnifiedEye(pose: Pose): Drawing {
  // Brings the eye at 62 -358, on the onlooker's right, to the origin: 62 * 1.36 less the same
  // amount is 0, and so for y. The head's tilt and shift are not applied.
  return place({ x: -62 * 1.36, y: 358 * 1.36, scale: 1.36 }, face(pose));
}

/** The head and neckerchief alone, around the middle of the face. */
export function portrait(pose: Pose = {}): Drawing {
  // Leaves out the head's tilt and shift. The neckerchief comes first, so that the chin covers its
  // upper edge.
  return place({ y: 340 }, neckerchief(), face(pose));
}

function body(breath: number): Drawing {
  // Only the chest widens, by up to 2 on each side; the points from the hips down stay put, so the
  // feet do not slide.
  const w = breath * 2;
  const trunk = curve(
    [
      [0, -262],
      [60 + w, -238],
      [84 + w, -152],
      [92, -72],
      [58, -24],
      [0, -16],
      [-58, -24],
      [-92, -72],
      [-84 - w, -152],
      [-60 - w, -238],
    ],
    true,
  );
  // All three toes start at the ankle and fan out. Side mirrors them: for -1 the first runs from
  // -52 -16 to -82 -11.
  const foot = (side: 1 | -1) => {
    const toe = (x: number, y: number) => ({
      line: `M${side * 52} -16L${side * x} ${y}`,
      width: 21,
    });
    return solid([oval(side * 52, -20, 34, 18), toe(82, -11), toe(64, -8), toe(42, -8)], SKIN, {
      depth: 8,
      cast: 0.18,
    });
  };
  return [
    solid(trunk, fur.coat, { depth: 24 }),
    inside(trunk, haze(oval(0, -120, 52, 92), fur.cream, 6, 1)),
    solid([oval(-70, -66, 38, 46)], fur.coat, { depth: 14, cast: 0.16 }),
    solid([oval(70, -66, 38, 46)], fur.coat, { depth: 14, cast: 0.16 }),
    foot(-1),
    foot(1),
  ];
}

/** Its ends have the shape of the brand mark's leaves. */
function neckerchief(): Drawing {
  // Starts and closes at 0 -214, where the yellow knot, painted last, hides the joint of both
  // ends.
  const end = (side: 1 | -1) =>
    `M0 -214C${side * 14} -206 ${side * 46} -190 ${side * 50} -150Q${side * 51} -138 ${side * 40} -140C${side * 16} -146 ${side * -4} -172 0 -214Z`;
  return [
    solid(end(1), hue.cyan, { depth: 8, cast: 0.25 }),
    solid(end(-1), hue.cyan, { depth: 8, cast: 0.25 }),
    solid(
      limb(
        [
          [-78, -244],
          [-44, -220],
          [0, -210],
          [44, -220],
          [78, -244],
        ],
        [22, 30, 33, 30, 22],
      ),
      hue.cyan,
      {
        depth: 9,
        cast: 0.25,
      },
    ),
    solid(oval(0, -205, 18, 16), hue.yellow, { depth: 6, cast: 0.25 }),
  ];
}

/**
 * Used twice in the face, as the painted shape and as the edge that clips the muzzle and cheeks,
 * so the two cannot drift apart.
 */
const SKULL = curve(
  [
    [0, -468],
    [82, -452],
    [134, -398],
    [144, -334],
    [108, -272],
    [0, -248],
    [-108, -272],
    [-144, -334],
    [-134, -398],
    [-82, -452],
  ],
  true,
);

/**
 * Ears and tuft come before the skull, which hides their roots; the hat comes last and lies over
 * the brows.
 */
function face({ gaze = [0, 0], lids = 0, mouth = 'smile', brows = 'calm', hat }: Pose): Drawing {
  return [
    ear(-1),
    ear(1),
    hat
      ? []
      : solid(
          [
            ...limb(
              [
                [4, -456],
                [-6, -480],
                [-22, -488],
              ],
              [18, 13, 6],
            ),
            ...limb(
              [
                [8, -456],
                [12, -484],
                [4, -502],
              ],
              [18, 13, 6],
            ),
            ...limb(
              [
                [10, -456],
                [26, -476],
                [38, -480],
              ],
              [18, 12, 6],
            ),
          ],
          fur.coat,
          { depth: 5 },
        ),
    solid(SKULL, fur.coat, { depth: 26 }),
    inside(
      SKULL,
      haze(oval(0, -282, 78, 42), fur.cream, 7, 1),
      haze(oval(0, -404, 14, 44), fur.cream, 7, 0.85),
      haze(oval(-114, -292, 24, 16), fur.blush, 8, 0.7),
      haze(oval(114, -292, 24, 16), fur.blush, 8, 0.7),
    ),
    eye(-1, gaze, lids),
    eye(1, gaze, lids),
    eyebrows(brows),
    solid('M-15 -322Q0 -330 15 -322Q18 -316 6 -307Q0 -303 -6 -307Q-18 -316 -15 -322Z', fur.nose, {
      depth: 4,
    }),
    lips(mouth),
    hat ?? [],
  ];
}

function ear(side: 1 | -1): Drawing {
  return [
    solid(oval(side * 130, -420, 43, 45), fur.coat, { depth: 12 }),
    solid(oval(side * 135, -419, 27, 30), fur.ear, { depth: 8, light: 0.2 }),
  ];
}

function eye(side: 1 | -1, [lookX, lookY]: Point, lids: number): Drawing {
  const x = side * 62;
  const y = -358;
  const ball = oval(x, y, 53, 54);
  // The 3 draws both pupils towards the nose. At its farthest the pupil's centre is 13 + 3 = 16
  // off, and with its radius of 36 it reaches 52, just within the eyeball's 53.
  const px = x + lookX * 13 - side * 3;
  const py = y + lookY * 12;
  const skin = mix(fur.coat, fur.coatDeep, 0.4);
  // The upper lid bows up over the waking eye and down over the closed one, where the two meet.
  const ends = y - 36 + lids * 44;
  // Awake, the ends lie at -394 and the control point at -420, so the lid bows up. Shut, they are
  // -350 and -314, so it bows down.
  const middle = y - 62 + lids * 106;
  // Used twice: closed off above as the skin of the lid, and alone as the dark lash line. It is
  // wider than the eyeball, so its ends are clipped away.
  const upper = `M${x - 64} ${ends}Q${x} ${middle} ${x + 64} ${ends}`;
  // Shut, this is -314 with ends at -350, the very curve of the upper lid, so no gap stays open.
  // The lower lid is drawn only above 0.4, where its middle is still near the bottom of the
  // eyeball.
  const low = y + 112 - lids * 68;
  return [
    flat(oval(x, y, 58, 59), mix(fur.coatDeep, fur.pupil, 0.5 - lids * 0.5)),
    fade(ball, fur.irisDeep, '#ffd767'),
    inside(
      ball,
      haze(oval(x, y - 46, 56, 24), '#5a2a08', 9, 0.5),
      flat(oval(px, py, 36, 37), fur.pupil),
      haze(oval(px + 4, py + 20, 19, 9), '#9a5a26', 5, 0.85),
      flat(oval(px - 14, py - 15, 13), '#ffffff'),
      flat(oval(px + 14, py + 14, 5.5), '#ffffff', 0.85),
      lids > 0.4
        ? flat(`M${x - 64} ${y + 8}Q${x} ${low} ${x + 64} ${y + 8}V${y + 80}H${x - 64}Z`, skin)
        : [],
      solid(`${upper}V${y - 80}H${x - 64}Z`, skin, { depth: 6, cast: 0.35 }),
      flat({ line: upper, width: 5 + lids * 4 }, mix(fur.coatDeep, fur.pupil, 0.6)),
    ),
  ];
}

function eyebrows(kind: Brows): Drawing {
  // Heights, where the smaller number is the higher: keen has its inner ends low, worried has them
  // high.
  const shape: Record<Brows, readonly [inner: number, outer: number]> = {
    calm: [-427, -422],
    raised: [-438, -430],
    worried: [-440, -418],
    keen: [-420, -436],
  };
  const [inner, outer] = shape[kind];
  // The control point lies 16 above the mean of both ends, which lifts the middle of the brow by
  // about 8. For keen: -428 - 16 = -444.
  const bow = (inner + outer) / 2 - 16;
  return [-1, 1].map((side) =>
    flat(
      { line: `M${side * 42} ${inner}Q${side * 62} ${bow} ${side * 84} ${outer}`, width: 9 },
      mix(fur.coatDeep, fur.pupil, 0.1),
    ),
  );
}

function lips(kind: Mouth): Drawing {
  const line = (path: string) => flat({ line: path, width: 6.5 }, fur.mouth);
  switch (kind) {
    case 'smile':
      return line('M-30 -293Q-16 -277 0 -288Q16 -277 30 -293');
    case 'small':
      return line('M-16 -286Q0 -276 16 -286');
    case 'wry':
      return line('M-20 -279Q0 -291 20 -281');
    case 'oh':
      return flat(oval(0, -281, 9, 10), fur.mouth);
    case 'open': {
      const gape =
        'M-35 -293Q0 -285 35 -293Q38 -291 36 -284C32 -264 18 -256 0 -256S-32 -264 -36 -284Q-38 -291 -35 -293Z';
      // The tongue reaches from -271 to -241 but the mouth ends at -256, so clipping leaves its
      // upper half.
      return [flat(gape, fur.mouth), inside(gape, flat(oval(0, -256, 21, 15), '#ee8277'))];
    }
  }
}

function arm(side: 1 | -1, { elbow, hand: [x, y] }: Arm): Drawing {
  const line = limb([[side * 58, -220], elbow, [x, y]], [46, 38, 27]);
  // The oval of radius 19 fits the width of 38 at the elbow and rounds the joint when the arm is
  // sharply bent.
  return solid([...line, oval(elbow[0], elbow[1], 19)], fur.coat, { depth: 11, cast: 0.2 });
}

function hand({ hand: [x, y], shape = 'rest', turn = 0 }: Arm, flip: boolean): Drawing {
  return place({ x, y, turn, flip }, fingers(shape));
}

/** A hand seen from its wrist, fingers upward, thumb to the right. */
function fingers(shape: HandShape): Drawing {
  // The pad's radius of 9.5 is more than half the finger's 14, so the tip stands out as a round
  // pad.
  const finger = (path: string, tip: Point) => [
    { line: path, width: 14 },
    oval(tip[0], tip[1], 9.5),
  ];
  const palm = oval(0, -14, 22, 24);
  // A fist needs its own layers: the thumb, four stacked fingers and the creases between them.
  // Returning here also narrows the type, so the table below needs no thumb.
  if (shape === 'thumb') {
    return [
      solid(
        limb(
          [
            [6, -22],
            [12, -50],
            [8, -72],
          ],
          [24, 20, 20],
        ),
        SKIN,
        { depth: 6, cast: 0.2 },
      ),
      solid(
        [-42, -26, -11, 3].map((y, row) => ({
          line: `M-${row === 3 ? 12 : 17} ${y}H${14 - row}`,
          width: 19,
        })),
        SKIN,
        { depth: 6, cast: 0.22 },
      ),
      flat(
        [-34, -18, -4].map((y) => ({ line: `M-22 ${y}H4`, width: 3.5 })),
        fur.coatDeep,
        0.55,
      ),
    ];
  }
  // A new hand shape without an entry here fails the type check.
  const shapes: Record<Exclude<HandShape, 'thumb'>, ReturnType<typeof finger>> = {
    open: [
      palm,
      ...finger('M-12 -24L-32 -58', [-33, -60]),
      ...finger('M-5 -28L-11 -72', [-11, -74]),
      ...finger('M5 -28L12 -70', [12, -72]),
      ...finger('M14 -14L38 -34', [40, -36]),
    ],
    rest: [
      palm,
      ...finger('M-11 -24L-17 -46', [-17, -47]),
      ...finger('M0 -26L0 -52', [0, -53]),
      ...finger('M11 -24L16 -45', [16, -46]),
    ],
    point: [
      palm,
      ...finger('M-2 -24L-2 -80', [-2, -81]),
      ...finger('M10 -26L14 -32', [14, -32]),
      ...finger('M14 -12L26 -20', [27, -21]),
    ],
    grip: [
      palm,
      ...finger('M-11 -22L-13 -40', [-13, -41]),
      ...finger('M1 -24L2 -45', [2, -46]),
      ...finger('M12 -20L17 -38', [17, -39]),
    ],
  };
  return solid(shapes[shape], SKIN, { depth: 6, cast: 0.22 });
}
