import { type CalendarView, calendarDates } from '@/domain/schedule/calendarPages';
import { dateKey } from '@/domain/schedule/dateKeys';
import { closedReason, type SchoolCalendar } from '@/domain/schedule/schoolCalendar';
import { WEEKDAYS, type Weekday } from '@/domain/schedule/weekdays';

/** What a calendar tells of the classes. */
export type MeetingDays = { meetingDays: readonly Weekday[] };

export type CalendarFacts = {
  calendar: SchoolCalendar;
  /** False while it is loading or can't be read: then nothing is known of closed days and classes. */
  ready: boolean;
  /** How many classes meet on each weekday, from Monday on. */
  classCounts: readonly number[];
  minDate: string | null | undefined;
  maxDate: string | null | undefined;
  /** The key of the chosen day; empty when the page doesn't show it. */
  selectedKey: string;
  todayKey: string;
};

export type ShownDay = {
  date: Date;
  key: string;
  /** False for the days of the months before and after. */
  inPeriod: boolean;
  /** Why no class meets that day, or null. */
  reason: string | null;
  count: number;
  disabled: boolean;
  isSelected: boolean;
  isToday: boolean;
  /** Stands on the colour of class days. */
  banded: boolean;
};

export const countByWeekday = (classes: readonly MeetingDays[]): number[] =>
  WEEKDAYS.map((day) => classes.filter(({ meetingDays }) => meetingDays.includes(day)).length);

/** The days of the page that begins with `firstDay`. */
export function calendarDays(
  firstDay: Date,
  view: CalendarView,
  { calendar, ready, classCounts, minDate, maxDate, selectedKey, todayKey }: CalendarFacts,
): ShownDay[] {
  return calendarDates(firstDay, view).map((date, index) => {
    const key = dateKey(date);
    const inPeriod = view === 'week' || date.getMonth() === firstDay.getMonth();
    const reason = ready ? closedReason(date, calendar) : null;
    const count = ready && reason === null ? (classCounts[index % 7] ?? 0) : 0;
    const disabled = Boolean((minDate && key < minDate) || (maxDate && key > maxDate));
    const isSelected = key === selectedKey;
    const isToday = key === todayKey;
    const banded = !disabled && inPeriod && count > 0 && !isSelected && !isToday;
    return { date, key, inPeriod, reason, count, disabled, isSelected, isToday, banded };
  });
}
