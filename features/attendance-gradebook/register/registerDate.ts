import { dateFromKey } from '@/domain/schedule/calendarPages';
import { dateKey, parseIsoDate } from '@/domain/schedule/dateKeys';
import { localizedDateFormat } from '@/localisation/locale';

/** How a register names its day. */
export const REGISTER_DAY = localizedDateFormat({
  month: 'short',
  day: 'numeric',
  year: 'numeric',
});

/** The day that an address asks for, or today when it names none that can be recorded. */
export function requestedDate(parameter: unknown, today: string): string {
  const isUsable = typeof parameter === 'string' && parseIsoDate(parameter) && parameter <= today;
  return isUsable ? parameter : today;
}

export function shiftDate(key: string, days: number): string {
  const date = dateFromKey(key);
  return dateKey(new Date(date.getFullYear(), date.getMonth(), date.getDate() + days));
}
