/*
 * Lays out a school year around the current day, with weeks behind it and weeks ahead. closedDays
 * maps each closed date to a note, and meetingDates uses that map, with a start such as midYear's,
 * to leave out days without classes. Dates are year-month-day strings, which is why sorting and <
 * put them in time order.
 */
import type { SchoolCalendar } from '@/domain/schedule/schoolCalendar';
import { datesBetween, weekdayOfDate } from '@/domain/schedule/schoolDates';
import type { Weekday } from '@/domain/schedule/weekdays';
import { schoolYearAt } from '../auth/accounts';
import { addDays } from '../manilaDates';

/** A school year that is well under way, whenever the records are made. */
export function midYear(today: string) {
  const year = schoolYearAt(today);
  // Takes the earlier of the year's own start and the day 126 days ago. For 2026-09-15 that day is
  // 2026-05-12, so the start is then no later than that.
  const [start_date = today] = [year.start_date, addDays(today, -18 * 7)].sort();
  const [, end_date = today] = [year.end_date, addDays(today, 8 * 7)].sort();
  return { label: year.label, start_date, end_date };
}

type SchoolYearDates = ReturnType<typeof midYear>;

const HOLIDAYS: Record<string, string> = {
  '06-12': 'Independence Day',
  '08-21': 'Ninoy Aquino Day',
  '11-01': 'All Saints’ Day',
  '11-02': 'All Souls’ Day',
  '11-30': 'Bonifacio Day',
  '12-08': 'Feast of the Immaculate Conception',
  '12-24': 'Christmas Eve',
  '12-25': 'Christmas Day',
  '12-30': 'Rizal Day',
  '12-31': 'Last day of the year',
  '01-01': 'New Year’s Day',
  '04-09': 'Day of Valour',
  '05-01': 'Labour Day',
};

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
  // Runs after the fixed closures, so on a shared day the holiday's note replaces theirs.
  for (const date of datesBetween(addDays(today, -180), addDays(today, 180))) {
    const holiday = HOLIDAYS[date.slice(5)];
    // Today and the three days on either side stay open even on a holiday.
    const isNear = addDays(today, -4) < date && date < addDays(today, 4);
    if (holiday && !isNear) closed[date] = holiday;
  }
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
