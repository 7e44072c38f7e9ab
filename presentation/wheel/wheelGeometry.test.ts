import { pickerMetrics, settledRow, touchedRow } from './wheelGeometry';

test.each([
  ['normal type', 780, 1, 48, 5],
  ['type that just fits', 780, 1.1, 48, 5],
  ['larger type', 780, 1.3, 55, 5],
  ['the largest type with five rows', 780, 1.5, 61, 5],
  ['very large type', 780, 2, 78, 3],
  ['a low window', 671, 1, 48, 3],
])('sizes wheels for %s', (_case, windowHeight, fontScale, rowHeight, rows) => {
  expect(pickerMetrics(windowHeight, fontScale)).toEqual({ rowHeight, rows });
});

test.each([
  ['the nearest row', 70, 1],
  ['the later row from halfway', 72, 2],
  ['the first row from above it', -20, 0],
  ['the last row from below it', 900, 9],
])('settles on %s', (_where, offset, row) => {
  expect(settledRow(offset, 48, 10)).toBe(row);
});

test.each([
  ['the row under the band', 0, 3],
  ['two rows above it', -96, 1],
  ['the room above the first row', -145, null],
  ['the room below the last row', 336, null],
])('a tap finds %s', (_where, y, row) => {
  expect(touchedRow(y, 3 * 48, 48, 10)).toBe(row);
});
