import type { ComponentType } from 'react';
import type { ViewProps } from 'react-native';

export type AdjustableProps = Pick<ViewProps, 'children' | 'style' | 'onLayout'> & {
  /** What a screen reader says of the control. */
  label: string;
  value: { text: string; min: number; max: number; now: number };
  /** A screen reader or a key asks for the next value (1) or the one before (-1). */
  onStep: (by: 1 | -1) => void;
};

export type Adjustable = ComponentType<AdjustableProps>;
