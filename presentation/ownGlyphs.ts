/** A board on an easel, on a grid of `box` units. The navigation springs it about `popCentre`. */
export const CLASS_GLYPH = {
  box: 32,
  body: [
    'M10 4H22C26.4183 4 28 5.5817 28 10V17C28 21.4183 26.4183 23 22 23H10C5.5817 23 4 21.4183 4 17V10C4 5.5817 5.5817 4 10 4Z',
    'M11 23L9 28M21 23L23 28',
  ],
  detail: ['M10 10.5H22', 'M10 16.5H17.5'],
  popCentre: { x: 16, y: 13.5 },
} as const;

export const ADD_ACTION_GLYPHS = {
  'add-class': {
    box: 32,
    paths: [
      'M8 4H24C26.2091 4 28 5.7909 28 8V19C28 21.2091 26.2091 23 24 23H8C5.7909 23 4 21.2091 4 19V8C4 5.7909 5.7909 4 8 4Z',
      'M11 23L9 28M21 23L23 28',
      'M16 9.5V17.5M12 13.5H20',
    ],
  },
  'add-student': {
    box: 32,
    paths: [
      'M19 9.5A5.5 5.5 0 1 1 8 9.5A5.5 5.5 0 1 1 19 9.5Z',
      'M16 28H8C5.7909 28 4 26.2091 4 24V23.5C4 19.9101 6.9101 17 10.5 17H16C18.1 17 20.02 17.84 21.42 19.2',
      'M25 20V30M20 25H30',
    ],
  },
} as const;
