import { blendedDot, CYAN_OUTLINE, INK_OUTLINE, outline } from './markOutline';

/** The middle and the half width of a closed path. */
function extent(path: string) {
  const points = path
    .slice(1, -1)
    .split('L')
    .map((point) => point.split(' ').map(Number));
  const middle = (axis: 0 | 1) => {
    const values = points.map((point) => point[axis] ?? Number.NaN);
    return {
      at: (Math.min(...values) + Math.max(...values)) / 2,
      half: (Math.max(...values) - Math.min(...values)) / 2,
    };
  };
  return { count: points.length, x: middle(0), y: middle(1) };
}

test.each([
  ['the cyan dot at home', true, 0, 35],
  ['the ink dot at home', false, 0, 65],
  ['both dots where they cross', true, 0.5, 50],
  ['both dots where they cross', false, 0.5, 50],
  ['the cyan dot in the place of the other', true, 1, 65],
])('draws %s', (_case, isCyan, phase, x) => {
  const dot = extent(outline(isCyan ? CYAN_OUTLINE : INK_OUTLINE, 1, phase, isCyan));
  expect(dot.count).toBe(96);
  expect(dot.x.at).toBeCloseTo(x, 1);
  expect(dot.y.at).toBeCloseTo(50, 1);
  expect(dot.x.half).toBeCloseTo(10, 1);
});

test('the brand mark does not move with the bounce', () => {
  expect(outline(INK_OUTLINE, 0, 0.7, false)).toBe(outline(INK_OUTLINE, 0, 0, false));
});

test.each([
  [0, 0, 5.5],
  [1 / 6, 0, 5.5],
  [0.5, 1, 10],
  [1, 0, 5.5],
])('at phase %d the blend of the dots has opacity %d and radius %d', (phase, opacity, r) => {
  const dot = blendedDot(phase);
  expect(dot.opacity).toBeCloseTo(opacity);
  expect(dot.r).toBeCloseTo(r);
});
