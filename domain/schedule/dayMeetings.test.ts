import { dayMeetings, meetingTimeState, scheduleOverlaps } from '@/domain/schedule/dayMeetings';

const meeting = (id: string, startTime: string | null, endTime: string | null) => ({
  id,
  startTime,
  endTime,
  subjectName: id,
  meetingDays: ['mon'] as const,
});

test.each([
  ['touching', [meeting('a', '08:00', '09:00'), meeting('b', '09:00', '10:00')], []],
  ['crossing', [meeting('a', '08:00', '09:30'), meeting('b', '09:00', '10:00')], ['a', 'b']],
  ['untimed', [meeting('a', '08:00', '09:30'), meeting('b', null, '10:00')], []],
])('%s classes', (_case, classes, ids) => {
  expect([...scheduleOverlaps(classes)]).toEqual(ids);
});

test.each([
  ['2025-03-10T08:59', 'later'],
  ['2025-03-10T09:00', 'now'],
  ['2025-03-10T10:00', 'ended'],
  ['2025-03-11T09:30', null],
])('at %s a class from nine to ten is %s', (now, state) => {
  const day = new Date(2025, 2, 10);
  expect(meetingTimeState(meeting('a', '09:00', '10:00'), day, new Date(now))).toBe(state);
});

test('a closed day has no meetings', () => {
  const classes = [meeting('late', null, null), meeting('early', '07:00', '08:00')];
  const open = { closed: {}, start: null, end: null };
  const monday = new Date(2025, 2, 10);
  expect(dayMeetings(classes, monday, open).map(({ id }) => id)).toEqual(['early', 'late']);
  expect(dayMeetings(classes, monday, { ...open, closed: { '2025-03-10': '' } })).toEqual([]);
});
