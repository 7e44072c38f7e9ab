/** A calendar date as numbers; January is month 1. */
export type CalendarDay = { year: number; month: number; day: number };

const DAYS_IN_MONTH = [31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];

const MONTH_NAMES = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
];

/** The date of a moment in the phone's time zone, as "YYYY-MM-DD". Keys compare as text. */
export function dateKey(date = new Date()): string {
  return dayToKey(calendarDay(date));
}

export function calendarDay(date = new Date()): CalendarDay {
  return { year: date.getFullYear(), month: date.getMonth() + 1, day: date.getDate() };
}

export function dateKeyDaysAgo(days: number): string {
  const now = new Date();
  const daysBack = Math.max(days, 0);
  return dateKey(new Date(now.getFullYear(), now.getMonth(), now.getDate() - daysBack));
}

export function dayToKey({ year, month, day }: CalendarDay): string {
  return `${String(year).padStart(4, '0')}-${padded(month)}-${padded(day)}`;
}

/** The date that a key names, or null for any text that is not the key of a real date. */
export function parseIsoDate(text: string): CalendarDay | null {
  const match = /^(\d{4})-(\d{2})-(\d{2})$/.exec(text);
  if (!match) {
    return null;
  }
  const date = { year: Number(match[1]), month: Number(match[2]), day: Number(match[3]) };
  return isRealDate(date) ? date : null;
}

export function isRealDate({ year, month, day }: CalendarDay): boolean {
  const lastDay = month === 2 && isLeapYear(year) ? 29 : DAYS_IN_MONTH[month - 1];
  return lastDay !== undefined && day >= 1 && day <= lastDay;
}

export function isLeapYear(year: number): boolean {
  return (year % 4 === 0 && year % 100 !== 0) || year % 400 === 0;
}

/** The English name of a month; month 1 is January. */
export function monthName(month: number): string {
  return MONTH_NAMES[month - 1] ?? '';
}

export function padded(number: number): string {
  return String(number).padStart(2, '0');
}
