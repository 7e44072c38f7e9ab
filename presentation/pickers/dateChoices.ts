import { type CalendarDay, dayToKey, isRealDate, parseIsoDate } from '@/domain/schedule/dateKeys';

/** The first and the last date on offer. Keys compare as text. */
export type DateRange = { minDate: string; maxDate: string };

const MONTHS = Array.from({ length: 12 }, (_, index) => index + 1);
const DAYS = Array.from({ length: 31 }, (_, index) => index + 1);

/** Where the wheels start: at the value, or else where most teachers find their birth year. */
export function startingDate(value: string | null, range: DateRange, thisYear: number): string {
  const isDate = value !== null && parseIsoDate(value) !== null;
  return clampDate(isDate ? value : `${thisYear - 15}-01-01`, range);
}

function clampDate(date: string, { minDate, maxDate }: DateRange): string {
  if (date < minDate) return minDate;
  return date > maxDate ? maxDate : date;
}

export function yearsOf({ minDate, maxDate }: DateRange): number[] {
  const first = Number(minDate.slice(0, 4));
  const last = Number(maxDate.slice(0, 4));
  return Array.from({ length: last - first + 1 }, (_, index) => first + index);
}

export function monthsOf(year: number, { minDate, maxDate }: DateRange): number[] {
  const key = (month: number) => dayToKey({ year, month, day: 1 }).slice(0, 7);
  return MONTHS.filter(
    (month) => key(month) >= minDate.slice(0, 7) && key(month) <= maxDate.slice(0, 7),
  );
}

export function daysOf(year: number, month: number, { minDate, maxDate }: DateRange): number[] {
  return DAYS.filter((day) => {
    const date = { year, month, day };
    const key = dayToKey(date);
    return isRealDate(date) && key >= minDate && key <= maxDate;
  });
}

/** The date after one wheel has turned. A day that the new month lacks becomes its last one. */
export function turnDate(
  date: CalendarDay,
  part: keyof CalendarDay,
  value: number,
  range: DateRange,
): string {
  const turned = { ...date, [part]: value };
  while (!isRealDate(turned)) turned.day -= 1;
  return clampDate(dayToKey(turned), range);
}
