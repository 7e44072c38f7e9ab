import { z } from 'zod';
import { calendarDateSchema } from '@/domain/schedule/calendarDates';
import {
  datesBetween,
  isWithinSchoolYear,
  SCHOOL_WEEK,
  weekdayOfDate,
} from '@/domain/schedule/schoolDates';
import type { Weekday } from '@/domain/schedule/weekdays';
import { longest } from '../lengths';

export const SCHOOL_DAY_NOTE_MAX = 80;

const schoolDayStateSchema = z.enum(
  ['school', 'closed', 'unset'],
  'Choose school day, non-school day, or not set.',
);

/** What the school calendar says of a date; "unset" is a date without an entry. */
export type SchoolDayState = z.infer<typeof schoolDayStateSchema>;

const noteSchema = z
  .string()
  .trim()
  .check(longest(SCHOOL_DAY_NOTE_MAX, 'Use 80 characters or fewer.'))
  .optional();

export const schoolDaySchema = z
  .object({ date: calendarDateSchema, state: schoolDayStateSchema, note: noteSchema })
  .transform(keepNoteOfClosedDay);

export const schoolDayRangeSchema = z
  .object({
    from: calendarDateSchema,
    to: calendarDateSchema,
    state: schoolDayStateSchema,
    note: noteSchema,
  })
  .refine(({ from, to }) => from <= to, {
    path: ['to'],
    message: 'The last day cannot come before the first.',
  })
  .transform(keepNoteOfClosedDay);

function keepNoteOfClosedDay<Day extends { state: SchoolDayState; note?: string }>(day: Day) {
  return { ...day, note: (day.state === 'closed' && day.note) || null };
}

/** The dates of a range that meet on the given weekdays and have no entry yet. */
export function weekdaysToFill(
  from: string,
  to: string,
  existing: ReadonlySet<string>,
  weekdays = SCHOOL_WEEK,
): string[] {
  return datesBetween(from, to).filter(
    (date) => weekdays.includes(weekdayOfDate(date)) && !existing.has(date),
  );
}

export function summarizeCalendar(
  from: string,
  to: string,
  entries: readonly { date: string; isSchoolDay: boolean }[],
  weekdays = SCHOOL_WEEK,
): { schoolDays: number; nonSchoolDays: number; unsetWeekdays: number } {
  const inRange = entries.filter(({ date }) => isWithinSchoolYear(date, from, to));
  const schoolDays = inRange.filter((entry) => entry.isSchoolDay).length;
  const dates = new Set(inRange.map((entry) => entry.date));
  return {
    schoolDays,
    nonSchoolDays: inRange.length - schoolDays,
    unsetWeekdays: weekdaysToFill(from, to, dates, weekdays).length,
  };
}

/** What a change over a range does to each of its dates. */
export type SchoolDayPlan = {
  update: string[];
  insert: string[];
  clear: string[];
  skipped: string[];
};

export function planSchoolDayRange(
  from: string,
  to: string,
  state: SchoolDayState,
  existing: ReadonlySet<string>,
  weekdays: readonly Weekday[] = SCHOOL_WEEK,
): SchoolDayPlan {
  const dates = datesBetween(from, to);
  // One date can be made a school day on a weekend; a range passes over them.
  const skipsWeekends = state === 'school' && dates.length > 1;
  const isTarget = (date: string) => !skipsWeekends || weekdays.includes(weekdayOfDate(date));

  const targets = dates.filter(isTarget);
  const entered = targets.filter((date) => existing.has(date));
  const skipped = dates.filter((date) => !isTarget(date));
  if (state === 'unset') {
    return { update: [], insert: [], clear: entered, skipped };
  }
  const insert = targets.filter((date) => !existing.has(date));
  return { update: entered, insert, clear: [], skipped };
}
