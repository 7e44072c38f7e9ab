import { heightOfLast } from './useWholeParts';

const TOPS = [90, 150, 210, 300];

test.each([
  ['a page that fits has no need of it', 700, undefined],
  ['the first part stays whole by its gap alone', 590, 372],
  ['the second part comes first in sight', 570, 412],
  ['the last part fills the page', 410, 402],
  ['the last part is higher than the page', 360, 352],
  ['the page is not laid out yet', 0, undefined],
])('%s', (_case, room, height) => {
  expect(heightOfLast(room, TOPS, 370)).toBe(height);
});
