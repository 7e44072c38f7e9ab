import { dateKey, dateKeyDaysAgo, parseIsoDate } from '@/domain/schedule/dateKeys';
import { inTimeZone } from '@/domain/testing/inTimeZone';

test.each([
  ['Asia/Manila', '2025-03-06'],
  ['Pacific/Kiritimati', '2025-03-06'],
  ['UTC', '2025-03-05'],
  ['America/Los_Angeles', '2025-03-05'],
])('a moment has the date that a phone in %s shows', (timeZone, key) => {
  const moment = new Date('2025-03-05T18:30:00Z');
  expect(inTimeZone(timeZone, () => dateKey(moment))).toBe(key);
});

describe('days ago', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test.each([
    ['a leap day', 'Asia/Manila', '2024-03-01T00:30', 1, '2024-02-29'],
    ['the turn of the year', 'Asia/Manila', '2026-01-01T23:59', 2, '2025-12-30'],
    ['a day of 23 hours', 'America/Los_Angeles', '2025-03-10T00:30', 1, '2025-03-09'],
    ['a day of 25 hours', 'America/Los_Angeles', '2025-11-03T23:30', 1, '2025-11-02'],
    ['today', 'Asia/Manila', '2025-06-10T12:00', 0, '2025-06-10'],
    ['a negative count', 'Asia/Manila', '2025-06-10T12:00', -3, '2025-06-10'],
  ])('%s', (_case, timeZone, now, days, key) => {
    inTimeZone(timeZone, () => {
      jest.setSystemTime(new Date(now));
      expect(dateKeyDaysAgo(days)).toBe(key);
    });
  });
});

test.each([
  ['2024-02-29', { year: 2024, month: 2, day: 29 }],
  ['2023-02-29', null],
  ['1900-02-29', null],
  ['2025-04-31', null],
  ['2025-13-01', null],
  ['2025-00-10', null],
  ['2025-01-00', null],
  [' 2025-01-01', null],
  ['2025-1-1', null],
])('%p is read as %j', (text, day) => {
  expect(parseIsoDate(text)).toEqual(day);
});
