import type { ComponentType } from 'react';
import type { ViewProps } from 'react-native';

export type FadeMask = ComponentType<
  ViewProps & {
    /** Opacities of the content from top to bottom, at even distances: [0, 1, 1]. */
    opacities: readonly [number, number, ...number[]];
  }
>;
