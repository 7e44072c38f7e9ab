import { heroLine } from './heroLine';

const at = (startTime: string | null, endTime: string | null, room: string | null = null) => ({
  subjectName: `Class of ${startTime}`,
  startTime,
  endTime,
  room,
});
const now = new Date(2026, 8, 15, 10, 30);

test.each([
  [
    'the class that is on, before the next one',
    [at('08:00', '09:00'), at('10:00', '11:00', 'Lab'), at('12:00', '13:00')],
    ['Now: {0} until {1}{2}', ['Class of 10:00', '11:00 AM', ' · Lab']],
  ],
  [
    'the next class in a free hour',
    [at('08:00', '10:30'), at('12:00', '13:00')],
    ['Next: {0} at {1}{2}', ['Class of 12:00', '12:00 PM', '']],
  ],
  [
    'the end of the last class in order, though another took longer',
    [at('07:00', '10:20'), at('08:00', '09:00')],
    ["Today's timetable ended at {0}.", ['9:00 AM']],
  ],
  [
    'a class without an end, which never is over',
    [at('07:00', null, 'Gym')],
    ['Starts with {0} at {1}{2}', ['Class of 07:00', '7:00 AM', ' · Gym']],
  ],
  ['classes without times', [at(null, null)], ['Class times are not set for this day.']],
])('tells of %s', (_case, meetings, line) => {
  expect(heroLine(meetings, now)).toEqual(line);
});
