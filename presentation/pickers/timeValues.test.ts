import {
  availableTimes,
  changeTime,
  displayTime,
  initialTime,
  parseTime,
  timeLabel,
  timeSpan,
  timeValue,
} from './timeValues';

const at = (hour: number, minute = 0) => hour * 60 + minute;

test('reads times with or without a leading zero, and nothing else', () => {
  expect([' 7:05 ', '07:05'].map(parseTime)).toEqual([
    { hour: 7, minute: 5 },
    { hour: 7, minute: 5 },
  ]);
  const refused = ['24:00', '07:60', '7:5', '007:00', '12:00 PM', '-7:00', ''];
  expect(refused.filter(parseTime)).toEqual([]);
});

test.each([
  [0, '12:00 AM', '00:00'],
  [at(7, 5), '7:05 AM', '07:05'],
  [at(12), '12:00 PM', '12:00'],
  [at(23, 55), '11:55 PM', '23:55'],
])('minute %d is shown as %s and stored as %s', (minutes, label, value) => {
  expect(timeLabel(minutes)).toBe(label);
  expect(timeValue(minutes)).toBe(value);
  expect(displayTime(value)).toBe(label);
});

test('shows what is no time as it is', () => {
  expect(displayTime(' 25:00')).toBe(' 25:00');
});

test.each([
  [0, ''],
  [5, '5 min'],
  [60, '1 hour'],
  [125, '2 hours 5 min'],
])('%d minutes last "%s"', (minutes, words) => {
  expect(timeSpan(minutes)).toBe(words);
});

test.each([
  ['the whole day', null, 0, at(23, 55), 288],
  ['after 9:00 AM', at(9), at(9, 5), at(23, 55), 179],
  ['after a time between the steps', at(9, 7), at(9, 12), at(23, 57), 178],
  ['after 11:50 PM', at(23, 50), at(23, 55), at(23, 55), 1],
  ['after 11:55 PM', at(23, 55), undefined, undefined, 0],
  ['after 11:58 PM', at(23, 58), undefined, undefined, 0],
])('offers %s', (_when, start, first, last, count) => {
  const times = availableTimes(start);
  expect([times[0], times.at(-1), times.length]).toEqual([first, last, count]);
});

test.each([
  ['nothing chosen', '', null, at(7)],
  ['nothing chosen after a start', '', at(9), at(10)],
  ['an hour after the start is past midnight', '', at(23), at(23, 55)],
  ['a time between the steps', '09:07', null, at(9, 10)],
  ['a time before the start', '08:00', at(9), at(9, 5)],
  ['the end of the day', '23:58', null, at(23, 55)],
  ['nothing on offer', '08:00', at(23, 55), null],
])('opens with %s', (_case, value, start, opensAt) => {
  expect(initialTime(availableTimes(start), value, start)).toBe(opensAt);
});

test.each([
  ['to the afternoon', null, at(9, 30), 'period', 1, at(21, 30)],
  ['to a morning that begins late', at(11), at(13), 'period', 0, at(11, 5)],
  ['to another hour of the same half', null, at(9, 30), 'hour', 3, at(3, 30)],
  ['to noon', null, at(13, 30), 'hour', 12, at(12, 30)],
  ['to an hour that begins late', at(9, 40), at(10, 30), 'hour', 9, at(9, 45)],
  ['to another minute', null, at(9, 30), 'minute', 45, at(9, 45)],
  ['to an hour without an offer', at(12), at(13), 'period', 0, at(13)],
] as const)('turns a wheel %s', (_where, start, current, column, value, result) => {
  expect(changeTime(availableTimes(start), current, column, value)).toBe(result);
});
