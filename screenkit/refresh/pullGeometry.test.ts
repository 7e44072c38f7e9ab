import { HOLD, judgeTouch, placeIndicator, rubber, TRIGGER } from './pullGeometry';

test.each([
  [-30, 0],
  [0, 0],
  [20, 15.05],
  [40, 27.26],
  [88, 48.01],
  [200, 70.04],
  [5000, 80],
])('a finger that has come %d down pulls the page down %d', (travel, pull) => {
  expect(rubber(travel)).toBeCloseTo(pull, 1);
});

test.each([
  ['straight down', 0, 8.5, 'pull'],
  ['down, hardly more than sideways', 12.5, 13, 'pull'],
  ['only a little', 0, 8, 'undecided'],
  ['more sideways than down', 11, 10, 'undecided'],
  ['sideways', -13, 2, 'other'],
  ['up', 0, -9, 'other'],
])('a touch that moves %s', (_case, dx, dy, verdict) => {
  expect(judgeTouch(dx, dy)).toBe(verdict);
});

test.each([
  ['out of sight at rest', 0, 0, 0],
  ['half there half way', 24, 0.5, 28],
  ['4 points under the header while the page rests', HOLD, 1, 56],
  ['in the middle of a wider gap', 70, 1, 67],
])('the mark is %s', (_case, pull, opacity, translateY) => {
  expect(placeIndicator(pull)).toEqual({ opacity, translateY });
});

test('a page that is let go where it would rest refreshes', () => {
  expect(HOLD).toBe(TRIGGER);
});
