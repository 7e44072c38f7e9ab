import { tabHeaderRowHeight } from './headerMetrics';
import { placeMenu } from './menuGeometry';

test.each([
  [0.85, 44],
  [1, 44],
  [1.15, 47],
  [1.3, 54],
  [1.4, 58],
])('at type size %d the row of a tab header is %d high', (fontScale, height) => {
  expect(tabHeaderRowHeight(fontScale)).toBe(height);
});

const insets = { top: 24, right: 0, bottom: 16, left: 0 };

test.each([
  ['short labels', 360, [40, 60], 176],
  ['a label that asks for more', 360, [60, 150.2], 217],
  ['a very long label', 360, [600], 320],
  ['a narrow window', 300, [600], 260],
])('the menu suits %s', (_case, windowWidth, labels, width) => {
  const menu = placeMenu(labels, {
    window: { width: windowWidth, height: 780 },
    insets,
    anchorHeight: 84,
  });
  expect(menu).toEqual({ top: 88, right: 20, width, maxHeight: 656 });
});

test('a menu under a very high header keeps room for one row', () => {
  const menu = placeMenu([60], { window: { width: 360, height: 300 }, insets, anchorHeight: 280 });
  expect(menu.maxHeight).toBe(44);
});
