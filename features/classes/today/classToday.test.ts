import type { SchoolCalendar } from '@/domain/schedule/schoolCalendar';
import { type ClassTimes, classToday } from './classToday';

const MWF: ClassTimes = {
  meetingDays: ['mon', 'wed', 'fri'],
  startTime: '09:00',
  endTime: '10:00',
};
const CALENDAR: SchoolCalendar = {
  closed: { '2026-09-11': 'Founders’ Day', '2026-09-16': '' },
  start: '2026-06-15',
  end: '2027-03-31',
};
const monday = (time: string) => new Date(`2026-09-14T${time}`);
const midnight = (day: string) => new Date(`${day}T00:00:00`);

test.each([
  ['a second before it starts', monday('08:59:59'), MWF, { kind: 'upcoming', minutes: 1 }],
  ['as it starts', monday('09:00'), MWF, { kind: 'ongoing', minutes: 60 }],
  ['in its last minute', monday('09:59:30'), MWF, { kind: 'ongoing', minutes: 1 }],
  ['as it ends', monday('10:00'), MWF, { kind: 'ended' }],
  ['without an end', monday('09:00'), { ...MWF, endTime: null }, { kind: 'untimed' }],
  [
    'on a free weekday',
    midnight('2026-09-12'),
    MWF,
    { kind: 'not-today', next: midnight('2026-09-14') },
  ],
  [
    'on its only day’s eve of next week',
    midnight('2026-09-15'),
    { ...MWF, meetingDays: ['mon' as const] },
    { kind: 'not-today', next: midnight('2026-09-21') },
  ],
  [
    'without meeting days',
    monday('09:00'),
    { ...MWF, meetingDays: [] },
    { kind: 'not-today', next: null },
  ],
  [
    'on a holiday',
    midnight('2026-09-11'),
    MWF,
    { kind: 'closed', reason: 'Founders’ Day', next: midnight('2026-09-14') },
  ],
  [
    'after the school year',
    midnight('2027-04-02'),
    MWF,
    { kind: 'closed', reason: 'This date is outside the current school year.', next: null },
  ],
])('tells how a class stands %s', (_case, now, schedule, status) => {
  expect(classToday(schedule, now, CALENDAR)).toEqual(status);
});
