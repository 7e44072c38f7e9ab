/*
 * Checks `calendarDays` against one set of facts for March 2025. `march` builds the whole page and
 * `on` picks a day from it, both with facts that a test may replace.
 */
import { dateFromKey } from '@/domain/schedule/calendarPages';
import { type CalendarFacts, calendarDays, countByWeekday } from './calendarDays';

/**
 * The three classes count as two on Monday, one on Wednesday and none on other days; the one
 * without meeting days adds nothing.
 */
const FACTS: CalendarFacts = {
  calendar: { closed: { '2025-03-17': '', '2025-03-18': 'Town fiesta' }, start: null, end: null },
  ready: true,
  classCounts: countByWeekday([
    { meetingDays: ['mon', 'wed'] },
    { meetingDays: ['mon'] },
    { meetingDays: [] },
  ]),
  minDate: '2025-03-05',
  maxDate: '2025-04-01',
  selectedKey: '2025-03-12',
  todayKey: '2025-03-10',
};

const march = (facts: Partial<CalendarFacts> = {}) =>
  calendarDays(dateFromKey('2025-03-01'), 'month', { ...FACTS, ...facts });
/**
 * Gives undefined for a day that the page doesn't show, and `toMatchObject` then fails.
 */
const on = (key: string, facts?: Partial<CalendarFacts>) =>
  march(facts).find((day) => day.key === key);

// Only the fields named in a row are compared. March 3 keeps its count of 2 although it is
// disabled, since the count doesn't depend on the range. April 1 equals `maxDate` and can still be
// chosen.
test.each([
  ['today', '2025-03-10', { count: 2, isToday: true, banded: false }],
  ['the chosen day', '2025-03-12', { count: 1, isSelected: true, banded: false }],
  ['a class day', '2025-03-24', { count: 2, banded: true, disabled: false }],
  ['a day without classes', '2025-03-11', { count: 0, banded: false }],
  ['a closed day', '2025-03-17', { count: 0, banded: false, reason: expect.any(String) }],
  ['a closed day with a note', '2025-03-18', { reason: 'Town fiesta' }],
  ['a day too early', '2025-03-03', { disabled: true, count: 2, banded: false }],
  ['the first day to choose', '2025-03-05', { disabled: false }],
  ['a day of the next month', '2025-04-01', { inPeriod: false, disabled: false }],
  ['a day too late', '2025-04-02', { disabled: true }],
])('%s', (_case, key, day) => {
  expect(on(key)).toMatchObject(day);
});

test('without the school calendar no day is closed and none has classes', () => {
  expect(on('2025-03-17', { ready: false })).toMatchObject({ reason: null, count: 0 });
  expect(march({ ready: false }).some((day) => day.banded)).toBe(false);
});

// This week runs from March 31 into April, so a comparison of months would fail here.
test('a week shows no days of another period', () => {
  const week = calendarDays(dateFromKey('2025-03-31'), 'week', FACTS);
  expect(week.map((day) => day.inPeriod)).toEqual(Array(7).fill(true));
});
