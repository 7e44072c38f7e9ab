import { isoToUsDate } from '@/domain/schedule/calendarDates';
import { dateKey } from '@/domain/schedule/dateKeys';
import { currentLanguage, localizedDateFormat } from './locale';
import { formatCopy, translate } from './translate';

const MONTH_AND_DAY = localizedDateFormat({ month: 'short', day: 'numeric' });
const WEEKDAY = localizedDateFormat({ weekday: 'long' });
const FULL_DATE = localizedDateFormat({ month: 'long', day: 'numeric', year: 'numeric' });
const TIME_OF_DAY = localizedDateFormat({ hour: 'numeric', minute: '2-digit', hour12: true });

/** An English interface text: the screen that greets translates it with its other texts. */
export function greeting(date = new Date()): string {
  const hour = date.getHours();
  if (hour < 12) return 'Good morning';
  return hour < 18 ? 'Good afternoon' : 'Good evening';
}

/** "Sep 14". A component writes it through `dateText`, as the texts below. */
export function shortDate(date = new Date(), language = currentLanguage()): string {
  return MONTH_AND_DAY.format(date, language);
}

/** "Monday | September 14, 2026" */
export function longDate(date = new Date(), language = currentLanguage()): string {
  return `${WEEKDAY.format(date, language)} | ${FULL_DATE.format(date, language)}`;
}

/** How long ago something happened, by elapsed time. Both times are epoch milliseconds. */
export function relativeTime(then: number, now = Date.now(), language = currentLanguage()): string {
  const ago = (count: number, unit: string) =>
    formatCopy(`{0} ${unit}${count === 1 ? '' : 's'} ago`, [count], language);

  // Each unit is rounded from the rounded one before it: 59 min 30 s is "1 hour ago".
  const seconds = Math.round((now - then) / 1000);
  if (seconds < 45) return translate('just now', language);
  const minutes = Math.round(seconds / 60);
  if (minutes < 60) return ago(minutes, 'minute');
  const hours = Math.round(minutes / 60);
  if (hours < 24) return ago(hours, 'hour');
  const days = Math.round(hours / 24);
  if (days === 1) return translate('yesterday', language);
  if (days < 7) return ago(days, 'day');
  const date = shortDate(new Date(then), language);
  // Filipino has no word of its own here, and a date needs none.
  return language === 'en' ? `on ${date}` : date;
}

/** When something happened, by calendar day. Both times are epoch milliseconds. */
export function activityTime(then: number, now = Date.now(), language = currentLanguage()): string {
  const date = new Date(then);
  const today = new Date(now);
  const yesterday = new Date(today.getFullYear(), today.getMonth(), today.getDate() - 1);
  // Some locale data writes the day period in lower case.
  const time = TIME_OF_DAY.format(date, language).toUpperCase();

  const day = dateKey(date);
  if (day === dateKey(today)) return formatCopy('Today {0}', [time], language);
  if (day === dateKey(yesterday)) return formatCopy('Yesterday {0}', [time], language);
  return `${isoToUsDate(day)} ${time}`;
}
