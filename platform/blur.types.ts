import type { ComponentType, RefObject } from 'react';
import type { View, ViewProps } from 'react-native';

/** A view whose drawing a `Blur` over it can blur. */
export type BlurSource = ComponentType<ViewProps & { ref?: RefObject<View | null> }>;

export type Blur = ComponentType<
  ViewProps & {
    source: RefObject<View | null>;
    tint: 'light' | 'dark';
    /** From 1 to 100. */
    intensity: number;
  }
>;
