import { WEEKDAYS } from '@/domain/schedule/weekdays';
import { describeDuration } from './describeDuration';
import { describeMeetingDays, shortMeetingDays } from './meetingDays';

test.each([
  [[], 'No meeting days yet', undefined],
  [['sat'], 'Meets Saturday', 'Sat'],
  [['thu', 'tue'], 'Meets Tuesday and Thursday', 'Tue, Thu'],
  [['fri', 'mon', 'wed', 'mon'], 'Meets Monday, Wednesday and Friday', 'Mon, Wed, Fri'],
  [['fri', 'thu', 'wed', 'tue', 'mon'], 'Meets every weekday', 'Mon–Fri'],
  [[...WEEKDAYS].reverse(), 'Meets every day', 'Every day'],
])('%j', (days, sentence, label) => {
  expect(describeMeetingDays(days)).toBe(sentence);
  expect(shortMeetingDays(days)).toBe(label);
});

test.each([
  ['07:30', '09:00', '1 hour 30 minutes'],
  ['9:00', '10:01', '1 hour 1 minute'],
  ['08:00', '08:45', '45 minutes'],
  ['10:00', '10:00', undefined],
  ['10:00', '9:00', undefined],
  ['24:00', '25:00', undefined],
])('a class from %s to %s lasts %s', (start, end, length) => {
  expect(describeDuration(start, end)).toBe(length);
});
