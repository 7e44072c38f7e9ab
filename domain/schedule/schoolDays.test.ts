import { datesBetween, weekdayOfDate } from '@/domain/schedule/schoolDates';
import {
  planSchoolDayRange,
  schoolDayRangeSchema,
  schoolDaySchema,
  summarizeCalendar,
  weekdaysToFill,
} from '@/domain/schedule/schoolDays';
import { inTimeZone } from '@/domain/testing/inTimeZone';
import { problemsOf } from '@/domain/testing/problemsOf';

const FRIDAY = '2025-06-13';
const SATURDAY = '2025-06-14';
const SUNDAY = '2025-06-15';
const MONDAY = '2025-06-16';

test.each(['Asia/Manila', 'America/Los_Angeles', 'Pacific/Kiritimati'])(
  'a range holds each date once on a phone in %s',
  (timeZone) => {
    inTimeZone(timeZone, () => {
      expect(datesBetween('2024-02-28', '2024-03-01')).toEqual([
        '2024-02-28',
        '2024-02-29',
        '2024-03-01',
      ]);
      expect(new Set(datesBetween('2025-01-01', '2025-12-31')).size).toBe(365);
      expect(weekdayOfDate(MONDAY)).toBe('mon');
      expect(weekdayOfDate(SUNDAY)).toBe('sun');
    });
  },
);

test('a range ends with the school year', () => {
  expect(datesBetween(MONDAY, SUNDAY)).toEqual([]);
  expect(datesBetween('2025-01-01', '2026-02-04')).toHaveLength(400);
  expect(() => datesBetween('2025-01-01', '2026-02-05')).toThrow(
    'That range is longer than a school year.',
  );
});

test.each([
  [
    'a range of school days passes over the weekend',
    [FRIDAY, MONDAY, 'school', [MONDAY]],
    { update: [MONDAY], insert: [FRIDAY], clear: [], skipped: [SATURDAY, SUNDAY] },
  ],
  [
    'a single Saturday can be a school day',
    [SATURDAY, SATURDAY, 'school', []],
    { update: [], insert: [SATURDAY], clear: [], skipped: [] },
  ],
  [
    'a closed range takes the weekend with it',
    [SATURDAY, MONDAY, 'closed', [SUNDAY]],
    { update: [SUNDAY], insert: [SATURDAY, MONDAY], clear: [], skipped: [] },
  ],
  [
    'only dates with an entry are cleared',
    [FRIDAY, MONDAY, 'unset', [SATURDAY]],
    { update: [], insert: [], clear: [SATURDAY], skipped: [] },
  ],
] as const)('%s', (_case, [from, to, state, existing], plan) => {
  expect(planSchoolDayRange(from, to, state, new Set<string>(existing))).toEqual(plan);
});

test('a calendar is counted within its range', () => {
  const entries = [
    { date: '2025-06-12', isSchoolDay: true },
    { date: FRIDAY, isSchoolDay: true },
    { date: SATURDAY, isSchoolDay: false },
  ];
  expect(summarizeCalendar(FRIDAY, MONDAY, entries)).toEqual({
    schoolDays: 1,
    nonSchoolDays: 1,
    unsetWeekdays: 1,
  });
  expect(weekdaysToFill(FRIDAY, MONDAY, new Set([FRIDAY]), ['fri', 'sun'])).toEqual([SUNDAY]);
});

test('only a non-school day keeps its note', () => {
  const day = { date: FRIDAY, note: ' Foundation day ' };
  expect(schoolDaySchema.parse({ ...day, state: 'closed' }).note).toBe('Foundation day');
  expect(schoolDaySchema.parse({ ...day, state: 'school' }).note).toBeNull();
  expect(schoolDaySchema.parse({ ...day, state: 'closed', note: ' ' }).note).toBeNull();
  expect(problemsOf(schoolDaySchema, { date: FRIDAY, state: 'holiday' })).toEqual([
    'state: Choose school day, non-school day, or not set.',
  ]);
});

test('a range of school days runs forward', () => {
  const range = { from: MONDAY, to: FRIDAY, state: 'closed', note: 'x'.repeat(81) };
  expect(problemsOf(schoolDayRangeSchema, range)).toEqual([
    'note: Use 80 characters or fewer.',
    'to: The last day cannot come before the first.',
  ]);
});
