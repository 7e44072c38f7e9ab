import { classesOn, type ScheduledClass } from '@/domain/schedule/classMeetings';
import { type Moment, momentOf } from '@/domain/schedule/meetingTimes';
import { closedReason, type SchoolCalendar } from '@/domain/schedule/schoolCalendar';

/** How far today's attendance of a class has got. */
export type RegisterCounts = { size: number; markedToday: number; fullyRecorded: boolean };

type RegisterState = 'empty' | 'complete' | 'partial' | 'none';

export type ScheduleEntry<Class> = {
  cls: Class;
  moment: Moment['moment'];
  register: RegisterState;
  /** Minutes to the end of an ongoing class or to the start of an upcoming one. */
  minutesAway: number | null;
};

export type TodaySchedule<Class> = {
  /** Why there are no classes today, or null. */
  closed: string | null;
  ongoing: ScheduleEntry<Class>[];
  upcoming: ScheduleEntry<Class>[];
  untimed: ScheduleEntry<Class>[];
  past: ScheduleEntry<Class>[];
  featured: ScheduleEntry<Class> | null;
  total: number;
  /** Classes with learners, and those of them whose attendance is complete. */
  registers: number;
  recorded: number;
};

export function registerState({ size, markedToday, fullyRecorded }: RegisterCounts): RegisterState {
  if (size === 0) {
    return 'empty';
  }
  if (fullyRecorded) {
    return 'complete';
  }
  return markedToday > 0 ? 'partial' : 'none';
}

export function todaySchedule<Class extends ScheduledClass & RegisterCounts>(
  classes: readonly Class[],
  now: Date,
  calendar: SchoolCalendar,
): TodaySchedule<Class> {
  const closed = closedReason(now, calendar);
  const today = closed === null ? classesOn(classes, now) : [];
  const entries = today.map((cls) => ({
    cls,
    register: registerState(cls),
    ...momentOf(cls, now),
  }));

  const ongoing = entries.filter((entry) => entry.moment === 'ongoing');
  const upcoming = entries.filter((entry) => entry.moment === 'upcoming');
  return {
    closed,
    ongoing,
    upcoming,
    untimed: entries.filter((entry) => entry.moment === 'untimed'),
    past: entries.filter((entry) => entry.moment === 'ended'),
    featured: ongoing[0] ?? upcoming[0] ?? null,
    total: today.length,
    registers: today.filter((cls) => cls.size > 0).length,
    recorded: today.filter((cls) => cls.fullyRecorded).length,
  };
}
