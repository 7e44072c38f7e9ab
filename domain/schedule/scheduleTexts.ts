import { WEEKDAYS, type Weekday } from '@/domain/schedule/weekdays';

const DAY_LETTERS: Record<Weekday, string> = {
  mon: 'M',
  tue: 'T',
  wed: 'W',
  thu: 'Th',
  fri: 'F',
  sat: 'Sa',
  sun: 'Su',
};

/** A stored time as it is read: "1:05 PM" for "13:05". */
export function clockTime(time: string): string {
  return `${twelveHour(time)} ${isMorning(time) ? 'AM' : 'PM'}`;
}

/** "9:00 – 10:30 AM"; a range across noon names both halves of the day. */
export function formatTimeRange(start: string, end: string): string {
  const first = isMorning(start) === isMorning(end) ? twelveHour(start) : clockTime(start);
  return `${first} – ${clockTime(end)}`;
}

/** "7:30 A.M. – 8:30 A.M. | M W F", or as much of it as is known. */
export function formatClassSchedule(
  meetingDays: readonly string[],
  startTime: string | null | undefined,
  endTime: string | null | undefined,
): string | null {
  const times = startTime && endTime ? `${dottedTime(startTime)} – ${dottedTime(endTime)}` : '';
  const days = dayLetters(meetingDays).join(' ');
  return [times, days].filter(Boolean).join(' | ') || null;
}

/** The initials of the meeting days: "MWF" or "TTh". */
export function formatMeetingDays(meetingDays: readonly string[]): string {
  return dayLetters(meetingDays).join('');
}

/** How far away something is: "now", "in 5 min", "in 2 hr 15 min". */
export function inMinutes(minutes: number): string {
  if (minutes < 1) {
    return 'now';
  }
  const hours = Math.floor(minutes / 60);
  const rest = minutes % 60;
  return ['in', hours > 0 && `${hours} hr`, rest > 0 && `${rest} min`].filter(Boolean).join(' ');
}

function dayLetters(meetingDays: readonly string[]): string[] {
  return WEEKDAYS.filter((day) => meetingDays.includes(day)).map((day) => DAY_LETTERS[day]);
}

function dottedTime(time: string): string {
  return `${twelveHour(time)} ${isMorning(time) ? 'A.M.' : 'P.M.'}`;
}

function twelveHour(time: string): string {
  const hour = Number(time.slice(0, 2)) % 12 || 12;
  return `${hour}${time.slice(2, 5)}`;
}

function isMorning(time: string): boolean {
  return time < '12:00';
}
