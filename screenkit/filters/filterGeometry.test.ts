import { darkColors } from '@/presentation/colourSchemes';
import { color } from '@/presentation/tokens/colours';
import { centeredFilterOffset, edgeOpacity, labelThreshold } from './filterGeometry';

test.each([
  ['in the middle', 300, 100, 320, 1000, 190],
  ['near the start', 20, 80, 320, 1000, 0],
  ['near the end', 900, 80, 320, 1000, 680],
  ['in a rail that fits', 200, 80, 320, 300, 0],
])('an item %s is centred as far as the rail scrolls', (_case, x, width, viewport, content, to) => {
  expect(centeredFilterOffset(x, width, viewport, content)).toBe(to);
});

test.each([
  [-5, 0],
  [0, 0],
  [12, 0.5],
  [24, 1],
  [500, 1],
])('with %s points left to scroll an edge fades by %s', (distance, opacity) => {
  expect(edgeOpacity(distance)).toBe(opacity);
});

test("a chip's text turns where the inverse colour reads better", () => {
  expect(labelThreshold(color)).toBe(0.83);
  expect(labelThreshold(darkColors as typeof color)).toBe(0.2);
});
