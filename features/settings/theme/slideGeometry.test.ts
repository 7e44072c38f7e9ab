/*
 * Pins the slider's arithmetic at its edges and halfway points, where rounding and clamping decide
 * the result.
 */
import { draggedPosition, nearestStop, placeOnArc, stopAt } from './slideGeometry';

// With an inset of 4, x = 103 gives floor(0.99) = 0 and 104 gives 1; x = 1 would give -1 and is
// held at 0.
test.each([
  ['on the edge before the first', 1, 0],
  ['on the first', 103, 0],
  ['just on the second', 104, 1],
  ['on the edge after the last', 303, 2],
])('a tap %s', (_case, x, stop) => {
  expect(stopAt(x, 100)).toBe(stop);
});

test('a drag stays on the bar and ends at the nearest stop, halfway at the higher one', () => {
  // 1 + 40 / 100 is 1.4, while 2.4 is held at the last stop.
  expect([draggedPosition(1, 40, 100), draggedPosition(2, 40, 100)]).toEqual([1.4, 2]);
  expect(draggedPosition(0, -10, 100)).toBe(0);
  expect([0.49, 0.5, 1.5].map(nearestStop)).toEqual([0, 1, 2]);
});

test('halfway between two stops their pictures mirror each other on the arc', () => {
  const left = placeOnArc(0.5, 0);
  expect(left.translateX).toBeCloseTo(-38.96, 2);
  expect(left.translateY).toBeCloseTo(13.23, 2);
  expect([left.turn, left.opacity, left.scale]).toEqual([
    -15,
    expect.closeTo(0.2),
    expect.closeTo(0.76),
  ]);
  expect(placeOnArc(0.5, 1)).toMatchObject({ turn: 15, translateX: -left.translateX });
  expect(placeOnArc(0, 1).opacity).toBe(0);
});
