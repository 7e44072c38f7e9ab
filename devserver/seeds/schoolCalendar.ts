import type { SchoolCalendar } from '@/domain/schedule/schoolCalendar';
import { datesBetween, weekdayOfDate } from '@/domain/schedule/schoolDates';
import type { Weekday } from '@/domain/schedule/weekdays';
import { schoolYearAt } from '../auth/accounts';
import { addDays } from '../manilaDates';

/** A school year that is well under way, whenever the records are made. */
export function midYear(today: string) {
  const year = schoolYearAt(today);
  const [start_date = today] = [year.start_date, addDays(today, -18 * 7)].sort();
  const [, end_date = today] = [year.end_date, addDays(today, 8 * 7)].sort();
  return { label: year.label, start_date, end_date };
}

export type SchoolYearDates = ReturnType<typeof midYear>;

/** Days without classes, none of them close to today, so that there is always something to see. */
export function closedDays(today: string): SchoolCalendar['closed'] {
  const closed: Record<string, string> = {};
  const close = (daysFromToday: number, length: number, note: string) => {
    const first = addDays(today, daysFromToday);
    for (const date of datesBetween(first, addDays(first, length - 1))) closed[date] = note;
  };
  close(-101, 1, 'Classes suspended: heavy rain');
  close(-78, 5, 'Mid-year break');
  close(-47, 2, 'Typhoon signal no. 2');
  close(-29, 1, 'In-service training of teachers');
  close(17, 1, 'School foundation day');
  close(38, 2, 'Division athletic meet');
  return closed;
}

/** When a class met, from the first day of the year until yesterday. */
export function meetingDates(
  { start_date }: Pick<SchoolYearDates, 'start_date'>,
  today: string,
  days: readonly Weekday[],
  closed: SchoolCalendar['closed'],
): string[] {
  return datesBetween(start_date, addDays(today, -1)).filter(
    (date) => days.includes(weekdayOfDate(date)) && closed[date] === undefined,
  );
}
