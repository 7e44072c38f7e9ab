import type { ComponentType, RefObject } from 'react';
import type { View, ViewProps } from 'react-native';

/** A view whose drawing a `FadingBlur` over it can blur. */
export type BlurSource = ComponentType<ViewProps & { ref?: RefObject<View | null> }>;

export type FadingBlur = ComponentType<
  ViewProps & {
    source: RefObject<View | null>;
    tint: 'light' | 'dark';
    /** How strong the blur is, from 1 to 100. */
    intensity: number;
    /** How much of the blur shows from top to bottom, at even distances: [0, 1, 1] fades it in. */
    opacities: readonly [number, number, ...number[]];
  }
>;
