import { classesOn, type ScheduledClass } from '@/domain/schedule/classMeetings';
import { dateKey } from '@/domain/schedule/dateKeys';
import { closedReason, type SchoolCalendar } from '@/domain/schedule/schoolCalendar';
import { SCHOOL_WEEK } from '@/domain/schedule/schoolDates';
import { weekdayOf } from '@/domain/schedule/weekdays';

export type WeekScheduleDay<Class> = {
  /** The day's midnight by the phone's clock. */
  date: Date;
  key: string;
  isToday: boolean;
  isPast: boolean;
  /** Why there are no classes that day, or null. */
  closed: string | null;
  classes: Class[];
};

/** The seven days, Monday first, of the week that holds a date. */
export function schoolWeek(date: Date): Date[] {
  const monday = date.getDate() - ((date.getDay() + 6) % 7);
  return Array.from(
    { length: 7 },
    (_, index) => new Date(date.getFullYear(), date.getMonth(), monday + index),
  );
}

/** The week of a moment; a weekend day shows only when it is today or has classes. */
export function weekSchedule<Class extends ScheduledClass>(
  classes: readonly Class[],
  now: Date,
  calendar: SchoolCalendar,
): WeekScheduleDay<Class>[] {
  const today = dateKey(now);
  return schoolWeek(now).flatMap((date) => {
    const key = dateKey(date);
    const meetings = classesOn(classes, date);
    if (!SCHOOL_WEEK.includes(weekdayOf(date)) && meetings.length === 0 && key !== today) {
      return [];
    }
    const closed = closedReason(date, calendar);
    return {
      date,
      key,
      isToday: key === today,
      isPast: key < today,
      closed,
      classes: closed === null ? meetings : [],
    };
  });
}
