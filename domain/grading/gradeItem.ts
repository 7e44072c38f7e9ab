/*
 * Validates assessments and scores as they are entered. The base schema checks an assessment by
 * itself, and gradeItemForClassSchema adds the rules that depend on the class: whether the period
 * exists and whether the component, part and domain fit. The configuration is validated once, when
 * the class schema is built, and each later parse uses that result.
 */
import { z } from 'zod';
import { assessmentDomainSchema, assessmentPartSchema } from '@/domain/grading/assessmentBuckets';
import { assessmentProblem } from '@/domain/grading/assessmentRules';
import { gradeComponentSchema } from '@/domain/grading/gradeComponents';
import { type GradingConfig, gradingConfigSchema } from '@/domain/grading/gradingConfig';
import { isValidPeriod, quarterSchema } from '@/domain/grading/gradingPeriods';
import { calendarDateSchema } from '@/domain/schedule/calendarDates';
import { longest } from '../lengths';

/** An assessment as a teacher enters it. */
export const gradeItemSchema = z.object({
  name: z
    .string()
    .trim()
    .min(1, 'Enter an assessment name.')
    .check(longest(100, 'Use 100 characters or fewer.')),
  component: gradeComponentSchema,
  quarter: quarterSchema,
  maxScore: z
    .number('Enter a number.')
    .gt(0, 'Enter a maximum above zero.')
    .max(99999.99, 'Use 99999.99 or less.'),
  itemDate: calendarDateSchema.nullish(),
  assessmentPart: assessmentPartSchema.nullish(),
  assessmentDomain: assessmentDomainSchema.nullish(),
});

export type GradeItemInput = z.infer<typeof gradeItemSchema>;

/** An assessment as a teacher enters it into one class, whose configuration must be valid. */
export function gradeItemForClassSchema(config: GradingConfig) {
  // Throws on an invalid configuration, so the caller learns of it here and not as a problem of
  // the item.
  const classConfig = gradingConfigSchema.parse(config);
  // Runs after the field checks and is skipped when a field has the wrong type. Broken bounds
  // don't skip it, so one parse can report both kinds.
  return gradeItemSchema.superRefine((item, context) => {
    if (!isValidPeriod(classConfig.gradingSystem, item.quarter)) {
      context.addIssue({
        code: 'custom',
        path: ['quarter'],
        message: 'Choose a valid grading period for this class.',
      });
    }
    // Gives one problem at most. Its field name matches a key of the schema, so it serves as the
    // path directly.
    const problem = assessmentProblem(item, classConfig);
    if (problem) {
      context.addIssue({ code: 'custom', path: [problem.field], message: problem.message });
    }
  });
}

/**
 * Returns the parsed item, with its name trimmed, and throws on any problem. Callers that want to
 * list the problems should use the schema with safeParse.
 */
export function validateGradeItemForClass(item: unknown, config: GradingConfig): GradeItemInput {
  return gradeItemForClassSchema(config).parse(item);
}

/**
 * Second names for the same two functions; a change to either function reaches the callers of both
 * names.
 */
export const gradeItemSchemaForConfig = gradeItemForClassSchema;
export const validateGradeItemForConfig = validateGradeItemForClass;

/** One learner's score; null takes it back. The assessment's maximum is checked on writing. */
export const scoreEntrySchema = z.object({
  studentId: z.guid(),
  score: z.number('Enter a valid score.').min(0, 'A score cannot be negative.').nullable(),
});

export type ScoreEntry = z.infer<typeof scoreEntrySchema>;
