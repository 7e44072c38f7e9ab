import { momentOf } from '@/domain/schedule/meetingTimes';
import {
  closedReason,
  OUTSIDE_SCHOOL_YEAR,
  type SchoolCalendar,
} from '@/domain/schedule/schoolCalendar';
import { type Weekday, weekdayOf } from '@/domain/schedule/weekdays';

export type ClassTimes = {
  meetingDays: readonly Weekday[];
  startTime: string | null;
  endTime: string | null;
};

/** Whether and how a class meets today. `next` is the midnight that opens its next meeting day. */
export type ClassTodayStatus =
  | { kind: 'closed'; reason: string; next: Date | null }
  | { kind: 'not-today'; next: Date | null }
  | { kind: 'untimed' }
  | { kind: 'ended' }
  | { kind: 'ongoing'; minutes: number }
  | { kind: 'upcoming'; minutes: number };

export function classToday(
  schedule: ClassTimes,
  now: Date,
  calendar: SchoolCalendar,
): ClassTodayStatus {
  const reason = closedReason(now, calendar);
  // Nobody knows yet when classes go on after the vacation.
  if (reason === OUTSIDE_SCHOOL_YEAR) return { kind: 'closed', reason, next: null };
  if (reason) return { kind: 'closed', reason, next: nextClassDay(schedule, now) };
  if (!schedule.meetingDays.includes(weekdayOf(now))) {
    return { kind: 'not-today', next: nextClassDay(schedule, now) };
  }
  const { moment: kind, minutesAway } = momentOf(schedule, now);
  return minutesAway === null ? { kind } : { kind, minutes: minutesAway };
}

/** The first meeting day after a date, up to a week ahead, whatever the school calendar says. */
export function nextClassDay(
  { meetingDays }: Pick<ClassTimes, 'meetingDays'>,
  from: Date,
): Date | null {
  for (let daysAhead = 1; daysAhead <= 7; daysAhead += 1) {
    const day = new Date(from.getFullYear(), from.getMonth(), from.getDate() + daysAhead);
    if (meetingDays.includes(weekdayOf(day))) return day;
  }
  return null;
}
