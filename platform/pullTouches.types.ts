import type { RefObject } from 'react';
import type { View } from 'react-native';

/**
 * Hands the touches on a view to a pull gesture: `wants` tells, by how far a touch has moved,
 * whether it is a pull. Without it a browser takes the touch for its own scrolling.
 */
export type UsePullTouches = (
  view: RefObject<View | null>,
  wants: (dx: number, dy: number) => boolean,
) => void;
