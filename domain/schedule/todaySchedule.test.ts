import { classesOn, nextMeeting } from '@/domain/schedule/classMeetings';
import { isMeetingNow, startsLaterToday } from '@/domain/schedule/meetingTimes';
import { closedReason } from '@/domain/schedule/schoolCalendar';
import { registerState, todaySchedule } from '@/domain/schedule/todaySchedule';
import type { Weekday } from '@/domain/schedule/weekdays';
import { schoolWeek, weekSchedule } from '@/domain/schedule/weekSchedule';

const meets = (
  id: string,
  meetingDays: Weekday[],
  startTime: string | null = null,
  endTime: string | null = null,
) => ({
  id,
  subjectName: 'Science',
  meetingDays,
  startTime,
  endTime,
  size: 40,
  markedToday: 0,
  fullyRecorded: false,
});

const OPEN = { closed: {}, start: null, end: null };
const ids = (entries: { cls: { id: string } }[]) => entries.map((entry) => entry.cls.id);
const monday = (hours: number, minutes = 0) => new Date(2025, 5, 16, hours, minutes);

test('classes meet by time, then subject, then id, with untimed ones last', () => {
  const classes = [
    meets('e', ['mon']),
    meets('d', ['mon'], '10:00', '11:00'),
    meets('c', ['mon'], '08:00', '09:00'),
    meets('b', ['mon'], '08:00', '09:00'),
    { ...meets('a', ['mon'], '08:00', '09:00'), subjectName: 'Zoology' },
    meets('f', ['tue'], '07:00', '08:00'),
  ];
  expect(classesOn(classes, monday(0)).map((cls) => cls.id)).toEqual(['b', 'c', 'a', 'd', 'e']);
});

test.each([
  [monday(7, 45), 'upcoming', 15],
  [monday(8), 'ongoing', 60],
  [monday(8, 59), 'ongoing', 1],
  [monday(9), 'ended', null],
])('at %s a class from 8 to 9 is %s', (now, moment, minutesAway) => {
  const cls = meets('a', ['mon'], '08:00', '09:00');
  const { ongoing, upcoming, past } = todaySchedule([cls], now, OPEN);
  expect([...ongoing, ...upcoming, ...past]).toMatchObject([{ moment, minutesAway }]);
  expect(isMeetingNow(cls, now)).toBe(moment === 'ongoing');
  expect(startsLaterToday(cls, now)).toBe(moment === 'upcoming');
});

test('the day features what is on, else what comes next, and counts its registers', () => {
  const classes = [
    { ...meets('first', ['mon'], '08:00', '09:00'), fullyRecorded: true },
    { ...meets('second', ['mon'], '10:00', '11:00'), size: 0 },
    meets('untimed', ['mon']),
  ];
  const during = todaySchedule(classes, monday(8, 30), OPEN);
  expect(during.featured?.cls.id).toBe('first');
  expect(during).toMatchObject({ total: 3, registers: 2, recorded: 1 });
  expect(ids(during.untimed)).toEqual(['untimed']);

  expect(todaySchedule(classes, monday(9), OPEN).featured?.cls.id).toBe('second');
  expect(todaySchedule(classes, monday(12), OPEN).featured).toBeNull();
});

test('a closed day has no classes', () => {
  const calendar = { ...OPEN, closed: { '2025-06-16': 'Foundation day' } };
  expect(todaySchedule([meets('a', ['mon'])], monday(8), calendar)).toEqual({
    closed: 'Foundation day',
    ongoing: [],
    upcoming: [],
    untimed: [],
    past: [],
    featured: null,
    total: 0,
    registers: 0,
    recorded: 0,
  });
});

test.each([
  ['2025-06-15', 'This date is outside the current school year.'],
  ['2025-06-16', 'Your school calendar marks this as a non-school day.'],
  ['2025-06-17', null],
  ['2026-03-31', null],
  ['2026-04-01', 'This date is outside the current school year.'],
])('on %s: %p', (date, reason) => {
  const calendar = {
    closed: { '2025-06-15': 'Fiesta', '2025-06-16': '' },
    start: '2025-06-16',
    end: '2026-03-31',
  };
  expect(closedReason(new Date(`${date}T23:30`), calendar)).toBe(reason);
});

test.each([
  [{ size: 0, markedToday: 0, fullyRecorded: false }, 'empty'],
  [{ size: 2, markedToday: 2, fullyRecorded: true }, 'complete'],
  [{ size: 2, markedToday: 1, fullyRecorded: false }, 'partial'],
  [{ size: 2, markedToday: 0, fullyRecorded: false }, 'none'],
])('attendance of %j is %s', (counts, state) => {
  expect(registerState(counts)).toBe(state);
});

test('a week runs from Monday to Sunday across the turn of the year', () => {
  const week = schoolWeek(new Date(2026, 0, 4, 22));
  expect(week[0]).toEqual(new Date(2025, 11, 29));
  expect(week[6]).toEqual(new Date(2026, 0, 4));
});

test('a weekend day shows when it is today or has classes, closed or not', () => {
  const saturday = new Date(2025, 5, 21, 8);
  const keys = (classes: ReturnType<typeof meets>[], now: Date) =>
    weekSchedule(classes, now, OPEN).map((day) => day.key.slice(-2));
  expect(keys([], monday(8))).toEqual(['16', '17', '18', '19', '20']);
  expect(keys([], saturday)).toEqual(['16', '17', '18', '19', '20', '21']);

  const calendar = { ...OPEN, closed: { '2025-06-22': 'Fiesta' } };
  const week = weekSchedule([meets('a', ['sun', 'mon'])], saturday, calendar);
  expect(week[0]).toMatchObject({ isToday: false, isPast: true, classes: [{ id: 'a' }] });
  expect(week[5]).toMatchObject({ key: '2025-06-21', isToday: true, isPast: false });
  expect(week[6]).toMatchObject({ key: '2025-06-22', closed: 'Fiesta', classes: [] });
});

test('the next meeting is after today, at most a week away', () => {
  const classes = [meets('a', ['mon'], '07:00', '08:00'), meets('b', ['wed'])];
  expect(nextMeeting(classes, monday(6))).toMatchObject({
    cls: { id: 'b' },
    date: new Date(2025, 5, 18),
  });
  expect(nextMeeting(classes.slice(0, 1), monday(6))?.date).toEqual(new Date(2025, 5, 23));
  expect(nextMeeting([meets('c', [])], monday(6))).toBeNull();
});
