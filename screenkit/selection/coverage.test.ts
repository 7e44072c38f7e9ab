/*
 * Checks the covered share for pills that differ in x and width only, then the cases that are
 * settled before any overlap is worked out.
 */
import { coverage } from './coverage';

const OPTION = { x: 100, y: 0, width: 80, height: 40 };

// Half over: the pill spans 60 to 140, so 40 of 80 overlap, and easing leaves 0.5 as it is.
test.each([
  ['on it', { x: 100, width: 80 }, 1],
  ['half over it', { x: 60, width: 80 }, 0.5],
  ['beside it', { x: 0, width: 80 }, 0],
  ['wider and all over it', { x: 50, width: 300 }, 1],
  ['narrower and within it', { x: 110, width: 20 }, 1],
] as const)('the pill %s', (_case, { x, width }, share) => {
  expect(coverage(OPTION, false, x, 0, width, 40, 1)).toBe(share);
});

test('without a place for the pill, the choice counts', () => {
  expect(coverage(undefined, true, 0, 0, 80, 40, 1)).toBe(1);
  expect(coverage(OPTION, false, 100, 0, 80, 40, 0)).toBe(0);
  expect(coverage({ ...OPTION, width: 0 }, true, 100, 0, 80, 40, 1)).toBe(0);
});
