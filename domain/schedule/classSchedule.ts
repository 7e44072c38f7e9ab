import { z } from 'zod';
import { weekdaySchema } from '@/domain/schedule/weekdays';
import { longest } from '../lengths';

/** A time as "HH:MM". Such times compare as text. */
export const timeOfDaySchema = z
  .string()
  .regex(/^([01][0-9]|2[0-3]):[0-5][0-9]$/, 'Use a time like 09:00.');

export const roomSchema = z.string().trim().check(longest(60, 'Use 60 characters or fewer.'));

export const classScheduleSchema = z
  .object({
    meetingDays: z.array(weekdaySchema).optional(),
    startTime: timeOfDaySchema.optional(),
    endTime: timeOfDaySchema.optional(),
    room: roomSchema.transform((text) => text || undefined).optional(),
  })
  .superRefine(({ meetingDays, startTime, endTime }, context) => {
    const report = reportTo(context);
    if (startTime && endTime && endTime <= startTime) {
      report('endTime', 'Ends before it starts.');
    }
    if (startTime && !endTime) {
      report('endTime', 'Add an end time.');
    }
    if (endTime && !startTime) {
      report('startTime', 'Add a start time.');
    }
    if (meetingDays?.length && !(startTime && endTime)) {
      report('startTime', 'Add a class time.');
    }
  });

export type ClassSchedule = z.output<typeof classScheduleSchema>;

/** The schedule of a class that a teacher sets up: days and times must be chosen. */
export const requiredClassScheduleSchema = classScheduleSchema.superRefine(
  ({ meetingDays, startTime, endTime }, context) => {
    const report = reportTo(context);
    if (!meetingDays?.length) {
      report('meetingDays', 'Choose the days the class meets.');
    }
    if (!startTime) {
      report('startTime', 'Choose when the class starts.');
    }
    if (!endTime) {
      report('endTime', 'Choose when the class ends.');
    }
  },
);

function reportTo(context: z.RefinementCtx) {
  return (field: keyof ClassSchedule, message: string) =>
    context.addIssue({ code: 'custom', path: [field], message });
}
