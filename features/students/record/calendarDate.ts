import { dateFromKey } from '@/domain/schedule/calendarPages';
import { parseIsoDate } from '@/domain/schedule/dateKeys';
import type { AppLanguage } from '@/localisation/devicePreferencesStore';
import { localizedDateFormat } from '@/localisation/locale';

const DAY = localizedDateFormat({ month: 'short', day: 'numeric', year: 'numeric' });

/** "Jul 5, 2026"; what is no date key stays as it is. */
export const formatCalendarDate = (key: string, language: AppLanguage): string =>
  parseIsoDate(key) ? DAY.format(dateFromKey(key), language) : key;
