import { dateKey } from '@/domain/schedule/dateKeys';
import type { SchoolCalendar } from '@/domain/schedule/schoolCalendar';
import { atLeast, atMost } from '@/platform/database/comparisons';
import { database } from '../database';
import { prefetchQuery } from '../queries/queryCache';
import { useLiveQuery } from '../queries/useLiveQuery';

const NAME = 'week-calendar';
const TABLES = ['school_days', 'school_years'] as const;
const EMPTY_CALENDAR: SchoolCalendar = { closed: {}, start: null, end: null };

/** The days from the first to the last date key, both included; null for an open end. */
type Range = { first: string | null; last: string | null };

const WHOLE_YEAR: Range = { first: null, last: null };

async function readCalendar(
  schoolId: string,
  schoolYearId: string,
  { first, last }: Range,
): Promise<SchoolCalendar> {
  const closedDays = { schoolId, schoolYearId, deletedAt: null, isSchoolDay: false };
  const [days, year] = await Promise.all([
    database
      .collection('school_days')
      .where(closedDays)
      .where(first ? { date: atLeast(first) } : {})
      .where(last ? { date: atMost(last) } : {})
      .fetch(),
    database.collection('school_years').find(schoolYearId),
  ]);
  const isOfSchool = year?.schoolId === schoolId && !year.deletedAt;
  return {
    closed: Object.fromEntries(days.map(({ date, note }) => [date, note ?? ''])),
    start: isOfSchool ? year.startDate : null,
    end: isOfSchool ? year.endDate : null,
  };
}

const calendarKey = (schoolId: string, schoolYearId: string, { first, last }: Range) =>
  [schoolId, schoolYearId, first ?? 'all', last ?? 'all'].join(':');

function useCalendar(schoolId: string | null, schoolYearId: string | null, range: Range) {
  return useLiveQuery({
    name: NAME,
    tables: TABLES,
    key: schoolId && schoolYearId ? calendarKey(schoolId, schoolYearId, range) : null,
    read: () => readCalendar(schoolId ?? '', schoolYearId ?? '', range),
    initial: EMPTY_CALENDAR,
    reportErrors: false,
  });
}

function prefetchCalendar(schoolId: string, schoolYearId: string, range: Range): Promise<void> {
  return prefetchQuery(NAME, calendarKey(schoolId, schoolYearId, range), TABLES, () =>
    readCalendar(schoolId, schoolYearId, range),
  );
}

function rangeOf(days: readonly Date[]): Range {
  const first = days[0];
  const last = days.at(-1);
  return { first: first ? dateKey(first) : null, last: last ? dateKey(last) : null };
}

/** The closed days between the first and the last of the given days. */
export const useWeekCalendar = (
  schoolId: string | null,
  schoolYearId: string | null,
  days: readonly Date[],
) => useCalendar(schoolId, schoolYearId, rangeOf(days));

/** Reads what `useWeekCalendar` shows, before a screen asks for it. */
export const prefetchWeekCalendar = (
  schoolId: string,
  schoolYearId: string,
  days: readonly Date[],
) => prefetchCalendar(schoolId, schoolYearId, rangeOf(days));

export function useSchoolYearCalendar(schoolId: string | null, schoolYearId: string | null) {
  return useCalendar(schoolId, schoolYearId, WHOLE_YEAR);
}

/** The closed days from the first to the last date key; null leaves that end open. */
export function useCalendarRange(
  schoolId: string | null,
  schoolYearId: string | null,
  first: string | null,
  last: string | null,
) {
  return useCalendar(schoolId, schoolYearId, { first, last });
}

/** Reads ahead what `useWeekCalendar` shows for a single day. */
export function prefetchDayCalendar(schoolId: string, schoolYearId: string, day: string): void {
  void prefetchCalendar(schoolId, schoolYearId, { first: day, last: day });
}

export function prefetchSchoolYearCalendar(schoolId: string, schoolYearId: string): void {
  void prefetchCalendar(schoolId, schoolYearId, WHOLE_YEAR);
}
