/*
 * Checks the limits on a teacher's birth date and how 29 February is handled, with today given as
 * a value so that no clock matters.
 */
import { ageInYears, birthDateProblem, isBirthday } from '@/domain/people/birthDates';

const day = (year: number, month: number, day: number) => ({ year, month, day });

// Both limits include their own day: 10 June 2010 makes someone exactly 15, one day later is
// refused.
test.each([
  ['2010-06-10', null],
  ['2010-06-11', 'Check the year. That would make you younger than 15.'],
  ['2030-01-01', 'Check the year. That would make you younger than 15.'],
  ['1900-01-01', null],
  ['1899-12-31', 'Use a year from 1900 on.'],
  ['2000-06-31', 'Enter a real date, as MM/DD/YYYY.'],
])('born on %s, on 10 June 2025: %p', (birthDate, problem) => {
  expect(birthDateProblem(birthDate, day(2025, 6, 10))).toBe(problem);
});

// Born on 29 February 2012, one turns 11 on 28 February 2023, but in 2024 stays 11 until the 29th.
test.each([
  ['2012-02-29', day(2023, 2, 27), false, 10],
  ['2012-02-29', day(2023, 2, 28), true, 11],
  ['2012-02-29', day(2024, 2, 28), false, 11],
  ['2012-02-29', day(2024, 2, 29), true, 12],
  ['2012-02-28', day(2024, 2, 29), false, 12],
  ['2012-12-31', day(2025, 1, 1), false, 12],
  ['2026-01-01', day(2025, 6, 10), false, null],
  ['2012-02-30', day(2025, 6, 10), false, null],
])('born on %s, on %j: birthday %p, age %p', (birthDate, today, birthday, age) => {
  expect(isBirthday(birthDate, today)).toBe(birthday);
  expect(ageInYears(birthDate, today)).toBe(age);
});
