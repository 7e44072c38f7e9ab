import { z } from 'zod';
import { numberFromText } from '@/domain/grading/numberFromText';
import { weightPresetSchema } from '@/domain/grading/weightPresets';
import { calendarDateSchema } from '@/domain/schedule/calendarDates';
import { classScheduleSchema } from '@/domain/schedule/classSchedule';
import { longest } from '../lengths';

const nameSchema = z
  .string()
  .trim()
  .min(1, 'This is required.')
  .check(longest(100, 'Use 100 characters or fewer.'));

const OUT_OF_RANGE = 'That sort order is out of range.';
const NOT_WHOLE = 'Sort order must be a whole number.';

export const gradeLevelSchema = z.object({
  name: nameSchema,
  levelOrder: z.preprocess(
    numberFromText,
    z
      .number(NOT_WHOLE)
      .refine(Number.isInteger, NOT_WHOLE)
      .min(-32768, OUT_OF_RANGE)
      .max(32767, OUT_OF_RANGE),
  ),
});

export const sectionSchema = z.object({
  gradeLevelId: z.guid('Choose a grade level.'),
  name: nameSchema,
});

export const subjectSchema = z.object({
  name: nameSchema,
  code: z
    .string()
    .trim()
    .check(longest(32, 'Use 32 characters or fewer.'))
    .transform((text) => text || undefined)
    .optional(),
  weightPreset: weightPresetSchema,
});

export const schoolYearSchema = z
  .object({
    label: z
      .string()
      .trim()
      .min(1, 'Enter a label, such as 2026-2027.')
      .check(longest(40, 'Use 40 characters or fewer.')),
    startDate: calendarDateSchema,
    endDate: calendarDateSchema,
  })
  .refine(({ startDate, endDate }) => startDate < endDate, {
    path: ['endDate'],
    message: 'The end date must be after the start date.',
  });

/** A class that a school assigns to a teacher. */
export const schoolManagedClassSchema = z
  .object({
    sectionId: z.guid('Choose a section.'),
    subjectId: z.guid('Choose a subject.'),
    teacherId: z.guid('Choose a teacher.'),
  })
  .and(classScheduleSchema);
