import { type AppLanguage, useDevicePreferences } from './devicePreferencesStore';

type DateFormatOptions = Intl.DateTimeFormatOptions;

export function appLocale(language: AppLanguage): 'fil-PH' | 'en-PH' {
  return language === 'fil' ? 'fil-PH' : 'en-PH';
}

export const currentLanguage = (): AppLanguage => useDevicePreferences.getState().language;

/** The locale of the interface language in force, for dates, times and numbers. */
export function currentLocale() {
  return appLocale(currentLanguage());
}

/**
 * The same time of day in UTC. A formatter goes on in the time zone in which it was made, and would name
 * the wrong day once the phone has another.
 */
const inUtc = (date: Date) => new Date(date.getTime() - date.getTimezoneOffset() * 60_000);

/** Making a formatter takes a phone several milliseconds, so each is made once and kept. */
const formatters = new Map<string, Intl.DateTimeFormat>();

/**
 * A date formatter that may be kept for good: it writes in the language in force. A component calls
 * it through `dateText`, or its text stays as it is until the date changes.
 */
export function localizedDateFormat(options: DateFormatOptions) {
  const fields = JSON.stringify(Object.entries(options).sort());
  return {
    format: (date: Date, language = currentLanguage()): string => {
      const locale = appLocale(language);
      const key = locale + fields;
      const formatter =
        formatters.get(key) ?? new Intl.DateTimeFormat(locale, { timeZone: 'UTC', ...options });
      formatters.set(key, formatter);
      return formatter.format(options.timeZone ? date : inUtc(date));
    },
  };
}

const numberFormatters = new Map<string, Intl.NumberFormat>();

/** "1,234" */
export function localizedCount(count: number): string {
  const locale = currentLocale();
  const formatter = numberFormatters.get(locale) ?? new Intl.NumberFormat(locale);
  numberFormatters.set(locale, formatter);
  return formatter.format(count);
}
