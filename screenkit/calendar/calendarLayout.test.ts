/*
 * Pins the heights on both sides of the two-line title and the width of the chips.
 */
import { calendarHeights, chipWidth } from './calendarLayout';

test.each([
  ['month', 1, 44, 402],
  ['week', 1, 44, 142],
  ['month', 1.3, 45, 409],
  // The title may take two lines from here on.
  ['month', 1.4, 77, 443],
] as const)('a %s at type size %s', (view, fontScale, heading, calendar) => {
  expect(calendarHeights(view, fontScale)).toMatchObject({ heading, calendar });
});

// 280 / 7 is 40, less a gap of 4.
test('the marks of a narrow page keep apart', () => {
  expect(chipWidth(400)).toBe(40);
  expect(chipWidth(280)).toBe(36);
});
