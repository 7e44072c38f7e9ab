import { type Weekday, weekdayOf } from '@/domain/schedule/weekdays';

export type ScheduledClass = {
  id: string;
  subjectName: string;
  meetingDays: readonly Weekday[];
  startTime: string | null;
  endTime: string | null;
};

/** The classes that meet on the weekday of a date, earliest first and untimed ones last. */
export function classesOn<Class extends ScheduledClass>(
  classes: readonly Class[],
  date: Date,
): Class[] {
  const weekday = weekdayOf(date);
  return classes.filter((cls) => cls.meetingDays.includes(weekday)).sort(byMeetingOrder);
}

/** One collator for all comparisons: without it a phone takes ten times as long for each. */
const collator = new Intl.Collator();

function byMeetingOrder(a: ScheduledClass, b: ScheduledClass): number {
  const [startA, startB] = [a.startTime || '99:99', b.startTime || '99:99'];
  if (startA !== startB) {
    return startA < startB ? -1 : 1;
  }
  return collator.compare(a.subjectName, b.subjectName) || collator.compare(a.id, b.id);
}

/** The next class after today, up to the same weekday of next week. */
export function nextMeeting<Class extends ScheduledClass>(
  classes: readonly Class[],
  now: Date,
): { cls: Class; date: Date } | null {
  for (let daysAhead = 1; daysAhead <= 7; daysAhead += 1) {
    const date = new Date(now.getFullYear(), now.getMonth(), now.getDate() + daysAhead);
    const [cls] = classesOn(classes, date);
    if (cls) {
      return { cls, date };
    }
  }
  return null;
}
