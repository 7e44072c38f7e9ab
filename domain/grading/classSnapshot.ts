/*
 * Validates the stored records of one class as a single snapshot, first the shape of each row and
 * then the rules that span rows. The second step reads the grading configuration from the class
 * row and checks each assessment against it. If that configuration can't be read, the items are
 * left unchecked, because their rules depend on it. Problems are reported under the stored column
 * names, so a caller can trace each one to its row.
 */
import { z } from 'zod';
import { assessmentDomainSchema, assessmentPartSchema } from '@/domain/grading/assessmentBuckets';
import { type AssessmentProblem, assessmentProblem } from '@/domain/grading/assessmentRules';
import { gradeComponentSchema } from '@/domain/grading/gradeComponents';
import {
  type GradingConfig,
  gradeScaleSchema,
  gradingSystemSchema,
  normalizeGradingConfig,
  termProfileSchema,
} from '@/domain/grading/gradingConfig';
import { isValidPeriod, quarterSchema } from '@/domain/grading/gradingPeriods';
import { RISK_REASONS } from '@/domain/grading/riskFindings';
import { attendanceStatusSchema } from '@/domain/school/attendance';

/**
 * Accepts any identifier of the GUID shape, without asking for the version and variant bits that
 * z.uuid checks.
 */
const id = z.guid();
/**
 * Dates and timestamps use this too, so their format is not checked here.
 */
const text = z.string();

/** All records of one class in the form of their stored rows. */
export const classSnapshotSchema = z
  .object({
    class: z.object({
      id,
      school_id: id,
      teacher_id: id,
      is_archived: z.boolean(),
      updated_at: text,
      grading_system: gradingSystemSchema.nullish(),
      grading_profile: termProfileSchema.nullish(),
      grade_scale: gradeScaleSchema.nullish(),
    }),
    school: z.object({ id, name: text }),
    subject: z.object({ name: text, updated_at: text }),
    section: z.object({ name: text }),
    year: z.object({ label: text, start_date: text, end_date: text }),
    students: z.array(
      z.object({ id, first_name: text, last_name: text, lrn: text, updated_at: text }),
    ),
    enrollments: z.array(
      z.object({
        student_id: id,
        enrolled_at: text,
        dropped_at: text.nullable(),
        updated_at: text,
      }),
    ),
    attendance: z.array(
      z.object({
        id,
        student_id: id,
        date: text,
        status: attendanceStatusSchema,
        updated_at: text,
      }),
    ),
    items: z.array(
      z.object({
        id,
        quarter: quarterSchema,
        component: gradeComponentSchema,
        max_score: z.number().gt(0),
        item_date: text.nullable(),
        updated_at: text,
        assessment_part: assessmentPartSchema.nullish(),
        assessment_domain: assessmentDomainSchema.nullish(),
      }),
    ),
    scores: z.array(
      z.object({
        id,
        grade_item_id: id,
        student_id: id,
        score: z.number().min(0).nullable(),
        updated_at: text,
      }),
    ),
    weights: z.array(
      z.object({
        component: gradeComponentSchema,
        weight: z.number().min(0).max(100),
        updated_at: text,
      }),
    ),
    thresholds: z.array(
      z.object({
        class_id: id.nullable(),
        consecutive_absences: z.number().nullable(),
        absence_rate_pct: z.number().nullable(),
        failing_grade_below: z.number().nullable(),
        updated_at: text,
      }),
    ),
    flags: z.array(
      z.object({
        id,
        student_id: id,
        reason: z.enum(RISK_REASONS),
        severity: z.enum(['warning', 'critical']),
        details: z.record(z.string(), z.unknown()),
        updated_at: text,
      }),
    ),
    contacts: z.array(
      z.object({
        id,
        student_id: id,
        full_name: text,
        email: text.nullable(),
        mobile_number: text.nullable(),
        consent_given_at: text.nullable(),
        opted_out: z.boolean(),
        updated_at: text,
      }),
    ),
    snapshotAt: text,
  })
  .superRefine((snapshot, context) => {
    // Zod gets here only when the fields have the right types. A broken bound, such as a max_score
    // of 0, doesn't stop it, so such problems can appear next to the ones found below.
    const config = readConfig(snapshot.class);
    if (!config) {
      const message = 'The class grading configuration is incomplete or invalid.';
      context.addIssue({ code: 'custom', path: ['class'], message });
      return;
    }
    // The index goes into the path, so a wrong part in the fourth item is reported at items, 3,
    // assessment_part.
    for (const [index, item] of snapshot.items.entries()) {
      for (const { column, message } of itemProblems(item, config)) {
        context.addIssue({ code: 'custom', path: ['items', index, column], message });
      }
    }
  });

export type ClassSnapshot = z.infer<typeof classSnapshotSchema>;

/**
 * Turns the exception of an invalid configuration into null, so that it becomes an issue of the
 * snapshot instead of escaping from the refinement. A row with three empty grading columns is
 * valid and means quarters. A row with a profile but no system is not, because the system then
 * defaults to quarters, which allow no profile.
 */
function readConfig(row: ClassSnapshot['class']): GradingConfig | null {
  try {
    return normalizeGradingConfig(row);
  } catch {
    return null;
  }
}

/**
 * The assessment rules name fields in camel case, the rows use snake case. The Record type makes
 * the compiler ask for an entry here when the rules gain a field.
 */
const COLUMNS: Record<AssessmentProblem['field'], keyof ClassSnapshot['items'][number]> = {
  component: 'component',
  assessmentPart: 'assessment_part',
  assessmentDomain: 'assessment_domain',
};

/**
 * Gives at most two problems: one for the period and one from the assessment rules, which report a
 * single problem at a time. The two checks are independent, so a wrong period doesn't hide a wrong
 * part.
 */
function itemProblems(item: ClassSnapshot['items'][number], config: GradingConfig) {
  const problems: { column: string; message: string }[] = [];
  if (!isValidPeriod(config.gradingSystem, item.quarter)) {
    const message = 'The assessment period does not apply to this class.';
    problems.push({ column: 'quarter', message });
  }
  const problem = assessmentProblem(assessmentCodes(item), config);
  if (problem) {
    problems.push({ column: COLUMNS[problem.field], message: problem.message });
  }
  return problems;
}

/**
 * Renames the columns to the fields that the assessment rules read. Null and undefined pass
 * through unchanged.
 */
export function assessmentCodes(item: ClassSnapshot['items'][number]) {
  return {
    component: item.component,
    assessmentPart: item.assessment_part,
    assessmentDomain: item.assessment_domain,
  };
}
