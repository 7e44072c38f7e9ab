import { dateKey } from '@/domain/schedule/dateKeys';

export type SchoolCalendar = {
  /** The notes of the non-school days by date key; a day without a note has an empty one. */
  closed: Readonly<Record<string, string>>;
  /** The first and last date key of the school year. */
  start: string | null;
  end: string | null;
};

export const OUTSIDE_SCHOOL_YEAR = 'This date is outside the current school year.';
const NON_SCHOOL_DAY = 'Your school calendar marks this as a non-school day.';

/** Why no class meets on a date, or null on a school day. */
export function closedReason(date: Date, { closed, start, end }: SchoolCalendar): string | null {
  const key = dateKey(date);
  if ((start && key < start) || (end && key > end)) {
    return OUTSIDE_SCHOOL_YEAR;
  }
  const note = closed[key];
  return note === undefined ? null : note || NON_SCHOOL_DAY;
}
