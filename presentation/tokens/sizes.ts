/* All sizes are points. */

/** Gaps and sizes, at four points a step. */
export const space = {
  0: 0,
  px: 1,
  0.5: 2,
  1: 4,
  1.5: 6,
  2: 8,
  2.5: 10,
  3: 12,
  4: 16,
  5: 20,
  6: 24,
  8: 32,
  10: 40,
  12: 48,
  16: 64,
  20: 80,
  24: 96,
  32: 128,
} as const;

export const radius = {
  none: 0,
  xs: 4,
  sm: 6,
  md: 10,
  lg: 14,
  xl: 20,
  '2xl': 28,
  /** More than any control is high, which makes its ends half circles. */
  pill: 999,
} as const;

export const borderWidth = { default: 1, strong: 1.5, focus: 2 } as const;

const card = '0 1px 2px rgba(27,36,48,.06), 0 1px 3px rgba(27,36,48,.08)';
const raised = '0 2px 4px rgba(27,36,48,.05), 0 4px 12px rgba(27,36,48,.09)';
const overlay = '0 4px 8px rgba(27,36,48,.06), 0 12px 28px rgba(27,36,48,.13)';

/** Shadows, as values of `boxShadow`. They are the same in both schemes. */
export const shadow = {
  xs: '0 1px 2px rgba(27,36,48,.06)',
  sm: card,
  card,
  md: raised,
  raised,
  lg: overlay,
  overlay,
  xl: '0 8px 16px rgba(27,36,48,.08), 0 24px 48px rgba(27,36,48,.16)',
  inner: 'inset 0 1px 2px rgba(27,36,48,.08)',
  primary: '0 4px 14px rgba(30,201,210,.30)',
  primarySm: '0 2px 8px rgba(30,201,210,.24)',
} as const;

export const layout = {
  /** The least height and width of anything that can be pressed. */
  touchTarget: 44,
  controlHeightSm: 32,
  controlHeightMd: 40,
  controlHeightLg: 48,
  /** The height of a large button. Fields have their own, `field.height`. */
  inputHeight: 52,
  tabbarHeight: 64,
  topbarHeight: 64,
  toastMaxWidth: 440,
  menuMinWidth: 176,
  menuMaxWidth: 320,
  sidebarWidth: 264,
  containerSm: 640,
  containerMd: 768,
  containerLg: 1024,
  containerXl: 1280,
  container2xl: 1440,
} as const;

export const zIndex = {
  base: 0,
  raised: 10,
  sticky: 100,
  dropdown: 1000,
  overlay: 1100,
  modal: 1200,
  toast: 1300,
  tooltip: 1400,
} as const;

export const blurIntensity = { light: 25, medium: 50, heavy: 90 } as const;

export const ICON_SIZE = { xs: 14, sm: 16, md: 20, lg: 24, xl: 30, '2xl': 44 } as const;

/** A named size or a number of points. */
export type IconSize = keyof typeof ICON_SIZE | number;

/** The line width of icons, in units of their 24-unit grid. */
export const ICON_STROKE = 1.5;
