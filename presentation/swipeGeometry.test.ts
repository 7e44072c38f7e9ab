import { panelTravelFor } from './swipeGeometry';

test.each([
  [300, 240],
  [40, 1],
])('a menu panel of %d points makes the dock rise by %d', (height, travel) => {
  expect(panelTravelFor(height)).toBe(travel);
});
