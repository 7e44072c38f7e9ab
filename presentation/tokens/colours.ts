import type { AvatarWall } from '@/domain/people/studentAvatar';

/*
 * The colours of the light scheme. The dark scheme is worked out from them by role (see
 * ../colourSchemes.ts), so a colour that has no name here stays the same in the dark.
 */

export const palette = {
  white: '#ffffff',
  black: '#000000',
  cyan: {
    50: '#ecfdfd',
    100: '#cef8fa',
    200: '#a2eef3',
    300: '#66e0e8',
    400: '#2fced9',
    500: '#1ec9d2',
    600: '#12a3ac',
    700: '#14818a',
    800: '#16666e',
    900: '#17545b',
    950: '#07373c',
  },
  ink: {
    25: '#ffffff',
    50: '#f8f9fa',
    100: '#e9ecef',
    200: '#ccd4dd',
    300: '#a6b3c1',
    400: '#798a9d',
    500: '#586b80',
    600: '#445468',
    700: '#384454',
    800: '#2a3341',
    900: '#1b2430',
    950: '#10161f',
  },
  green: { 50: '#d9f3e4', 100: '#b0e0c6', 500: '#1e9e5a', 600: '#188049', 700: '#177744' },
  amber: { 50: '#fcebcf', 100: '#f6d5a3', 500: '#e08608', 600: '#ca7907', 700: '#925705' },
  red: {
    50: '#fbdedb',
    100: '#f3b9b5',
    400: '#e85d5d',
    500: '#d6342c',
    600: '#c12f28',
    700: '#b62c25',
  },
  blue: { 50: '#d9eafb', 100: '#aecdeb', 500: '#1668b0', 600: '#145e9e', 700: '#12548b' },
} as const;

const { cyan, ink, green, amber, red, blue } = palette;

export const banner = {
  cyan: '#1EC9D2',
  blue: '#4A90E2',
  green: '#43B97F',
  yellow: '#F5B83D',
  purple: '#8B6FD8',
  pink: '#E56B9F',
  coral: '#F0785A',
  indigo: '#5B6FCF',
} as const;

export const color = {
  primary: cyan[500],
  primaryHover: cyan[600],
  primaryActive: cyan[700],
  primarySubtle: cyan[50],
  primaryBorder: cyan[200],
  secondary: ink[900],
  onPrimary: '#04282c',
  onPrimaryButton: ink[25],
  onBanner: ink[25],
  loaderBlend: '#1d7781',
  onSecondary: ink[25],
  surfacePage: ink[50],
  surfaceCard: ink[25],
  surfaceRaised: ink[25],
  surfaceSunken: ink[100],
  surfaceHover: ink[50],
  surfaceInverse: ink[900],
  surfaceInverseRaised: ink[800],
  surfacePrimaryTint: cyan[50],
  surfaceInputFocus: '#F3FEFF',
  surfaceHomeWash: '#D9F7F9',
  surfaceTabHeader: ink[25],
  surfaceTabHeaderDark: ink[900],
  tileClasses: banner.cyan,
  tileReports: banner.blue,
  tileSync: banner.green,
  tileAtRisk: banner.yellow,
  surfaceSecondaryButton: '#E8FAFB',
  glassHighlight: 'rgba(255, 255, 255, 0.70)',
  glassBorder: 'rgba(27, 36, 48, 0.10)',
  textPrimary: palette.black,
  textSecondary: ink[600],
  textTertiary: ink[400],
  textDisabled: ink[300],
  textInverse: ink[25],
  textInverseSoft: ink[300],
  textBrand: cyan[800],
  textLink: cyan[800],
  textLinkHover: cyan[900],
  borderSubtle: ink[100],
  borderDefault: ink[100],
  borderStrong: ink[300],
  borderInput: ink[400],
  borderInverse: ink[700],
  borderDanger: red[400],
  borderFocus: cyan[700],
  successFill: green[500],
  successText: green[700],
  successBg: green[50],
  successBorder: green[100],
  warningFill: amber[600],
  warningText: amber[700],
  warningBg: amber[50],
  warningBorder: amber[100],
  dangerFill: red[500],
  dangerText: red[700],
  dangerBg: red[50],
  dangerBorder: red[100],
  infoFill: blue[500],
  infoText: blue[700],
  infoBg: blue[50],
  infoBorder: blue[100],
  scrim: 'rgba(16, 22, 31, 0.55)',
} as const;

const lightGlass = { glow: 'rgba(255,255,255,0.78)', chip: 'rgba(255,255,255,0.72)' };
const darkGlass = { glow: 'rgba(255,255,255,0.06)', chip: 'rgba(0,0,0,0.22)' };

/** The colours of the four subject families. */
export const subjectTheme = {
  light: {
    academic: {
      surface: cyan[50],
      deep: cyan[100],
      edge: '#bfecef',
      accent: cyan[800],
      ...lightGlass,
    },
    science: {
      surface: '#eef5fd',
      deep: blue[50],
      edge: '#c9def5',
      accent: blue[700],
      ...lightGlass,
    },
    arts: {
      surface: '#fbf5ea',
      deep: '#f5e7cc',
      edge: '#ecdbb8',
      accent: amber[700],
      ...lightGlass,
    },
    technical: {
      surface: '#f0f3f7',
      deep: '#dfe5ec',
      edge: '#d3dbe4',
      accent: ink[700],
      ...lightGlass,
    },
  },
  dark: {
    academic: {
      surface: '#0d2a2d',
      deep: cyan[950],
      edge: '#1b4a4f',
      accent: cyan[300],
      ...darkGlass,
    },
    science: {
      surface: '#0f2135',
      deep: '#13304d',
      edge: '#24476b',
      accent: blue[100],
      ...darkGlass,
    },
    arts: {
      surface: '#2a2216',
      deep: '#3a2e1a',
      edge: '#55452a',
      accent: amber[100],
      ...darkGlass,
    },
    technical: {
      surface: ink[900],
      deep: ink[800],
      edge: ink[700],
      accent: ink[200],
      ...darkGlass,
    },
  },
} as const;

/** Marks in the attendance register. */
export const attendance = {
  present: { fill: green[500], text: green[700], bg: green[50] },
  late: { fill: amber[600], text: amber[700], bg: amber[50] },
  absent: { fill: red[500], text: red[700], bg: red[50] },
  excused: { fill: ink[500], text: ink[600], bg: ink[100] },
} as const;

export const risk = {
  warning: { fill: amber[600], text: amber[700], bg: amber[50] },
  critical: { fill: red[500], text: red[700], bg: red[50] },
} as const;

/** Grounds, and the texts and icons that stand out on them: for tags, tiles and notices. */
export const tones = {
  quiet: { text: color.textSecondary, bg: color.surfaceSunken },
  success: { text: color.successText, bg: color.successBg },
  warning: { text: color.warningText, bg: color.warningBg },
  danger: { text: color.dangerText, bg: color.dangerBg },
  info: { text: color.infoText, bg: color.infoBg },
  brand: { text: color.textBrand, bg: color.primarySubtle },
} as const;

export const toastSurface = {
  neutral: '#f1fbfc',
  starred: '#fef8ee',
  success: '#f2fbf6',
  info: '#f2f8fe',
  warning: '#fef3f2',
  offline: '#fef3f2',
  error: '#fef3f2',
} as const;

/** What stands behind a learner's face. */
export const avatarWall: Record<AvatarWall, { label: string; background: string }> = {
  sky: { label: 'Sky', background: '#b6e3f4' },
  lilac: { label: 'Lilac', background: '#c0aede' },
  periwinkle: { label: 'Periwinkle', background: '#d1d4f9' },
  rose: { label: 'Rose', background: '#ffd5dc' },
  peach: { label: 'Peach', background: '#ffdfbf' },
};

/** The ripples of pressed surfaces. */
export const press = {
  onLight: 'rgba(27,36,48,0.10)',
  onLightSubtle: 'rgba(27,36,48,0.06)',
  onDark: 'rgba(255,255,255,0.18)',
} as const;

/** What stays the same wherever the brand shows. */
export const BRAND_INVARIANTS = { markColors: [cyan[500], ink[900]] } as const;
