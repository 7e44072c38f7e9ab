import {
  clockTime,
  formatClassSchedule,
  formatMeetingDays,
  formatTimeRange,
  inMinutes,
} from '@/domain/schedule/scheduleTexts';

test.each([
  ['09:00', '10:30', '9:00 – 10:30 AM'],
  ['11:30', '13:00', '11:30 AM – 1:00 PM'],
  ['00:15', '12:00', '12:15 AM – 12:00 PM'],
])('%s to %s reads %s', (start, end, text) => {
  expect(formatTimeRange(start, end)).toBe(text);
});

test.each([
  [['fri', 'mon', 'wed', 'mon'], '07:30', '08:30', '7:30 A.M. – 8:30 A.M. | M W F'],
  [['thu', 'tue', 'holiday'], null, '08:30', 'T Th'],
  [[], '11:00', '12:00', '11:00 A.M. – 12:00 P.M.'],
  [[], null, null, null],
])('%j from %p to %p reads %p', (days, start, end, text) => {
  expect(formatClassSchedule(days, start, end)).toBe(text);
});

test('short schedule texts', () => {
  expect(formatMeetingDays(['thu', 'tue'])).toBe('TTh');
  expect(formatMeetingDays([])).toBe('');
  expect(clockTime('13:05')).toBe('1:05 PM');
  expect(clockTime('00:00')).toBe('12:00 AM');
});

test.each([
  [0, 'now'],
  [59, 'in 59 min'],
  [60, 'in 1 hr'],
  [135, 'in 2 hr 15 min'],
])('%i minutes away reads %s', (minutes, text) => {
  expect(inMinutes(minutes)).toBe(text);
});
