import { padded } from '@/domain/schedule/dateKeys';
import { type Weekday, weekdayOf } from '@/domain/schedule/weekdays';

type Times = { startTime?: string | null; endTime?: string | null };
type MeetingTimes = Times & { meetingDays?: readonly Weekday[] | null };

/** Where a class stands on a day on which it meets, with the minutes to its end or to its start. */
export type Moment =
  | { moment: 'ongoing' | 'upcoming'; minutesAway: number }
  | { moment: 'untimed' | 'ended'; minutesAway: null };

export function momentOf({ startTime, endTime }: Times, now: Date): Moment {
  if (!startTime || !endTime) return { moment: 'untimed', minutesAway: null };
  const minute = now.getHours() * 60 + now.getMinutes();
  const start = minutesOf(startTime);
  const end = minutesOf(endTime);
  if (minute >= end) return { moment: 'ended', minutesAway: null };
  return minute >= start
    ? { moment: 'ongoing', minutesAway: end - minute }
    : { moment: 'upcoming', minutesAway: start - minute };
}

export function isMeetingNow({ meetingDays, ...times }: MeetingTimes, at: Date): boolean {
  return Boolean(meetingDays?.includes(weekdayOf(at))) && momentOf(times, at).moment === 'ongoing';
}

export function startsLaterToday({ meetingDays, startTime }: MeetingTimes, at: Date): boolean {
  return Boolean(meetingDays?.includes(weekdayOf(at)) && startTime && timeOf(at) < startTime);
}

/** Minutes since midnight of a time like "09:30". */
export function minutesOf(time: string): number {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return hours * 60 + minutes;
}

function timeOf(at: Date): string {
  return `${padded(at.getHours())}:${padded(at.getMinutes())}`;
}
