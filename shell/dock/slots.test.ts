import { nearestSlot, slotBoxes } from './slots';

test('four equal slots fill the dock, and the nearest one takes a touch', () => {
  const boxes = slotBoxes(392);
  expect(Object.values(boxes).map(({ x }) => x)).toEqual([4, 90.5, 177, 263.5]);
  expect(boxes.home).toEqual({ x: 4, y: 4, width: 82.5, height: 54 });
  expect([-50, 88, 89, 400].map((x) => nearestSlot(boxes, x))).toEqual([
    'home',
    'home',
    'classes',
    'menu',
  ]);
});
