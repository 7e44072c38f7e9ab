import { hue } from './palette';
import { laptopLid } from './poses';
import { sparkle } from './props';
import type { Point } from './shapes';
import { crisp, type Drawing, place } from './solid';
import { type Pose, tarsier } from './tarsier';

export type Clip = {
  seconds: number;
  /** Widths in pixels, each a file of its own. */
  sizes: readonly number[];
  /** The quality of the compression, up to 100, that keeps the file under a megabyte. */
  quality: number;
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

/** In six steps, each under half a pixel: frames that repeat cost a clip nothing. */
const breath = (second: number, every: number) =>
  Math.round(3 * (1 - Math.cos((second / every) * 2 * Math.PI))) / 6;

/** The home screen and the welcome screen stand him on their ground by these shares of the picture. */
const GREETING_GROUND = { x: 0.545 * 600, y: 0.914 * 600 };

function greeting(second: number): Drawing {
  const raised = ease(second, 0.3, 1) - ease(second, 3.5, 4.3);
  const sway = raised * Math.sin((second - 1) * 2 * Math.PI * 1.3);
  const pose: Pose = {
    breath: breath(second, 4),
    lids: blink(second, 0.2, 3.3, 6.1, 6.5),
    mouth: raised > 0.5 ? 'open' : 'smile',
    head: { tilt: 4 * raised },
    left: {
      elbow: blend([-104, -160], [-132, -190], raised),
      hand: blend([-78, -104], [-176 + sway * 10, -286], raised),
      shape: raised > 0.25 ? 'open' : 'rest',
      turn: 170 + raised * 176 + sway * 14,
    },
  };
  return crisp(place({ ...GREETING_GROUND, scale: 1.03 }, tarsier(pose)));
}

/** He types, looks along the line and back, and the work rises as sparks. */
function creating(second: number): Drawing {
  const tap = (shift: number) => 10 * Math.max(0, Math.sin((second * 2 + shift) * 2 * Math.PI));
  const look = ease(second % 3, 0.3, 1.9) - ease(second % 3, 2, 2.4);
  const spark = (index: number) => {
    const age = (second / 3 + index / 3) % 1;
    return place(
      {
        x: [-196, 172, 222][index] ?? 0,
        y: -180 - age * 250,
        scale: 0.05 + Math.sin(age * Math.PI),
      },
      sparkle(17 + index * 4, index === 1 ? hue.yellow : hue.cyan),
    );
  };
  return crisp(
    place(
      { x: 290, y: 566, scale: 1.02 },
      tarsier({
        behind: [0, 1, 2].map(spark),
        breath: breath(second, 3),
        gaze: [look - 0.5, 0.75],
        lids: blink(second, 0.05, 3.05),
        mouth: 'small',
        left: { elbow: [-142, -150 - tap(0)], hand: [-90, -100 - tap(0)] },
        right: { elbow: [142, -150 - tap(0.5)], hand: [90, -100 - tap(0.5)] },
        front: place({ y: -80, scale: 0.8 }, laptopLid),
      }),
    ),
  );
}

export const clips: Record<string, Clip> = {
  greeting: { seconds: 8, sizes: [320, 480], quality: 68, frame: greeting },
  creating: { seconds: 6, sizes: [400], quality: 56, frame: creating },
};
