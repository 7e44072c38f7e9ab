import { fur, hue } from './palette';
import { box, curve, oval, type Point, polygon } from './shapes';
import { type Drawing, fade, flat, haze, inside, mix, place, solid } from './solid';

/**
 * The tarsier teacher, one jointed figure for every pose and clip. He stands on the origin and is
 * some 520 units tall. Left and right are the onlooker's.
 */
export type Pose = {
  head?: { tilt?: number; x?: number; y?: number };
  /** Where the eyes look, each way from -1 to 1. */
  gaze?: Point;
  /** 0 wide awake, 1 shut. */
  lids?: number;
  mouth?: Mouth;
  brows?: Brows;
  left?: Arm;
  right?: Arm;
  tail?: readonly Point[];
  /** How far the chest has risen with the breath, 0 to 1. */
  breath?: number;
  behind?: Drawing;
  /** In front of the body, behind the hands. */
  held?: Drawing;
  front?: Drawing;
  hat?: Drawing;
};

export type Mouth = 'smile' | 'open' | 'small' | 'wry' | 'oh';
export type Brows = 'calm' | 'raised' | 'worried' | 'keen';
export type HandShape = 'open' | 'rest' | 'point' | 'thumb' | 'grip';
export type Arm = { elbow: Point; hand: Point; shape?: HandShape; turn?: number };

const SHOULDER_Y = -222;
const SKIN = mix(fur.coat, fur.cream, 0.32);
const RESTING: Record<'left' | 'right', Arm> = {
  left: { elbow: [-104, -160], hand: [-78, -104], shape: 'rest', turn: 170 },
  right: { elbow: [104, -160], hand: [78, -104], shape: 'rest', turn: 190 },
};
const TAIL: readonly Point[] = [
  [40, -50],
  [120, -24],
  [186, -60],
  [196, -140],
  [160, -190],
  [134, -160],
];

export function tarsier(pose: Pose = {}): Drawing {
  const { head = {}, breath = 0 } = pose;
  const rise = -3 * breath;
  return [
    pose.behind ?? [],
    tail(pose.tail ?? TAIL),
    body(breath),
    place({ y: rise }, neckerchief()),
    place(
      { x: head.x ?? 0, y: -262 + (head.y ?? 0) + rise * 1.4, turn: head.tilt ?? 0 },
      place({ y: 262 }, face(pose)),
    ),
    pose.held ?? [],
    place({ y: rise }, arm(-58, pose.left ?? RESTING.left, false)),
    place({ y: rise }, arm(58, pose.right ?? RESTING.right, true)),
    pose.front ?? [],
  ];
}

function tail(points: readonly Point[]): Drawing {
  const tuft = points.slice(-3);
  return [
    solid({ line: curve(points), width: 17 }, fur.coatDeep, { depth: 7 }),
    solid({ line: curve(tuft), width: 27 }, fur.coatDeep, { depth: 8 }),
  ];
}

function body(breath: number): Drawing {
  const w = breath * 2;
  const trunk = curve(
    [
      [0, -262],
      [62 + w, -236],
      [88 + w, -150],
      [92, -72],
      [58, -24],
      [0, -16],
      [-58, -24],
      [-92, -72],
      [-88 - w, -150],
      [-62 - w, -236],
    ],
    true,
  );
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
    inside(trunk, haze(oval(0, -120, 52, 92), fur.cream, 6, 0.95)),
    solid([oval(-70, -66, 38, 46)], fur.coat, { depth: 14, cast: 0.16 }),
    solid([oval(70, -66, 38, 46)], fur.coat, { depth: 14, cast: 0.16 }),
    foot(-1),
    foot(1),
  ];
}

function neckerchief(): Drawing {
  const cloth = polygon(
    [
      [-78, -250],
      [78, -250],
      [70, -218],
      [0, -150],
      [-70, -218],
    ],
    [20, 20, 22, 14, 22],
  );
  return [
    solid(cloth, hue.cyan, { depth: 11, cast: 0.22 }),
    solid({ line: 'M-66 -228Q0 -196 66 -228', width: 22 }, hue.cyan, { depth: 7, cast: 0.2 }),
    solid(
      [
        polygon(
          [
            [-4, -206],
            [-34, -168],
            [-14, -158],
            [4, -196],
          ],
          7,
        ),
        polygon(
          [
            [4, -206],
            [34, -168],
            [14, -158],
            [-4, -196],
          ],
          7,
        ),
      ],
      hue.cyan,
      { depth: 6, cast: 0.25 },
    ),
    solid(box(-14, -220, 28, 24, 11), hue.cyan, { depth: 6, cast: 0.25 }),
  ];
}

const SKULL = curve(
  [
    [0, -462],
    [84, -446],
    [136, -392],
    [142, -330],
    [104, -272],
    [0, -250],
    [-104, -272],
    [-142, -330],
    [-136, -392],
    [-84, -446],
  ],
  true,
);

function face({ gaze = [0, 0], lids = 0, mouth = 'smile', brows = 'calm', hat }: Pose): Drawing {
  return [
    ear(-1),
    ear(1),
    solid(SKULL, fur.coat, { depth: 26 }),
    inside(
      SKULL,
      haze(oval(0, -284, 74, 40), fur.cream, 7, 1),
      haze(oval(0, -400, 15, 46), fur.cream, 7, 0.8),
      haze(oval(-112, -288, 24, 15), fur.blush, 8, 0.6),
      haze(oval(112, -288, 24, 15), fur.blush, 8, 0.6),
    ),
    eye(-1, gaze, lids),
    eye(1, gaze, lids),
    eyebrows(brows),
    solid(
      curve(
        [
          [-14, -322],
          [0, -326],
          [14, -322],
          [8, -310],
          [0, -306],
          [-8, -310],
        ],
        true,
      ),
      fur.nose,
      {
        depth: 4,
      },
    ),
    lips(mouth),
    hat ?? [],
  ];
}

function ear(side: 1 | -1): Drawing {
  return [
    solid(oval(side * 124, -430, 42, 44), fur.coat, { depth: 12 }),
    solid(oval(side * 128, -430, 25, 28), fur.ear, { depth: 7, light: 0.2 }),
  ];
}

function eye(side: 1 | -1, [lookX, lookY]: Point, lids: number): Drawing {
  const x = side * 61;
  const y = -356;
  const ball = oval(x, y, 50, 51);
  const px = x + lookX * 13 - side * 3;
  const py = y + lookY * 12;
  const lid = -51 + 12 + lids * 92;
  return [
    flat(oval(x, y, 55, 56), mix(fur.coatDeep, fur.pupil, 0.45)),
    fade(ball, fur.irisDeep, '#ffd064'),
    inside(
      ball,
      haze(oval(x, y - 42, 56, 26), '#5a2a08', 9, 0.55),
      flat(oval(px, py, 33, 34), fur.pupil),
      haze(oval(px + 4, py + 18, 17, 9), '#8a4f22', 5, 0.8),
      flat(oval(px - 13, py - 14, 11.5), '#ffffff'),
      flat(oval(px + 13, py + 13, 5), '#ffffff', 0.85),
      solid(
        `M${x - 60} ${y - 70}H${x + 60}V${y + lid - 6}Q${x} ${y + lid + 14 * (1 - 2 * lids)} ${x - 60} ${y + lid - 6}Z`,
        mix(fur.coat, fur.coatDeep, 0.35),
        { depth: 6, cast: 0.35 },
      ),
    ),
  ];
}

function eyebrows(kind: Brows): Drawing {
  const shape: Record<Brows, readonly [inner: number, outer: number]> = {
    calm: [-420, -416],
    raised: [-430, -422],
    worried: [-430, -412],
    keen: [-414, -424],
  };
  const [inner, outer] = shape[kind];
  return [-1, 1].map((side) =>
    flat(
      {
        line: `M${side * 38} ${inner}Q${side * 62} ${Math.min(inner, outer) - 8} ${side * 84} ${outer}`,
        width: 8,
      },
      fur.coatDeep,
    ),
  );
}

function lips(kind: Mouth): Drawing {
  const line = (path: string) => flat({ line: path, width: 6 }, fur.mouth);
  switch (kind) {
    case 'smile':
      return line('M-30 -292Q-16 -278 0 -288Q16 -278 30 -292');
    case 'small':
      return line('M-16 -286Q0 -277 16 -286');
    case 'wry':
      return line('M-18 -282Q2 -288 22 -280');
    case 'oh':
      return flat(oval(0, -282, 9, 10), fur.mouth);
    case 'open': {
      const gape = 'M-32 -294Q0 -286 32 -294Q30 -258 0 -257Q-30 -258 -32 -294Z';
      return [flat(gape, fur.mouth), inside(gape, flat(oval(0, -258, 20, 13), '#ee8277'))];
    }
  }
}

function arm(shoulderX: number, { elbow, hand, shape = 'rest', turn = 0 }: Arm, flip: boolean) {
  return [
    solid({ line: curve([[shoulderX, SHOULDER_Y], elbow, hand]), width: 34 }, fur.coat, {
      depth: 11,
      cast: 0.2,
    }),
    place({ x: hand[0], y: hand[1], turn, flip }, fingers(shape)),
  ];
}

/** A hand seen from its wrist, fingers upward, thumb to the right. */
function fingers(shape: HandShape): Drawing {
  const finger = (path: string, tip: Point) => [
    { line: path, width: 14 },
    oval(tip[0], tip[1], 9.5),
  ];
  const palm = oval(0, -14, 22, 24);
  const shapes: Record<HandShape, ReturnType<typeof finger>> = {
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
    thumb: [oval(0, -16, 26, 25), ...finger('M8 -22L12 -64', [12, -65])],
    grip: [
      palm,
      ...finger('M-10 -24L-6 -40', [-5, -41]),
      ...finger('M2 -26L8 -40', [9, -41]),
      ...finger('M12 -20L22 -32', [23, -33]),
    ],
  };
  return solid(shapes[shape], SKIN, { depth: 6, cast: 0.22 });
}

/** The head and neckerchief alone, around the middle of the face. */
export function portrait(pose: Pose = {}): Drawing {
  return place({ y: 340 }, neckerchief(), face(pose));
}
