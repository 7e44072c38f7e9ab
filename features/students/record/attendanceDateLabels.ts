import { parseIsoDate } from '@/domain/schedule/dateKeys';
import { currentLanguage, localizedDateFormat } from '@/localisation/locale';

const MONTH = localizedDateFormat({ month: 'short' });
const WEEKDAY = localizedDateFormat({ weekday: 'long' });
const SHORT_WEEKDAY = localizedDateFormat({ weekday: 'short' });
const DATE = localizedDateFormat({ month: 'long', day: 'numeric', year: 'numeric' });
const FULL_DATE = localizedDateFormat({
  weekday: 'long',
  month: 'long',
  day: 'numeric',
  year: 'numeric',
});

/** A recorded day in all the ways in which it is written. */
export type AttendanceDateLabels = {
  day: string;
  month: string;
  weekday: string;
  shortWeekday: string;
  year: string;
  date: string;
  /** The date with its weekday. */
  full: string;
};

/** A key that names no date stands for itself. */
export function attendanceDateLabels(
  key: string,
  language = currentLanguage(),
): AttendanceDateLabels {
  const parsed = parseIsoDate(key);
  if (!parsed) {
    return { day: key, month: '', weekday: '', shortWeekday: '', year: '', date: key, full: key };
  }
  const date = new Date(parsed.year, parsed.month - 1, parsed.day);
  return {
    day: String(parsed.day),
    month: MONTH.format(date, language),
    weekday: WEEKDAY.format(date, language),
    shortWeekday: SHORT_WEEKDAY.format(date, language),
    year: String(parsed.year),
    date: DATE.format(date, language),
    full: FULL_DATE.format(date, language),
  };
}

/** "Aug 3 – Sep 14, 2026", or each day with its year where a new year lies between. */
export function daysRange(days: readonly AttendanceDateLabels[]): string {
  const [first, last] = [days[0], days.at(-1)];
  if (!first || !last) return 'Your recorded class days';
  const end = `${last.month} ${last.day}, ${last.year}`;
  if (days.length === 1) return end;
  const year = first.year === last.year ? '' : `, ${first.year}`;
  return `${first.month} ${first.day}${year} – ${end}`;
}
