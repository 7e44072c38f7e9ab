import {
  cancelAnimation,
  Easing,
  makeMutable,
  type SharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { settlingSpring } from '@/platform/spring';
import { duration } from '@/presentation/tokens/motion';

/** Where an option stands in the parent that it shares with the pill. */
export type SelectionBox = { x: number; y: number; width: number; height: number };

/** The pill of a group of options. */
export type SelectionMotion = {
  x: SharedValue<number>;
  y: SharedValue<number>;
  width: SharedValue<number>;
  height: SharedValue<number>;
  /** 1 while the pill stands on an option, otherwise 0. */
  visible: SharedValue<number>;
  /** The box of the chosen option, which a scrolling rail brings to its middle. */
  target: SharedValue<SelectionBox | null>;
  /** Moves the pill, or hides it without a box. The rail follows unless `center` is false. */
  move: (box: SelectionBox | null, center?: boolean) => void;
  center: (box: SelectionBox | null) => void;
};

/** How long a rail moves to the chosen option, in milliseconds. */
export const SELECTION_MS = 2 * duration.base;

/** How the pill slides, and the rail with it. */
export const SELECTION_SPRING = settlingSpring(SELECTION_MS, { overshootClamping: true });

const SLIDE = Easing.bezier(0.23, 1, 0.32, 1);

/** How long the pill slides, in milliseconds; undefined lets it follow `SELECTION_SPRING`. */
type SlideMs = number | undefined;

type SelectionPill = SelectionMotion & {
  slideIn: (slideMs: SlideMs) => void;
  stop: () => void;
};

export function makeSelectionMotion(): SelectionPill {
  const sides = {
    x: makeMutable(0),
    y: makeMutable(0),
    width: makeMutable(0),
    height: makeMutable(0),
  };
  const visible = makeMutable(0);
  const target = makeMutable<SelectionBox | null>(null);
  let slideMs: SlideMs;
  let standsOn: SelectionBox | null = null;
  let centredOn: SelectionBox | null = null;

  const each = (act: (side: keyof SelectionBox) => void) =>
    (['x', 'y', 'width', 'height'] as const).forEach(act);
  const stop = () => each((side) => cancelAnimation(sides[side]));

  function slideTo(end: number) {
    return slideMs === undefined
      ? withSpring(end, SELECTION_SPRING)
      : withTiming(end, { duration: slideMs, easing: SLIDE });
  }

  function center(box: SelectionBox | null) {
    if (isSameBox(box, centredOn)) return;
    centredOn = box;
    target.set(box);
  }

  function move(box: SelectionBox | null, alsoCenter = true) {
    if (alsoCenter) center(box);
    if (box && isSameBox(box, standsOn)) return;
    if (box) {
      const slides = standsOn !== null;
      each((side) => sides[side].set(slides ? slideTo(box[side]) : box[side]));
    } else {
      stop();
    }
    standsOn = box;
    visible.set(box ? 1 : 0);
  }

  return {
    ...sides,
    visible,
    target,
    move,
    center,
    stop,
    slideIn(ms) {
      slideMs = ms;
    },
  };
}

export function isSameBox(a: SelectionBox | null | undefined, b: SelectionBox | null | undefined) {
  'worklet';
  if (!a || !b) return !a && !b;
  return a.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;
}
