import type { ComponentType } from 'react';
import type { TextStyle } from 'react-native';

export type TextSize = {
  /** The width of the text when it stays on one line. */
  width: number;
  lines: number;
};

export type TextRuler = ComponentType<{
  children: string;
  style: TextStyle & { lineHeight: number };
  /** Where the text wraps. Without it the text stays on one line. */
  width?: number;
  onMeasure: (size: TextSize) => void;
}>;
