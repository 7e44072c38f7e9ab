import { classScheduleSchema, requiredClassScheduleSchema } from '@/domain/schedule/classSchedule';
import { problemsOf } from '@/domain/testing/problemsOf';

test.each([
  ['nothing set', {}, []],
  ['times alone', { startTime: '10:00', endTime: '11:00' }, []],
  [
    'no time between start and end',
    { startTime: '10:00', endTime: '10:00' },
    ['endTime: Ends before it starts.'],
  ],
  ['no end', { startTime: '10:00' }, ['endTime: Add an end time.']],
  ['no start', { endTime: '10:00' }, ['startTime: Add a start time.']],
  ['days without times', { meetingDays: ['mon'] }, ['startTime: Add a class time.']],
  [
    'an hour that does not exist, which does not end the checks',
    { startTime: '24:00', meetingDays: ['mon'] },
    [
      'startTime: Use a time like 09:00.',
      'endTime: Add an end time.',
      'startTime: Add a class time.',
    ],
  ],
  ['a long room', { room: 'x'.repeat(61) }, ['room: Use 60 characters or fewer.']],
])('a schedule with %s', (_case, schedule, problems) => {
  expect(problemsOf(classScheduleSchema, schedule)).toEqual(problems);
});

test('a day that is no weekday ends the checks', () => {
  const schedule = { meetingDays: ['monday'] };
  expect(problemsOf(requiredClassScheduleSchema, schedule)).toHaveLength(1);
});

test('a class that a teacher sets up needs days and times', () => {
  expect(problemsOf(requiredClassScheduleSchema, {})).toEqual([
    'meetingDays: Choose the days the class meets.',
    'startTime: Choose when the class starts.',
    'endTime: Choose when the class ends.',
  ]);
});

test('a blank room and unknown fields are dropped', () => {
  const schedule = classScheduleSchema.parse({ room: ' ', teacher: 'Ana' });
  expect(schedule).toEqual({ room: undefined });
  expect(schedule).not.toHaveProperty('teacher');
});
