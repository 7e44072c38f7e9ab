import { activityTime, greeting, longDate, relativeTime, shortDate } from './dateTexts';
import { useDevicePreferences } from './devicePreferencesStore';
import { currentLocale, localizedDateFormat } from './locale';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const SEPTEMBER_14 = new Date(2026, 8, 14, 9, 5);

const speak = (language: 'en' | 'fil') => useDevicePreferences.setState({ language });
/** The space before AM differs from one engine's locale data to the next. */
const plainSpaces = (text: string) => text.replace(/\s/g, ' ');

beforeEach(() => speak('en'));

test.each([
  [0, 30, 'Good morning'],
  [11, 59, 'Good morning'],
  [12, 0, 'Good afternoon'],
  [17, 59, 'Good afternoon'],
  [18, 0, 'Good evening'],
])('greets at %i:%i', (hour, minute, expected) => {
  expect(greeting(new Date(2026, 0, 5, hour, minute))).toBe(expected);
});

test.each([
  [-5 * MINUTE, 'just now', 'ngayon lang'],
  [44 * SECOND, 'just now', 'ngayon lang'],
  [45 * SECOND, '1 minute ago', '1 minuto ang nakalipas'],
  [89 * SECOND, '1 minute ago', '1 minuto ang nakalipas'],
  [90 * SECOND, '2 minutes ago', '2 minuto ang nakalipas'],
  [59 * MINUTE + 29 * SECOND, '59 minutes ago', '59 minuto ang nakalipas'],
  [59 * MINUTE + 30 * SECOND, '1 hour ago', '1 oras ang nakalipas'],
  [23 * HOUR + 29 * MINUTE + 29 * SECOND, '23 hours ago', '23 oras ang nakalipas'],
  [23 * HOUR + 29 * MINUTE + 30 * SECOND, 'yesterday', 'kahapon'],
  [30 * HOUR, 'yesterday', 'kahapon'],
  [36 * HOUR, '2 days ago', '2 araw ang nakalipas'],
  [155 * HOUR, '6 days ago', '6 araw ang nakalipas'],
  [156 * HOUR, 'on Sep 8', 'Set 8'],
])('says how long ago %i ms are', (elapsed, english, filipino) => {
  const now = new Date(2026, 8, 14, 21).getTime();
  expect(relativeTime(now - elapsed, now)).toBe(english);
  speak('fil');
  expect(relativeTime(now - elapsed, now)).toBe(filipino);
});

test.each([
  ['today', new Date(2026, 2, 1, 0, 5), 'Today 12:05 AM', 'Ngayong araw 12:05 AM'],
  ['yesterday', new Date(2026, 1, 28, 23, 50), 'Yesterday 11:50 PM', 'Kahapon 11:50 PM'],
  ['earlier', new Date(2026, 1, 27, 13, 0), '02/27/2026 1:00 PM', '02/27/2026 1:00 PM'],
])('tells the calendar day of an activity %s', (_day, then, english, filipino) => {
  const now = new Date(2026, 2, 1, 0, 10).getTime();
  expect(plainSpaces(activityTime(then.getTime(), now))).toBe(english);
  speak('fil');
  expect(plainSpaces(activityTime(then.getTime(), now))).toBe(filipino);
});

test('writes dates in the language in force, also with a formatter made before', () => {
  const format = localizedDateFormat({ month: 'short', day: 'numeric', year: 'numeric' });
  expect(format.format(SEPTEMBER_14)).toBe('Sep 14, 2026');
  expect(longDate(SEPTEMBER_14)).toBe('Monday | September 14, 2026');
  speak('fil');
  expect(currentLocale()).toBe('fil-PH');
  expect(format.format(SEPTEMBER_14)).toBe('Set 14, 2026');
  expect(shortDate(SEPTEMBER_14)).toBe('Set 14');
  expect(shortDate(SEPTEMBER_14, 'en')).toBe('Sep 14');
  expect(longDate(SEPTEMBER_14)).toBe('Lunes | Setyembre 14, 2026');
});
