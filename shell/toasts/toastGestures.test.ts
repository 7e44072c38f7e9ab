import { releaseOf, rubberBand, swipeDirection } from './toastGestures';

test.each([
  ['a short and slow swipe', 100, 200, 0],
  ['more than a quarter of the width', 115, 0, 1],
  ['the same to the left, though the finger turns back', -115, 300, -1],
  ['a fling, however short', -5, -701, -1],
  ['a fling without a distance', 0, 701, 1],
])('%s', (_case, distance, speed, direction) => {
  expect(swipeDirection(distance, speed, 456)).toBe(direction);
});

const folded = { isSpread: false, distance: 0, speed: 0, progress: 0 };
const spread = { isSpread: true, distance: 0, speed: 0, progress: 1 };

test.each([
  ['a touch leaves the pile folded', folded, 'fold'],
  ['a pull opens it', { ...folded, distance: 25 }, 'spread'],
  ['a fling opens it', { ...folded, speed: 701 }, 'spread'],
  ['half the way opens it', { ...folded, distance: 20, progress: 0.51 }, 'spread'],
  ['a push clears it', { ...folded, distance: -33 }, 'clear'],
  ['a flick clears it', { ...folded, speed: -701 }, 'clear'],
  ['a touch leaves the column open', spread, 'spread'],
  ['a push folds it', { ...spread, distance: -33 }, 'fold'],
  ['a flick folds it', { ...spread, distance: -10, speed: -1500 }, 'fold'],
  ['only a fast push clears it', { ...spread, distance: -33, speed: -1401 }, 'clear'],
])('%s', (_case, release, result) => {
  expect(releaseOf(release)).toBe(result);
});

test('the cards give way ever less to a finger that pulls on', () => {
  const pulled = [0, 64, 100, 1000].map((distance) => rubberBand(distance, 64, 0));
  expect(pulled).toEqual([0, 3.84, expect.closeTo(6 + (8 * 36) / 68), expect.closeTo(15.74, 1)]);
  expect(rubberBand(-50, 64, 0)).toBe(0);
  expect(rubberBand(1000, 0, 9)).toBe(16);
});
