import { dateKey } from '@/domain/schedule/dateKeys';
import { minutesOf } from '@/domain/schedule/meetingTimes';
import { type Weekday, weekdayOf } from '@/domain/schedule/weekdays';

/** Today and the days after it: longer than any holidays, in which few teachers open the app. */
export const REMINDER_DAYS = 28;
/** Phones keep only so many notifications waiting. */
const MOST_REMINDERS = 64;

type RemindedClass = {
  schoolId: string;
  schoolYearId: string;
  meetingDayList: readonly Weekday[];
  startTime: string | null;
};

/** When school is. A class whose year is not on the phone has no bounds. */
type ReminderCalendar = {
  years: ReadonlyMap<string, { startDate: string; endDate: string }>;
  closedDays: readonly { schoolId: string; schoolYearId: string; date: string }[];
};

type PlannedReminder<Class> = { cls: Class; date: string; atMs: number };

/** The next reminders, the earliest first: each so many minutes before its class. */
export function planReminders<Class extends RemindedClass>(
  classes: readonly Class[],
  { years, closedDays }: ReminderCalendar,
  { now, leadMinutes }: { now: Date; leadMinutes: number },
): PlannedReminder<Class>[] {
  const dayOf = (schoolId: string, schoolYearId: string, date: string) =>
    [schoolId, schoolYearId, date].join(':');
  const closed = new Set(
    closedDays.map(({ schoolId, schoolYearId, date }) => dayOf(schoolId, schoolYearId, date)),
  );
  const planned: PlannedReminder<Class>[] = [];
  for (let daysAhead = 0; daysAhead < REMINDER_DAYS; daysAhead += 1) {
    const day = new Date(now.getFullYear(), now.getMonth(), now.getDate() + daysAhead);
    const date = dateKey(day);
    const weekday = weekdayOf(day);
    for (const cls of classes) {
      const { schoolId, schoolYearId, meetingDayList, startTime } = cls;
      const year = years.get(schoolYearId);
      const isOutside =
        year &&
        ((year.startDate && date < year.startDate) || (year.endDate && date > year.endDate));
      if (!startTime || !meetingDayList.includes(weekday) || isOutside) continue;
      if (closed.has(dayOf(schoolId, schoolYearId, date))) continue;
      const atMs = new Date(day).setMinutes(minutesOf(startTime) - leadMinutes);
      if (atMs > now.getTime()) planned.push({ cls, date, atMs });
    }
  }
  return planned.sort((a, b) => a.atMs - b.atMs).slice(0, MOST_REMINDERS);
}
