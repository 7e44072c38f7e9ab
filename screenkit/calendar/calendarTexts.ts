import { type CalendarView, dateFromKey } from '@/domain/schedule/calendarPages';
import { dateKey } from '@/domain/schedule/dateKeys';
import { schoolWeek } from '@/domain/schedule/weekSchedule';
import type { AppLanguage } from '@/localisation/devicePreferencesStore';
import { localizedDateFormat } from '@/localisation/locale';

const MONTH = localizedDateFormat({ month: 'long', year: 'numeric' });
const SHORT_DAY = localizedDateFormat({ month: 'short', day: 'numeric' });
const WEEKDAY = localizedDateFormat({ weekday: 'short' });
const LONG_DAY = localizedDateFormat({
  weekday: 'long',
  month: 'long',
  day: 'numeric',
  year: 'numeric',
});

/** The texts made so far: formatting dates is slow on a phone, and a month needs 42 of them. */
const texts = new Map<string, string>();

function remember(key: string, write: () => string): string {
  const text = texts.get(key) ?? write();
  texts.set(key, text);
  return text;
}

/** The title of a page: "March 2025", or "Mar 3 – Mar 9". */
export function pageTitle(firstDay: Date, view: CalendarView, language: AppLanguage): string {
  return remember(`${language} ${view} ${dateKey(firstDay)}`, () => {
    if (view === 'month') return MONTH.format(firstDay, language);
    const week = schoolWeek(firstDay);
    return [week[0], week[6]].map((day) => SHORT_DAY.format(day as Date, language)).join(' – ');
  });
}

/** A day as the screen reader says it: "Monday, March 3, 2025". */
export const dayName = (date: Date, language: AppLanguage): string =>
  remember(`${language} ${dateKey(date)}`, () => LONG_DAY.format(date, language));

/** The names of the weekdays, from Monday on. */
export const weekdayNames = (language: AppLanguage): string[] =>
  schoolWeek(dateFromKey('2024-01-01')).map((day) => WEEKDAY.format(day, language));
