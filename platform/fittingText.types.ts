import type { ComponentType } from 'react';
import type { TextProps } from 'react-native';

/**
 * One line of text that gets smaller where it doesn't fit, but never below this part of its size at
 * the phone's normal type size. So large type grows as far as there is room.
 */
export type FittingText = ComponentType<
  Omit<TextProps, 'numberOfLines' | 'adjustsFontSizeToFit' | 'minimumFontScale' | 'children'> & {
    smallest: number;
    children: string;
  }
>;
