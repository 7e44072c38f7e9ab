/*
 * Composes finished pictures from one adjustable figure and the shared props. A pose is measured
 * from the point he stands on, with y negative upwards, and `stand` moves and scales it into the
 * picture. Props given within the pose, such as `held` or `behind`, share his units: the chart of
 * 'analytics-review' at x 262 comes to 196 + 262 * 0.94 = 442. Props listed beside `stand` use the
 * units of the picture itself, and their place in the list decides what covers what. A change to
 * his scale therefore moves the first kind along and leaves the second where it was.
 */
import { MARK } from './brand';
import { hue } from './palette';
import {
  bookStack,
  bulb,
  cap,
  chartCard,
  clipboard,
  closedBook,
  cloud,
  cycle,
  easel,
  goldStar,
  groundShadow,
  magnifier,
  openBook,
  pencil,
  phone,
  plant,
  register,
  schoolhouse,
  sheet,
  sparkle,
  textLines,
} from './props';
import { box } from './shapes';
import { type Drawing, flat, place, solid } from './solid';
import { magnifiedEye, type Pose, tarsier } from './tarsier';

/**
 * The shadow comes first, so that he is painted over it. It lies 8 of his units above `y`, at 570
 * - 8.16 = 561.84 by default, and shrinks with him because both get the same scale. Poses with
 * something large at his right pass a smaller `x` to make room for it. 'landing-welcome' has to
 * pass a `y` as well, since the default of 570 lies below a picture that is only 480 high.
 */
const stand = (pose: Pose, x = 300, y = 570, scale = 1.02): Drawing => [
  place({ x, y: y - 8 * scale, scale }, groundShadow(250)),
  place({ x, y, scale }, tarsier(pose)),
];

/** Clear of what stands beside him. */
const TAIL_TO_THE_LEFT: Pose['tail'] = [
  [-30, -42],
  [-96, -16],
  [-146, -36],
  [-164, -92],
  [-140, -140],
  [-146, -184],
  [-176, -200],
];

/**
 * Drawn lying flat around its own middle, so the picture that uses it can turn it in his hand: by
 * -68 it stands nearly upright. The band is 40 high against the 36 of the roll and so stands out
 * by 2 above and below, which makes it look wrapped round.
 */
const diploma: Drawing = [
  solid(box(-74, -18, 148, 36, 16), hue.cream, { depth: 8, cast: 0.2 }),
  solid(box(-13, -20, 26, 40, 7), hue.coral, { depth: 5 }),
];

/** The lid of his laptop, seen from the front, with the brand mark. */
export const laptopLid: Drawing = [
  solid(box(-146, -106, 292, 196, 26), hue.slate, { depth: 13, cast: 0.22 }),
  place({ x: -38, y: -46, scale: 0.76 }, flat([MARK.arm, MARK.stem], '#ffffff', 0.9)),
  solid(box(-172, 78, 344, 26, 12), hue.inkSoft, { depth: 7, cast: 0.2 }),
];

/**
 * The ink is placed from the middle of the sheet, whose edges are at 98 to the sides and 125 above
 * and below. The text starts at -70 and its longest line is 140, so it ends at 70, equally far
 * from both edges. The fourth line starts at -14 + 3 * 36 = 94 and ends near 108, still on the
 * paper. None of this follows the size of the sheet, so a smaller one needs new positions.
 */
const gradeSheet = sheet(
  196,
  250,
  place(
    { x: -50, y: -76 },
    flat(
      [
        { line: 'M-22 26L0 -28L22 26', width: 11 },
        { line: 'M-13 8H13', width: 9 },
      ],
      hue.green,
    ),
  ),
  place({ x: 44, y: -78 }, goldStar(30)),
  place({ x: -70, y: -14 }, textLines([140, 108, 126, 84], 36)),
);

/**
 * Kept apart because 'problem-solving' needs it twice: spread into his own pose, and passed to
 * `magnifiedEye` for the eye in the lens. Sharing it makes the eye behind the glass look the same
 * way as the face, so a new gaze belongs here and not in the pose.
 */
const seeking: Pose = { mouth: 'small', brows: 'keen', gaze: [0.2, 0.1] };

/** The tarsier in each of his roles, on 600 by 600; "landing-welcome" on 600 by 480. */
export const poses: Record<string, Drawing> = {
  'landing-welcome': [
    place({ x: 106, y: 434, scale: 0.68 }, bookStack([hue.cyan, hue.yellow, hue.coral])),
    place({ x: 508, y: 364, scale: 0.7 }, plant(hue.coral)),
    stand(
      {
        mouth: 'open',
        brows: 'raised',
        left: { elbow: [-134, -176], hand: [-186, -258], shape: 'open', turn: -28 },
        right: { elbow: [134, -176], hand: [186, -258], shape: 'open', turn: 28 },
        tail: [
          [30, -42],
          [96, -16],
          [150, -24],
          [176, -64],
          [158, -104],
          [166, -142],
          [194, -154],
        ],
      },
      300,
      462,
      0.85,
    ),
  ],
  'wave-greeting': stand({
    mouth: 'open',
    head: { tilt: -4 },
    held: place({ x: -62, y: -116, scale: 0.52, turn: -10 }, closedBook(hue.coral)),
    left: { elbow: [-136, -152], hand: [-120, -92], shape: 'grip', turn: 66 },
    right: { elbow: [132, -190], hand: [178, -288], shape: 'open', turn: 16 },
  }),
  'thumbs-up': stand(
    {
      mouth: 'open',
      brows: 'raised',
      head: { tilt: -3 },
      right: { elbow: [130, -140], hand: [164, -226], shape: 'thumb', turn: 6 },
    },
    284,
  ),
  'thinking-idea': stand(
    {
      mouth: 'small',
      brows: 'raised',
      gaze: [0.75, -0.75],
      head: { tilt: 5 },
      left: { elbow: [-122, -140], hand: [-92, -226], shape: 'point', turn: -4 },
      right: { elbow: [114, -132], hand: [-44, -118], shape: 'rest', turn: -80 },
      behind: place({ x: 226, y: -438, scale: 0.6, turn: 10 }, bulb()),
    },
    252,
  ),
  'analytics-review': stand(
    {
      mouth: 'open',
      gaze: [0.75, 0.05],
      head: { tilt: 3 },
      right: { elbow: [112, -150], hand: [172, -180], shape: 'point', turn: 52 },
      tail: TAIL_TO_THE_LEFT,
      behind: place(
        { x: 262, y: -282, scale: 1.02 },
        solid(
          [
            { line: 'M-70 90L-104 266', width: 20 },
            { line: 'M70 90L104 266', width: 20 },
          ],
          hue.wood,
          { depth: 7, cast: 0.2 },
        ),
        chartCard(),
      ),
    },
    196,
    570,
    0.94,
  ),
  'attendance-clipboard': stand({
    gaze: [0.1, 0.75],
    held: place({ x: -8, y: -116, scale: 0.68, turn: -4 }, clipboard(register(4))),
    left: { elbow: [-134, -150], hand: [-92, -92], shape: 'grip', turn: 66 },
    right: { elbow: [140, -156], hand: [92, -150], shape: 'grip', turn: -66 },
    front: place({ x: 76, y: -166, scale: 0.54, turn: 38 }, pencil(hue.yellow)),
  }),
  'reading-study': stand({
    gaze: [0, 0.85],
    lids: 0.1,
    held: place({ y: -122, scale: 0.86 }, openBook(hue.cyan)),
    left: { elbow: [-140, -176], hand: [-150, -92], shape: 'grip', turn: 52 },
    right: { elbow: [140, -176], hand: [150, -92], shape: 'grip', turn: -52 },
  }),
  'grade-review': stand({
    gaze: [0.3, 0.75],
    head: { tilt: 3 },
    held: place({ x: 34, y: -130, scale: 0.78, turn: 5 }, gradeSheet),
    left: { elbow: [-128, -142], hand: [-66, -140], shape: 'grip', turn: 60 },
    right: { elbow: [142, -170], hand: [124, -98], shape: 'grip', turn: -58 },
    front: place({ x: -46, y: -160, scale: 0.54, turn: -36 }, pencil(hue.coral)),
  }),
  'laptop-work': stand({
    gaze: [0, 0.8],
    left: { elbow: [-142, -152], hand: [-90, -100] },
    right: { elbow: [142, -152], hand: [90, -100] },
    front: place({ y: -80, scale: 0.8 }, laptopLid),
  }),
  workspace: [
    place({ x: 396, y: 388, scale: 0.94 }, schoolhouse()),
    stand(
      {
        mouth: 'open',
        head: { tilt: -3 },
        right: { elbow: [128, -166], hand: [176, -206], shape: 'open', turn: 52 },
        tail: TAIL_TO_THE_LEFT,
      },
      184,
      574,
      0.8,
    ),
  ],
  'empty-class': [
    place({ x: 422, y: 352, scale: 0.86 }, easel()),
    stand(
      {
        mouth: 'wry',
        brows: 'worried',
        gaze: [0.5, 0],
        head: { tilt: -5 },
        left: { elbow: [-110, -136], hand: [-150, -186], shape: 'open', turn: -44 },
        right: { elbow: [110, -136], hand: [150, -186], shape: 'open', turn: 44 },
        tail: [
          [30, -42],
          [100, -14],
          [150, -20],
          [190, -44],
          [186, -80],
          [154, -80],
          [152, -54],
        ],
      },
      208,
      574,
      0.9,
    ),
  ],
  'problem-solving': stand(
    {
      ...seeking,
      right: { elbow: [146, -150], hand: [180, -226], shape: 'grip', turn: -42 },
      held: place(
        { x: 86, y: -344, scale: 0.78 },
        magnifier(hue.cyanDeep, place({ x: -24, y: -24 }, magnifiedEye(seeking))),
      ),
    },
    280,
  ),
  'offline-ready': stand(
    {
      held: place(
        { x: 6, y: -132, scale: 0.66, turn: 4 },
        phone(place({ scale: 0.72 }, register(5, 62))),
      ),
      left: { elbow: [-132, -156], hand: [-64, -92], shape: 'grip', turn: 70 },
      right: { elbow: [132, -156], hand: [72, -88], shape: 'grip', turn: -70 },
      behind: place(
        { x: 222, y: -440, scale: 0.72 },
        cloud('#c3d9e6'),
        solid({ line: 'M-76 74L76 -62', width: 24 }, hue.coral, { depth: 6, cast: 0.2 }),
      ),
    },
    248,
  ),
  syncing: stand(
    {
      mouth: 'open',
      gaze: [0.7, -0.4],
      head: { tilt: 3 },
      right: { elbow: [126, -150], hand: [196, -206], shape: 'open', turn: 34 },
      behind: place({ x: 240, y: -396, scale: 0.78 }, cycle(92, 40, [hue.cyan, hue.yellow])),
    },
    226,
  ),
  'graduate-celebrate': [
    stand(
      {
        mouth: 'open',
        brows: 'raised',
        hat: place({ y: -478, scale: 0.76 }, cap()),
        left: { elbow: [-134, -180], hand: [-184, -270], shape: 'open', turn: -22 },
        right: { elbow: [134, -180], hand: [182, -268], shape: 'grip', turn: 14 },
        held: place({ x: 188, y: -290, turn: -68 }, diploma),
      },
      300,
      580,
      0.96,
    ),
    place({ x: 66, y: 180 }, sparkle(30, hue.yellow)),
    place({ x: 530, y: 130 }, sparkle(26, hue.cyan)),
    place({ x: 110, y: 84 }, sparkle(18, hue.coral)),
  ],
};
