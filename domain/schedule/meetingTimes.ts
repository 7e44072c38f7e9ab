import { padded } from '@/domain/schedule/dateKeys';
import { type Weekday, weekdayOf } from '@/domain/schedule/weekdays';

type MeetingTimes = {
  meetingDays?: readonly Weekday[] | null;
  startTime?: string | null;
  endTime?: string | null;
};

export function isMeetingNow({ meetingDays, startTime, endTime }: MeetingTimes, at: Date): boolean {
  if (!meetingDays?.includes(weekdayOf(at)) || !startTime || !endTime) {
    return false;
  }
  const time = timeOf(at);
  return startTime <= time && time < endTime;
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
