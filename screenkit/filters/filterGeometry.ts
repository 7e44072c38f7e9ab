import { interpolateColor } from 'react-native-reanimated';
import { parseColour } from '@/presentation/colourText';
import { space } from '@/presentation/tokens/sizes';
import { smoothStep } from '../selection/smoothStep';

/** The scroll offset that brings an item to the middle of a rail, as far as the rail scrolls. */
export function centeredFilterOffset(
  x: number,
  width: number,
  viewportWidth: number,
  contentWidth: number,
): number {
  'worklet';
  const furthest = Math.max(0, contentWidth - viewportWidth);
  return Math.max(0, Math.min(x + width / 2 - viewportWidth / 2, furthest));
}

/** How wide the fades at a rail's edges are. */
export const EDGE_WIDTH = space[6];

/** How strongly an edge fades, by how far the rail can still scroll there. */
export function edgeOpacity(distance: number): number {
  'worklet';
  return smoothStep(distance / EDGE_WIDTH);
}

type ChipColours = Record<'surfaceCard' | 'surfaceInverse' | 'textPrimary' | 'textInverse', string>;

/**
 * How far a chip's fill has turned when the inverse text reads better on it: from 0 for the card's
 * colour to 1 for the inverse one.
 */
export function labelThreshold({
  surfaceCard,
  surfaceInverse,
  textPrimary,
  textInverse,
}: ChipColours): number {
  const primary = luminanceOf(textPrimary);
  const inverse = luminanceOf(textInverse);
  for (let step = 0; step <= 100; step += 1) {
    const fill = luminanceOf(
      interpolateColor(step / 100, [0, 1], [surfaceCard, surfaceInverse]) as string,
    );
    if (contrastOf(fill, primary) <= contrastOf(fill, inverse)) return step / 100;
  }
  return 1;
}

function luminanceOf(colour: string): number {
  const parts = parseColour(colour);
  if (!parts) throw new RangeError(`Not a colour: ${colour}`);
  const linear = (part: number) => {
    const share = part / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  };
  const [red, green, blue] = parts;
  return 0.2126 * linear(red) + 0.7152 * linear(green) + 0.0722 * linear(blue);
}

const contrastOf = (a: number, b: number) => (Math.max(a, b) + 0.05) / (Math.min(a, b) + 0.05);
