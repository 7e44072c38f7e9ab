import { parseIsoDate } from '@/domain/schedule/dateKeys';
import { daysOf, monthsOf, startingDate, turnDate, yearsOf } from './dateChoices';

const range = { minDate: '1900-01-01', maxDate: '2026-09-14' };
const future = { minDate: '2026-09-14', maxDate: '2100-12-31' };

test.each([
  ['the value', '1998-02-28', range, '1998-02-28'],
  ['January fifteen years back without one', null, range, '2011-01-01'],
  ['the same for what is no date', '1999-02-29', range, '2011-01-01'],
  ['the first date on offer', null, future, '2026-09-14'],
  ['the last date on offer', '2031-01-01', range, '2026-09-14'],
])('starts at %s', (_where, value, offered, date) => {
  expect(startingDate(value, offered, 2026)).toBe(date);
});

test('offers only what the range holds', () => {
  expect(yearsOf(range)).toHaveLength(127);
  expect(monthsOf(2026, range)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9]);
  expect(monthsOf(2026, future)).toEqual([9, 10, 11, 12]);
  expect(daysOf(2026, 9, range).at(-1)).toBe(14);
  expect(daysOf(2026, 9, future)[0]).toBe(14);
  expect(daysOf(1900, 2, range).at(-1)).toBe(28);
  expect(daysOf(2000, 2, range).at(-1)).toBe(29);
});

test.each([
  ['a leap day to a common year', '2004-02-29', 'year', 2005, '2005-02-28'],
  ['the 31st to February', '2005-03-31', 'month', 2, '2005-02-28'],
  ['the 31st to January', '2005-03-31', 'month', 1, '2005-01-31'],
  ['past the last date', '2004-12-25', 'year', 2026, '2026-09-14'],
  ['to another day', '2004-12-25', 'day', 3, '2004-12-03'],
] as const)('turns %s', (_how, from, part, value, date) => {
  expect(turnDate(parseIsoDate(from) ?? fail(), part, value, range)).toBe(date);
});

function fail(): never {
  throw new Error('The row starts with no date');
}
