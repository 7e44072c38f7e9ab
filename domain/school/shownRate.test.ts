import { shownAverage, shownInitialGrade, shownRate, shownWholeRate } from './shownRate';

test.each([
  [51, 80, '63.8%'],
  [48, 50, '96.0%'],
  [1861, 4000, '46.5%'],
  [2, 3, '66.7%'],
])('%i of %i reads %s', (attended, total, rate) => {
  expect(shownRate((attended * 100) / total)).toBe(rate);
  expect(shownRate((attended / total) * 100)).toBe(rate);
});

test('half a percent is rounded up, also where the division has lost a little of it', () => {
  expect((29 / 200) * 100).toBeLessThan(14.5);
  expect(shownWholeRate((29 / 200) * 100)).toBe('15%');
});

test('an average is written alike without the sign, and a missing figure as a dash', () => {
  expect([80.25, 88, 99.95].map(shownAverage)).toEqual(['80.3', '88.0', '100.0']);
  expect([79.126, 79.125, 1.005, 18].map(shownInitialGrade)).toEqual([
    '79.13',
    '79.13',
    '1.01',
    '18.00',
  ]);
  expect([shownAverage(null), shownRate(null), shownWholeRate(null)]).toEqual(['—', '—', '—']);
});
