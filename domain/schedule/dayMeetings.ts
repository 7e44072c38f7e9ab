import { classesOn, type ScheduledClass } from '@/domain/schedule/classMeetings';
import { dateKey } from '@/domain/schedule/dateKeys';
import { minutesOf, momentOf } from '@/domain/schedule/meetingTimes';
import { closedReason, type SchoolCalendar } from '@/domain/schedule/schoolCalendar';

/** The classes that meet on a date, earliest first. On a day without school there are none. */
export function dayMeetings<Class extends ScheduledClass>(
  classes: readonly Class[],
  date: Date,
  calendar: SchoolCalendar,
): Class[] {
  return closedReason(date, calendar) === null ? classesOn(classes, date) : [];
}

type Times = Pick<ScheduledClass, 'id' | 'startTime' | 'endTime'>;

/** The ids of the classes that meet while another one of them does. */
export function scheduleOverlaps(classes: readonly Times[]): Set<string> {
  const timed = classes.flatMap(({ id, startTime, endTime }) =>
    startTime && endTime ? [{ id, start: minutesOf(startTime), end: minutesOf(endTime) }] : [],
  );
  const overlapping = timed.filter((a) =>
    timed.some((b) => a !== b && a.start < b.end && b.start < a.end),
  );
  return new Set(overlapping.map(({ id }) => id));
}

const TIME_STATES = { upcoming: 'later', ongoing: 'now', ended: 'ended', untimed: null } as const;

export type MeetingTimeState = 'later' | 'now' | 'ended';

/** How far a meeting has got. Other days than today have no state, nor do classes without times. */
export function meetingTimeState(
  times: Pick<Times, 'startTime' | 'endTime'>,
  day: Date,
  now: Date,
): MeetingTimeState | null {
  return dateKey(day) === dateKey(now) ? TIME_STATES[momentOf(times, now).moment] : null;
}
