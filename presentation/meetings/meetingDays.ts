import { WEEKDAYS, type Weekday } from '@/domain/schedule/weekdays';

export const DAY_NAME: Record<Weekday, string> = {
  mon: 'Monday',
  tue: 'Tuesday',
  wed: 'Wednesday',
  thu: 'Thursday',
  fri: 'Friday',
  sat: 'Saturday',
  sun: 'Sunday',
};

/** The short name of a day: "Mon". */
export const shortDayName = (day: Weekday) => DAY_NAME[day].slice(0, 3);

const SCHOOL_WEEK = WEEKDAYS.slice(0, 5);

/** The usual weeks, which one tap sets. */
export const DAY_PRESETS: readonly { label: string; days: readonly Weekday[] }[] = [
  { label: 'Mon–Fri', days: SCHOOL_WEEK },
  { label: 'Mon, Wed, Fri', days: ['mon', 'wed', 'fri'] },
  { label: 'Tue, Thu', days: ['tue', 'thu'] },
];

/** The days that a list names, Monday first and each once. */
export const inWeekOrder = (days: readonly string[]) =>
  WEEKDAYS.filter((day) => days.includes(day));

export function isSameDays(days: readonly string[], others: readonly string[]): boolean {
  return inWeekOrder(days).join() === inWeekOrder(others).join();
}

/** What a screen reader says of the days: "Meets Monday, Wednesday and Friday". */
export function describeMeetingDays(days: readonly string[]): string {
  const names = inWeekOrder(days).map((day) => DAY_NAME[day]);
  if (names.length === 0) return 'No meeting days yet';
  if (names.length === WEEKDAYS.length) return 'Meets every day';
  if (isSameDays(days, SCHOOL_WEEK)) return 'Meets every weekday';
  const last = names.pop();
  return `Meets ${names.length > 0 ? `${names.join(', ')} and ${last}` : last}`;
}

/** "Mon, Wed, Fri", or nothing without days. */
export function shortMeetingDays(days: readonly string[]): string | undefined {
  const ordered = inWeekOrder(days);
  if (ordered.length === 0) return undefined;
  if (ordered.length === WEEKDAYS.length) return 'Every day';
  return isSameDays(days, SCHOOL_WEEK) ? 'Mon–Fri' : ordered.map(shortDayName).join(', ');
}
