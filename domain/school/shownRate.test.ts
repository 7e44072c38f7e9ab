import { shownRate } from './shownRate';

test.each([
  [51, 80, '63.8%'],
  [48, 50, '96.0%'],
  [1861, 4000, '46.5%'],
  [2, 3, '66.7%'],
])('%i of %i reads %s', (attended, total, rate) => {
  expect(shownRate((attended * 100) / total)).toBe(rate);
});
