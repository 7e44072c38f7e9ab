import type { ComponentType } from 'react';
import type { TextProps } from 'react-native';

export type FittingText = ComponentType<
  Omit<TextProps, 'numberOfLines' | 'adjustsFontSizeToFit' | 'minimumFontScale'> & {
    /** How far the text may shrink before it is cut: 0.8 is four fifths of its size. */
    leastScale: number;
  }
>;
