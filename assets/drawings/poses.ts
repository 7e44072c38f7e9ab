import { fur, hue } from './palette';
import {
  badge,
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
  tick,
} from './props';
import { box } from './shapes';
import { type Drawing, flat, place, solid } from './solid';
import { type Pose, tarsier } from './tarsier';

const stand = (pose: Pose, x = 300, y = 566, scale = 1): Drawing => [
  place({ x, y: y - 8 }, groundShadow(260 * scale)),
  place({ x, y, scale }, tarsier(pose)),
];

const diploma: Drawing = [
  solid(box(-70, -17, 140, 34, 15), hue.cream, { depth: 8, cast: 0.2 }),
  solid(box(-13, -19, 26, 38, 7), hue.coral, { depth: 5 }),
];

/** The tarsier in each of his roles, on 600 by 600; "landing-welcome" on 600 by 480. */
export const poses: Record<string, Drawing> = {
  'landing-welcome': [
    place({ x: 110, y: 432, scale: 0.7 }, bookStack([hue.cyan, hue.yellow, hue.coral])),
    place({ x: 496, y: 372, scale: 0.72 }, plant(hue.coral)),
    stand(
      {
        mouth: 'open',
        left: { elbow: [-136, -190], hand: [-176, -270], shape: 'open', turn: -24 },
        right: { elbow: [136, -190], hand: [176, -270], shape: 'open', turn: 24 },
      },
      300,
      460,
      0.86,
    ),
  ],
  'wave-greeting': stand({
    mouth: 'open',
    head: { tilt: -4 },
    right: { elbow: [132, -196], hand: [168, -290], shape: 'open', turn: 14 },
    left: { elbow: [-112, -150], hand: [-52, -122], shape: 'grip', turn: 80 },
    held: place({ x: -50, y: -120, scale: 0.5, turn: -8 }, closedBook(hue.coral)),
  }),
  'thumbs-up': stand({
    mouth: 'open',
    brows: 'raised',
    right: { elbow: [132, -150], hand: [128, -236], shape: 'thumb', turn: 4 },
  }),
  'thinking-idea': stand(
    {
      mouth: 'small',
      brows: 'raised',
      gaze: [0.7, -0.8],
      head: { tilt: 5 },
      left: { elbow: [-110, -150], hand: [-40, -222], shape: 'point', turn: 20 },
      behind: place({ x: 204, y: -440, scale: 0.52 }, bulb()),
    },
    270,
  ),
  'analytics-review': stand(
    {
      gaze: [0.8, 0],
      mouth: 'open',
      right: { elbow: [96, -170], hand: [140, -232], shape: 'point', turn: 54 },
      behind: place({ x: 206, y: -250, scale: 0.9 }, chartCard()),
    },
    210,
    566,
    0.94,
  ),
  'attendance-clipboard': stand({
    gaze: [0.1, 0.7],
    lids: 0.12,
    held: place({ x: -6, y: -128, scale: 0.62, turn: -5 }, clipboard(register(4))),
    left: { elbow: [-124, -160], hand: [-76, -110], shape: 'grip', turn: 70 },
    right: { elbow: [128, -160], hand: [78, -150], shape: 'grip', turn: -60 },
    front: place({ x: 72, y: -168, scale: 0.5, turn: 36 }, pencil(hue.yellow)),
  }),
  'reading-study': stand({
    gaze: [0, 0.9],
    lids: 0.2,
    held: place({ y: -128, scale: 0.82 }, openBook(hue.cyan)),
    left: { elbow: [-140, -170], hand: [-128, -92], shape: 'grip', turn: 40 },
    right: { elbow: [140, -170], hand: [128, -92], shape: 'grip', turn: -40 },
  }),
  'grade-review': stand({
    gaze: [0.5, 0.6],
    mouth: 'small',
    held: place(
      { x: 60, y: -140, scale: 0.72, turn: 6 },
      sheet(
        200,
        250,
        place({ x: -70, y: -20 }, textLines([140, 110, 126, 90], 34)),
        place(
          { x: -40, y: -76 },
          flat(
            [
              { line: 'M-22 26L0 -28L22 26', width: 11 },
              { line: 'M-13 8H13', width: 9 },
            ],
            hue.green,
          ),
        ),
        place({ x: 50, y: -76 }, goldStar(28)),
      ),
    ),
    right: { elbow: [140, -170], hand: [132, -104], shape: 'grip', turn: -50 },
    left: { elbow: [-118, -150], hand: [-44, -150], shape: 'grip', turn: 60 },
    front: place({ x: -30, y: -158, scale: 0.5, turn: -30 }, pencil(hue.coral)),
  }),
  'laptop-work': stand({
    gaze: [0, 0.8],
    front: place({ y: -70, scale: 0.86 }, laptopBack()),
  }),
  workspace: [
    place({ x: 410, y: 360, scale: 0.8 }, schoolhouse()),
    stand(
      {
        right: { elbow: [120, -170], hand: [150, -246], shape: 'open', turn: 40 },
        mouth: 'open',
      },
      190,
      566,
      0.9,
    ),
  ],
  'empty-class': [
    place({ x: 410, y: 330, scale: 0.84 }, easel()),
    stand(
      {
        mouth: 'wry',
        brows: 'worried',
        left: { elbow: [-118, -150], hand: [-160, -180], shape: 'open', turn: -70 },
        right: { elbow: [118, -150], hand: [160, -180], shape: 'open', turn: 70 },
      },
      210,
      566,
      0.94,
    ),
  ],
  'problem-solving': stand({
    mouth: 'small',
    brows: 'keen',
    right: { elbow: [150, -180], hand: [150, -236], shape: 'grip', turn: -10 },
    front: place({ x: 82, y: -334, scale: 0.66 }, magnifier(hue.cyanDeep)),
  }),
  'offline-ready': stand(
    {
      held: place({ x: 20, y: -130, scale: 0.62 }, phone(place({ scale: 0.62 }, register(5)))),
      left: { elbow: [-116, -160], hand: [-40, -106], shape: 'grip', turn: 70 },
      right: { elbow: [128, -160], hand: [80, -110], shape: 'grip', turn: -60 },
      behind: place(
        { x: 190, y: -440, scale: 0.62 },
        cloud('#cfe0ea'),
        flat({ line: 'M-70 60L70 -60', width: 22 }, hue.coral),
      ),
    },
    270,
  ),
  syncing: stand(
    {
      gaze: [0.5, -0.6],
      right: { elbow: [130, -190], hand: [170, -260], shape: 'open', turn: 30 },
      behind: place({ x: 200, y: -420, scale: 0.6 }, cycle(100, 42, [hue.cyan, hue.yellow])),
    },
    270,
  ),
  'graduate-celebrate': stand(
    {
      mouth: 'open',
      brows: 'raised',
      hat: place({ y: -462, scale: 0.86 }, cap(hue.ink)),
      left: { elbow: [-136, -190], hand: [-172, -280], shape: 'open', turn: -18 },
      right: { elbow: [136, -190], hand: [166, -280], shape: 'grip', turn: 10 },
      front: [
        place({ x: 170, y: -306, turn: -60 }, diploma),
        place({ x: -210, y: -400 }, sparkle(24, hue.yellow)),
        place({ x: 226, y: -420 }, sparkle(20, hue.cyan)),
      ],
    },
    300,
    574,
    0.95,
  ),
};

function laptopBack(): Drawing {
  return [
    solid(box(-150, -110, 300, 196, 26), hue.slate, { depth: 13, cast: 0.22 }),
    place({ y: -12 }, badge(24, fur.cream, tick(22, hue.cyanDeep, 8))),
    solid(box(-176, 74, 352, 26, 12), hue.inkSoft, { depth: 7, cast: 0.2 }),
  ];
}
