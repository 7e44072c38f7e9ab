import type { LinearGradientProps } from 'expo-linear-gradient';
import type { ComponentType } from 'react';

/** Colours that run from `start` to `end`: from top to bottom unless said otherwise. */
export type LinearGradient = ComponentType<
  Pick<LinearGradientProps, 'colors' | 'locations' | 'style' | 'aria-hidden'> & {
    start?: { x: number; y: number };
    end?: { x: number; y: number };
  }
>;
