import { formatTimeRange, inMinutes } from '@/domain/schedule/scheduleTexts';
import type { ScheduleEntry, TodaySchedule } from '@/domain/schedule/todaySchedule';
import type { Presentation } from '@/presentation/usePresentation';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import type { ClassDayStatus } from '../day/StatusChip';

export type ClassEntry = ScheduleEntry<TeacherClassCard>;
export type Today = TodaySchedule<TeacherClassCard>;

/** A template in English with what fills it. */
export type Filled = [template: string, values: (string | number)[]];

/** How the day's registers stand once the last class is over. */
export function overText({ registers, recorded }: Pick<Today, 'registers' | 'recorded'>): Filled {
  if (registers === 0) return ['None of today’s classes has students enrolled yet.', []];
  const isOne = registers === 1;
  return recorded === registers
    ? [`All {0} ${isOne ? 'register is' : 'registers are'} complete.`, [registers]]
    : [
        `{0} of {1} ${isOne ? 'register still needs' : 'registers still need'} marks.`,
        [registers - recorded, registers],
      ];
}

/** The status of a class that is still to come or is going on, beside the featured one. */
export function restStatus(
  entry: ClassEntry,
  next: ClassEntry | undefined,
): ClassDayStatus | undefined {
  if (entry.moment === 'ongoing') return { label: 'Ongoing', tone: 'live' };
  if (entry.moment === 'untimed') return { label: 'Time not set', tone: 'setup' };
  if (entry !== next) return undefined;
  return { label: `Next · ${inMinutes(entry.minutesAway ?? 0)}`, tone: 'ahead' };
}

/** The status of a class that is over, which follows from its register. */
export function pastStatus({ register, cls }: ClassEntry): ClassDayStatus {
  if (register === 'complete') return { label: 'Recorded', tone: 'done' };
  if (register === 'empty') return { label: 'No students', tone: 'idle' };
  return { label: `${cls.size - cls.markedToday} unmarked`, tone: 'due' };
}

/** The texts of the featured class. */
export function featureTexts(
  { cls, moment, minutesAway, register }: ClassEntry,
  { text, format, spoken }: Presentation,
) {
  const isOngoing = moment === 'ongoing';
  const { startTime, endTime, size, markedToday, room } = cls;
  const timeContext =
    minutesAway === null ? null : `${isOngoing ? 'ends' : 'starts'} ${inMinutes(minutesAway)}`;
  const time = startTime && endTime ? formatTimeRange(startTime, endTime) : 'Time not set';
  const registerLine = {
    empty: text('No students enrolled yet'),
    complete: format('All {0} students marked', [size]),
    partial: format('{0} of {1} students marked', [markedToday, size]),
    none: format('{0} of {1} students marked', [markedToday, size]),
  }[register];
  const place = room ? `${cls.sectionLabel} · ${room}` : cls.sectionLabel;
  const status = isOngoing ? spoken('Ongoing class', text('Ongoing')) : text('Up next');
  const times = [text(time), timeContext && text(timeContext)].filter(Boolean).join(', ');
  return {
    isOngoing,
    timeContext,
    registerLine,
    action: ACTIONS[register],
    spoken: [
      `${status}: ${cls.subjectName}, ${place}`,
      times,
      registerLine,
      text('Open class'),
    ].join('. '),
  };
}

const ACTIONS = {
  empty: null,
  complete: 'Review Attendance',
  partial: 'Continue Attendance',
  none: 'Take Attendance',
};
