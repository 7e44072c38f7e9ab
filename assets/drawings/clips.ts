import { hue } from './palette';
import { badge, sparkle, tick } from './props';
import { box, type Point } from './shapes';
import { type Drawing, flat, place, solid } from './solid';
import { type Pose, tarsier } from './tarsier';

export type Clip = {
  seconds: number;
  /** Widths in pixels, each a file of its own. */
  sizes: readonly number[];
  frame: (second: number) => Drawing;
};

/** Eases from 0 to 1 while the second passes from `start` to `end`. */
function ease(second: number, start: number, end: number): number {
  const share = Math.max(0, Math.min(1, (second - start) / (end - start)));
  return share * share * (3 - 2 * share);
}

const blend = (from: Point, to: Point, share: number): Point => [
  from[0] + (to[0] - from[0]) * share,
  from[1] + (to[1] - from[1]) * share,
];

/** The lids fall in 80 ms and rise in 160. */
function blink(second: number, ...starts: number[]): number {
  return Math.max(
    ...starts.map(
      (start) => ease(second, start, start + 0.08) - ease(second, start + 0.12, start + 0.28),
    ),
  );
}

const breath = (second: number, every: number) =>
  (1 - Math.cos((second / every) * 2 * Math.PI)) / 2;

/** The home screen and the welcome screen stand him on their ground by these shares of the picture. */
const GREETING_GROUND = { x: 0.545 * 600, y: 0.914 * 600 };

function greeting(second: number): Drawing {
  const raised = ease(second, 0.3, 1) - ease(second, 3.5, 4.3);
  const sway = raised * Math.sin((second - 1) * 2 * Math.PI * 1.3);
  const pose: Pose = {
    breath: breath(second, 4),
    lids: blink(second, 0.2, 3.3, 6.1, 6.5),
    mouth: raised > 0.5 ? 'open' : 'smile',
    head: { tilt: 4 * raised + sway },
    left: {
      elbow: blend([-104, -160], [-132, -190], raised),
      hand: blend([-78, -104], [-176 + sway * 10, -286], raised),
      shape: raised > 0.25 ? 'open' : 'rest',
      turn: 170 + raised * 176 + sway * 14,
    },
  };
  return place({ ...GREETING_GROUND, scale: 0.9 }, tarsier(pose));
}

function creating(second: number): Drawing {
  const beat = (second / 6) * 2 * Math.PI;
  const tap = (phase: number) => Math.max(0, Math.sin(beat * 12 + phase)) * 9;
  return place(
    { x: 300, y: 560 },
    tarsier({
      breath: breath(second, 3),
      gaze: [Math.sin(beat) * 0.5, 0.7],
      lids: Math.max(0.1, blink(second, 1.4, 4.2)),
      head: { tilt: Math.sin(beat) * 2 },
      left: { elbow: [-130, -150], hand: [-60, -96 - tap(0)], shape: 'rest', turn: 60 },
      right: { elbow: [130, -150], hand: [60, -96 - tap(Math.PI)], shape: 'rest', turn: -60 },
      front: [
        solid(box(-150, -176, 300, 180, 26), hue.slate, { depth: 13, cast: 0.22 }),
        place({ y: -86 }, badge(26, hue.paper, tick(24, hue.cyanDeep, 8))),
        solid(box(-176, -6, 352, 26, 12), hue.inkSoft, { depth: 7, cast: 0.2 }),
        [0, 1, 2].map((index) => {
          const age = (second / 3 + index / 3) % 1;
          return place(
            {
              x: 196 + Math.sin(age * 5 + index) * 14,
              y: -150 - age * 240,
              opacity: Math.sin(age * Math.PI),
            },
            sparkle(20 + index * 4, index === 1 ? hue.yellow : hue.cyan),
          );
        }),
        flat([], hue.ink),
      ],
    }),
  );
}

export const clips: Record<string, Clip> = {
  greeting: { seconds: 8, sizes: [320, 480], frame: greeting },
  creating: { seconds: 6, sizes: [400], frame: creating },
};
