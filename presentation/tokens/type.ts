import type { TextStyle } from 'react-native';

export const font = {
  display: 'Plus Jakarta Sans',
  sans: 'Nunito',
  mono: 'Ubuntu Mono',
} as const;

/** The faces by the names they are loaded under: one family per weight, as Android wants it. */
export const fontRN = {
  displayLight: 'PlusJakartaSans-Light',
  displayRegular: 'PlusJakartaSans-Regular',
  displayMedium: 'PlusJakartaSans-Medium',
  displaySemibold: 'PlusJakartaSans-SemiBold',
  displayBold: 'PlusJakartaSans-Bold',
  sansRegular: 'Nunito-Regular',
  sansMedium: 'Nunito-Medium',
  sansSemibold: 'Nunito-SemiBold',
  sansBold: 'Nunito-Bold',
} as const;

/** CSS font families of the printable report. */
export const fontStack = {
  display: "'Plus Jakarta Sans', system-ui, -apple-system, 'Segoe UI', sans-serif",
  sans: "'Nunito', system-ui, -apple-system, 'Segoe UI', sans-serif",
  mono: "'Ubuntu Mono', 'SFMono-Regular', ui-monospace, 'Cascadia Code', monospace",
} as const;

export const fontSize = {
  '2xs': 11,
  xs: 12,
  sm: 14,
  base: 16,
  md: 18,
  lg: 20,
  xl: 24,
  '2xl': 30,
  '3xl': 36,
  '4xl': 48,
  '5xl': 60,
  '6xl': 72,
  '7xl': 90,
  '8xl': 112,
} as const;

/** Line heights as parts of the font size. */
export const leading = {
  none: 1,
  tight: 1.12,
  snug: 1.28,
  normal: 1.5,
  relaxed: 1.65,
  display: 1.36,
} as const;

/** Letter spacings as parts of the font size. */
export const tracking = {
  tighter: -0.03,
  tight: -0.015,
  normal: 0,
  wide: 0.02,
  wider: 0.06,
  widest: 0.14,
} as const;

/** Face, size and line height of a text in whole points: `typeface('sansBold', 'base', 'snug')`. */
export function typeface(
  face: keyof typeof fontRN,
  size: keyof typeof fontSize,
  lines: keyof typeof leading,
) {
  return {
    fontFamily: fontRN[face],
    fontSize: fontSize[size],
    lineHeight: Math.round(fontSize[size] * leading[lines]),
  } satisfies TextStyle;
}
