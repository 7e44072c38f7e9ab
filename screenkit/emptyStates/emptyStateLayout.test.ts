/*
 * Checks the padding above a full-page empty state, from a roomy page to one not yet measured.
 */
import { screenTopPadding } from './emptyStateLayout';

test.each([
  ['stands in the middle of a free page', 600, 160, 1, 140.5],
  ['counts no gap without a picture', 600, 0, 1, 230.5],
  ['makes room for large type', 600, 160, 1.4, 116],
  ['begins at the top when the page is too low', 200, 280, 1, 24],
  ['begins at the top until it is measured', 0, 0, 1, 24],
])('an empty state %s', (_case, minHeight, pictureHeight, fontScale, padding) => {
  // With 0 digits, results less than 0.5 apart count as equal.
  expect(screenTopPadding({ minHeight, pictureHeight, fontScale })).toBeCloseTo(padding, 0);
});
