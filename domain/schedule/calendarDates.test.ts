/*
 * Checks stored dates, which need the strict key form, and the conversion to and from dates
 * written month first.
 */
import {
  calendarDateSchema,
  isoToUsDate,
  optionalCalendarDateSchema,
  usDateToIso,
} from '@/domain/schedule/calendarDates';
import { problemsOf } from '@/domain/testing/problemsOf';

const form = ': Use a date like 2011-06-15.';
const existence = ': That date does not exist.';

// Form and existence are judged separately, so one text can fail both: "2011-6-31" lacks a padded
// month and names a day that June doesn't have, whereas "2011-6-15" fails on form alone.
test.each([
  ['2024-02-29', []],
  ['2023-02-29', [existence]],
  ['2011-6-15', [form]],
  ['2011-6-31', [form, existence]],
  ['June 15', [form, existence]],
])('%s as a stored date', (text, problems) => {
  expect(problemsOf(calendarDateSchema, text)).toEqual(problems);
});

// The optional schema trims before it checks, so blanks become undefined and spaces around a good
// date do no harm.
test('a stored date may be left blank', () => {
  expect(optionalCalendarDateSchema.parse('  ')).toBeUndefined();
  expect(optionalCalendarDateSchema.parse(undefined)).toBeUndefined();
  expect(optionalCalendarDateSchema.parse(' 2011-06-15 ')).toBe('2011-06-15');
  expect(problemsOf(optionalCalendarDateSchema, '2011-06-31')).toEqual([existence]);
});

test.each([
  [' 6/5/2011 ', '2011-06-05'],
  ['13/01/2011', null],
  ['06/05/11', null],
  ['2011-06-05', null],
])('%p typed month first is %p', (typed, key) => {
  expect(usDateToIso(typed)).toBe(key);
});

test('a stored date is shown month first', () => {
  expect(isoToUsDate('2011-06-05')).toBe('06/05/2011');
  expect(isoToUsDate('2011-06-31')).toBe('');
});
