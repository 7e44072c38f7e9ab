import { clockTime } from '@/domain/schedule/scheduleTexts';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';

type Times = Pick<TeacherClassCard, 'startTime' | 'endTime'>;

/** "7:30 – 8:30 AM", or "11:30 AM – 1:00 PM" over noon. */
export function dayTime({ startTime, endTime }: Times): string {
  if (!startTime || !endTime) return 'Time not set';
  const start = clockTime(startTime);
  const end = clockTime(endTime);
  const isSameHalf = start.slice(-2) === end.slice(-2);
  return `${isSameHalf ? start.slice(0, -3) : start} – ${end}`;
}

export function placeOf({ sectionLabel, room }: Pick<TeacherClassCard, 'sectionLabel' | 'room'>) {
  return room ? `${sectionLabel} · ${room}` : sectionLabel;
}
