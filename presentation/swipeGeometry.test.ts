import { CHIP_HEIGHT, panelTravelFor } from './swipeGeometry';

test('the chip fits between the edges of the dock', () => {
  expect(CHIP_HEIGHT).toBe(54);
});

test.each([
  [300, 240],
  [40, 1],
])('a menu panel of %d points makes the dock rise by %d', (height, travel) => {
  expect(panelTravelFor(height)).toBe(travel);
});
