import { z } from 'zod';
import { calendarDateSchema } from '@/domain/schedule/calendarDates';
import { longest } from '../lengths';

export const attendanceStatusSchema = z.enum(['present', 'absent', 'late', 'excused']);

export type AttendanceStatus = z.infer<typeof attendanceStatusSchema>;

/** The attendance of a class on one day; marks and remarks go by learner id. */
export const attendanceInputSchema = z.object({
  date: calendarDateSchema,
  marks: z.record(z.guid(), attendanceStatusSchema),
  remarks: z
    .record(z.guid(), z.string().trim().check(longest(1000, 'Use 1,000 characters or fewer.')))
    .default({}),
});

export type AttendanceInput = z.input<typeof attendanceInputSchema>;
