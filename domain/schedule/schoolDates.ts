import { WEEKDAYS, type Weekday } from '@/domain/schedule/weekdays';

/** The weekdays on which schools meet. */
export const SCHOOL_WEEK: readonly Weekday[] = ['mon', 'tue', 'wed', 'thu', 'fri'];

const MAX_RANGE_DAYS = 400;
const DAY_MS = 24 * 60 * 60 * 1000;

export function weekdayOfDate(key: string): Weekday {
  return WEEKDAYS[(new Date(dayStart(key)).getUTCDay() + 6) % 7] as Weekday;
}

/** Every date key from the first to the last date, both included. */
export function datesBetween(from: string, to: string): string[] {
  const length = Math.max((dayStart(to) - dayStart(from)) / DAY_MS + 1, 0);
  if (length > MAX_RANGE_DAYS) {
    throw new Error('That range is longer than a school year.');
  }
  return Array.from({ length }, (_, index) =>
    new Date(dayStart(from) + index * DAY_MS).toISOString().slice(0, 10),
  );
}

/** Days are counted in UTC, where each has 24 hours. */
function dayStart(key: string): number {
  return Date.parse(`${key}T00:00:00Z`);
}

export function isWithinSchoolYear(key: string, start: string, end: string): boolean {
  return start <= key && key <= end;
}
