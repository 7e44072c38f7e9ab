/*
 * Checks the paging of the month and week calendar: which days a page shows, how many pages a
 * range has, and which page holds a date. Dates are compared as day keys, so the time of day plays
 * no part.
 */
import {
  calendarDates,
  calendarPages,
  dateFromKey,
  initialScheduleDate,
} from '@/domain/schedule/calendarPages';
import { dateKey } from '@/domain/schedule/dateKeys';
import { inTimeZone } from '@/domain/testing/inTimeZone';

const firstAndLast = (dates: Date[]) => [dates.length, dateKey(dates[0]), dateKey(dates.at(-1))];

// March 2025 has five days of February before it and fills 36 cells, more than five weeks, so six
// are shown.
test.each([
  ['a month that begins on a Saturday', '2025-03-15', 'month', [42, '2025-02-24', '2025-04-06']],
  ['a month that begins on a Monday', '2025-09-30', 'month', [42, '2025-09-01', '2025-10-12']],
  ['the week of a Sunday', '2025-03-09', 'week', [7, '2025-03-03', '2025-03-09']],
] as const)('%s', (_case, key, view, dates) => {
  expect(firstAndLast(calendarDates(dateFromKey(key), view))).toEqual(dates);
});

// Without limits the months run through 201 years, 201 × 12 = 2412. A range that ends before it
// begins still has one page.
test.each([
  ['month', null, null, 2412, '1900-01-01', '2100-12-01'],
  ['week', null, null, 10488, '1900-01-01', '2100-12-27'],
  ['month', '2024-06-03', '2025-03-31', 10, '2024-06-01', '2025-03-01'],
  ['week', '2024-06-05', '2024-06-17', 3, '2024-06-03', '2024-06-17'],
  ['month', '2025-06-01', '2024-06-01', 1, '2025-06-01', '2025-06-01'],
] as const)('%s pages from %s to %s', (view, min, max, count, first, last) => {
  const pages = calendarPages(view, min, max);
  expect(pages.count).toBe(count);
  expect(dateKey(pages.firstDay(0))).toBe(first);
  expect(dateKey(pages.firstDay(count - 1))).toBe(last);
});

// Counted from June 2024, July 2025 would be page 13 and January 2023 page -17; both are held
// within 0 to 9.
test('a date outside the pages belongs to the nearest one', () => {
  const pages = calendarPages('month', '2024-06-03', '2025-03-31');
  expect(pages.pageOf(dateFromKey('2025-07-01'))).toBe(9);
  expect(pages.pageOf(dateFromKey('2023-01-01'))).toBe(0);
});

// On 2025-03-09 New York loses an hour, so the midnights of 3 and 10 March lie 167 hours apart.
// Weeks counted from elapsed local time would put 10 March on the page before.
test('a clock that is put forward shifts no week', () => {
  inTimeZone('America/New_York', () => {
    const pages = calendarPages('week', null, null);
    for (const key of ['2025-03-03', '2025-03-09', '2025-03-10', '2025-11-02', '2025-11-03']) {
      const shown = calendarDates(pages.firstDay(pages.pageOf(dateFromKey(key))), 'week');
      expect(shown.map((date) => dateKey(date))).toContain(key);
    }
  });
});

test.each([
  ['before the school year', '2025-05-20', '2025-06-16'],
  ['after it', '2026-04-02', '2026-03-31'],
  ['within it', '2025-09-01', '2025-09-01'],
])('the schedule opens %s on the nearest day', (_case, today, opened) => {
  // A date and time without an offset is read as local time, so the day stays the same in every
  // time zone.
  const now = new Date(`${today}T15:30:00`);
  expect(dateKey(initialScheduleDate(now, '2025-06-16', '2026-03-31'))).toBe(opened);
  expect(dateKey(initialScheduleDate(now, null, null))).toBe(today);
});
