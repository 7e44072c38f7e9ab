import { type ClassSchedule, requiredClassScheduleSchema } from '@/domain/schedule/classSchedule';
import type { Weekday } from '@/domain/schedule/weekdays';
import { errorsByField } from '@/presentation/fields/errorsByField';

/** A schedule as a form holds it: what is not set is empty. */
export type ScheduleEntries = {
  meetingDays: Weekday[];
  startTime: string;
  endTime: string;
  room: string;
};

export type ScheduleErrors = Partial<Record<keyof ClassSchedule, string>>;

/** The schedule that a form holds, or what is wrong with it. A field shows its last message. */
export function checkSchedule({ meetingDays, startTime, endTime, room }: ScheduleEntries): {
  schedule: ClassSchedule | null;
  errors: ScheduleErrors;
} {
  const { data, error } = requiredClassScheduleSchema.safeParse({
    meetingDays,
    startTime: startTime || undefined,
    endTime: endTime || undefined,
    room,
  });
  return { schedule: data ?? null, errors: errorsByField(error, 'last') };
}
