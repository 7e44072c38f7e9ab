import { dateKey } from '@/domain/schedule/dateKeys';
import { schoolWeek } from '@/domain/schedule/weekSchedule';

export type CalendarView = 'month' | 'week';

/** The months or weeks that a calendar can be turned to, as numbered pages. */
type CalendarPages = {
  /** Changes whenever the set of pages does, so that a calendar can start anew. */
  key: string;
  count: number;
  /** The first day of the page's month, or the Monday of its week. */
  firstDay: (page: number) => Date;
  /** The page that shows a date, or the nearest one. */
  pageOf: (date: Date) => number;
};

const FIRST_KEY = '1900-01-01';
const LAST_KEY = '2100-12-31';
const WEEKS_SHOWN = 6;
const DAY_MS = 24 * 60 * 60 * 1000;

export function calendarPages(
  view: CalendarView,
  minDate: string | null | undefined,
  maxDate: string | null | undefined,
): CalendarPages {
  const startOf = view === 'month' ? firstOfMonth : mondayOf;
  const first = startOf(dateFromKey(minDate || FIRST_KEY));
  const last = startOf(dateFromKey(maxDate || LAST_KEY));
  const pagesTo = (date: Date) =>
    view === 'month' ? monthsBetween(first, date) : Math.floor(daysBetween(first, date) / 7);
  const count = Math.max(pagesTo(last) + 1, 1);

  return {
    key: `${view}:${dateKey(first)}:${dateKey(last)}`,
    count,
    firstDay: (page) => (view === 'month' ? addMonths(first, page) : addDays(first, 7 * page)),
    pageOf: (date) => Math.min(Math.max(pagesTo(date), 0), count - 1),
  };
}

/** What a page shows: a week from Monday on, or six weeks that hold the whole month. */
export function calendarDates(anchor: Date, view: CalendarView): Date[] {
  if (view === 'week') return schoolWeek(anchor);
  const monday = mondayOf(firstOfMonth(anchor));
  return Array.from({ length: 7 * WEEKS_SHOWN }, (_, index) => addDays(monday, index));
}

/** The local midnight of a stored date. */
export function dateFromKey(key: string): Date {
  const [year = 0, month = 1, day = 1] = key.split('-').map(Number);
  return new Date(year, month - 1, day);
}

/** Today, or the nearest day of the school year. */
export function initialScheduleDate(now: Date, start: string | null, end: string | null): Date {
  const today = dateKey(now);
  if (start && today < start) return dateFromKey(start);
  if (end && today > end) return dateFromKey(end);
  return dateFromKey(today);
}

const firstOfMonth = (date: Date) => new Date(date.getFullYear(), date.getMonth(), 1);
const mondayOf = (date: Date) => schoolWeek(date)[0] as Date;

const addMonths = (first: Date, months: number) =>
  new Date(first.getFullYear(), first.getMonth() + months, 1);
const addDays = (date: Date, days: number) =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate() + days);

const monthsBetween = (from: Date, to: Date) =>
  (to.getFullYear() - from.getFullYear()) * 12 + to.getMonth() - from.getMonth();

const daysBetween = (from: Date, to: Date) => dayNumber(to) - dayNumber(from);

/** Numbers the days. They are counted in UTC, where each has 24 hours. */
const dayNumber = (date: Date) =>
  Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / DAY_MS;
