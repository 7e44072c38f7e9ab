import { CLASS_GLYPH } from '@/presentation/ownGlyphs';

export type NavGlyph = {
  /** The side of the square that it is drawn in. */
  box: number;
  /** The body is solid while active. */
  fills: boolean;
  /** The whole glyph springs when it becomes active, otherwise only the detail. */
  bodyPops: boolean;
  body: readonly string[];
  detail: readonly string[];
  popCentre: { x: number; y: number };
};

/** The line width of the glyphs, in the units of their box. */
export const GLYPH_STROKE = 2;

const solid = { box: 32, fills: true, bodyPops: false };

export const NAV_GLYPHS = {
  home: {
    ...solid,
    body: [
      'M4 15.2C4 12.9 4.9 11.2 6.8 9.7L13 4.5C14.8 3 17.2 3 19 4.5L25.2 9.7C27.1 11.2 28 12.9 28 15.2V21.3C28 25.6 25.5 28.67 21 28.67H11C6.5 28.67 4 25.6 4 21.3V15.2Z',
    ],
    detail: ['M20 22.67C18.93 23.56 17.53 24 16 24C14.47 24 13.07 23.56 12 22.67'],
    popCentre: { x: 16, y: 23.3333 },
  },
  classes: { ...CLASS_GLYPH, fills: true, bodyPops: false },
  students: {
    ...solid,
    body: [
      'M11.33 5.5H20.67C25.7 5.5 28.67 8.2 28.67 13V19C28.67 23.8 25.7 26.5 20.67 26.5H11.33C6.3 26.5 3.33 23.8 3.33 19V13C3.33 8.2 6.3 5.5 11.33 5.5Z',
    ],
    detail: [
      'M13.67 13.33A2.67 2.67 0 1 1 8.33 13.33A2.67 2.67 0 1 1 13.67 13.33Z',
      'M6.67 21.33C7.4 19.7 9 18.67 11 18.67C13 18.67 14.6 19.7 15.33 21.33',
      'M18.67 12.67H24M18.67 17.33H22.67',
    ],
    popCentre: { x: 15.3333, y: 16 },
  },
  reports: {
    ...solid,
    body: [
      'M11.33 3.33H20.67C26 3.33 28.67 6 28.67 11.33V20.67C28.67 26 26 28.67 20.67 28.67H11.33C6 28.67 3.33 26 3.33 20.67V11.33C3.33 6 6 3.33 11.33 3.33Z',
    ],
    detail: ['M9.33 17.33V22.67M16 9.33V22.67M22.67 14.67V22.67'],
    popCentre: { x: 16, y: 16 },
  },
  menu: {
    box: 36,
    fills: false,
    bodyPops: true,
    body: ['M27 21L20.12 27.62C18.95 28.79 17.05 28.79 15.88 27.62L9 21'],
    detail: ['M27 15L20.12 8.38C18.95 7.21 17.05 7.21 15.88 8.38L9 15'],
    popCentre: { x: 18, y: 18 },
  },
} as const satisfies Record<string, NavGlyph>;

export type NavGlyphName = keyof typeof NAV_GLYPHS;
