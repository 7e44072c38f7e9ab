import { coverage } from './coverage';

const OPTION = { x: 100, y: 0, width: 80, height: 40 };

test.each([
  ['on it', [100, 0, 80, 40, 1], 1],
  ['half over it', [60, 0, 80, 40, 1], 0.5],
  ['beside it', [0, 0, 80, 40, 1], 0],
  ['wider and all over it', [50, 0, 300, 40, 1], 1],
  ['narrower and within it', [110, 0, 20, 40, 1], 1],
] as const)('the pill %s', (_case, pill, share) => {
  expect(coverage(OPTION, false, ...pill)).toBe(share);
});

test('without a place for the pill, the choice counts', () => {
  expect(coverage(undefined, true, 0, 0, 80, 40, 1)).toBe(1);
  expect(coverage(OPTION, false, 100, 0, 80, 40, 0)).toBe(0);
  expect(coverage({ ...OPTION, width: 0 }, true, 100, 0, 80, 40, 1)).toBe(0);
});
