import { z } from 'zod';
import { numberFromText } from '@/domain/grading/numberFromText';

/** The form of a threshold rule, as typed; a field left empty sets no threshold. */
export const thresholdRuleSchema = z
  .object({
    consecutiveAbsences: optionalNumber(
      z
        .number('Consecutive absences must be a number.')
        .refine(Number.isInteger, 'Consecutive absences must be a whole number.')
        .gt(0, 'Consecutive absences must be above 0.'),
    ),
    absenceRatePct: optionalNumber(
      z
        .number('Absence rate must be a number.')
        .gt(0, 'Absence rate must be above 0.')
        .max(100, 'Absence rate cannot exceed 100%.'),
    ),
    failingGradeBelow: optionalNumber(
      z
        .number('Failing grade must be a number.')
        .gt(0, 'Failing grade must be above 0.')
        .max(100, 'Failing grade cannot exceed 100.'),
    ),
  })
  .refine((rule) => Object.values(rule).some((threshold) => threshold !== undefined), {
    path: ['consecutiveAbsences'],
    message: 'Set at least one threshold. A rule that sets nothing would raise no flags.',
  });

function optionalNumber(schema: z.ZodNumber) {
  return z.preprocess(
    (value) => (value === '' ? undefined : numberFromText(value)),
    schema.optional(),
  );
}

const percentageSchema = z.number().gt(0).max(100).nullable();

/** A threshold rule as the database stores it; a class of null is the rule of the whole school. */
export const thresholdRecordSchema = z.object({
  id: z.guid(),
  school_id: z.guid(),
  class_id: z.guid().nullable(),
  consecutive_absences: z.int().gt(0).nullable(),
  absence_rate_pct: percentageSchema,
  failing_grade_below: percentageSchema,
});

export type ThresholdRecord = z.infer<typeof thresholdRecordSchema>;
