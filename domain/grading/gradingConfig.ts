/*
 * Defines how a class is graded and which settings go together. The lists of codes feed both the
 * schemas and the types, so a new code is added in one place. The object schema checks each field
 * first and then the combination: a quarter class has neither profile nor scale, a term class
 * needs both. normalizeGradingConfig leads form values and stored columns through that same
 * schema.
 */
import { z } from 'zod';

export const GRADING_SYSTEMS = ['quarters', 'terms'] as const;

export const TERM_PROFILES = [
  'ks23_academic',
  'ks23_epp_tle_mapeh',
  'ks23_values',
  'ks4_core_electives',
  'ks4_field_creative',
  'ks4_arts_sports_wellness',
  'ks4_research_design',
  'ks4_techpro',
  'ks4_work_immersion',
  'legacy_subject',
] as const;

export const GRADE_SCALES = ['adjusted', 'raw'] as const;

export const gradingSystemSchema = z.enum(GRADING_SYSTEMS);
export const termProfileSchema = z.enum(TERM_PROFILES);
export const gradeScaleSchema = z.enum(GRADE_SCALES);

export type GradingSystem = (typeof GRADING_SYSTEMS)[number];
export type TermProfile = (typeof TERM_PROFILES)[number];
export type GradeScale = (typeof GRADE_SCALES)[number];

export type GradingConfig = {
  gradingSystem: GradingSystem;
  gradingProfile: TermProfile | null;
  gradeScale: GradeScale | null;
};

/** The configuration of a class that stores none. */
export const DEFAULT_GRADING_CONFIG: GradingConfig = {
  gradingSystem: 'quarters',
  gradingProfile: null,
  gradeScale: null,
};

/**
 * Null is allowed but a missing key is not, so records that may lack fields have to go through
 * normalizeGradingConfig.
 */
export const gradingConfigSchema: z.ZodType<GradingConfig> = z
  .object({
    gradingSystem: gradingSystemSchema,
    gradingProfile: termProfileSchema.nullable(),
    gradeScale: gradeScaleSchema.nullable(),
  })
  .superRefine((config, context) => {
    // Runs only when each field holds a known code or an allowed null, so the rules below needn't
    // handle other values.
    for (const { path, message } of combinationProblems(config)) {
      context.addIssue({ code: 'custom', path: [path], message });
    }
  });

type ConfigProblem = { path: keyof GradingConfig; message: string };

/**
 * Collects the problems instead of stopping at the first, so a term class without profile and
 * scale gets two messages, each at its own field.
 */
function combinationProblems({ gradingSystem, gradingProfile, gradeScale }: GradingConfig) {
  const problems: ConfigProblem[] = [];
  const add = (path: keyof GradingConfig, message: string) => problems.push({ path, message });

  if (gradingSystem === 'quarters') {
    if (gradingProfile) {
      add('gradingProfile', 'Quarter classes cannot have a term grading profile.');
    }
    if (gradeScale) {
      add('gradeScale', 'Quarter classes use their existing grade scale.');
    }
    return problems;
  }

  if (!gradingProfile) {
    add('gradingProfile', 'Choose a term grading profile.');
  }
  if (!gradeScale) {
    add('gradeScale', 'Choose a grade scale.');
  } else if (gradingProfile === 'legacy_subject' && gradeScale !== 'adjusted') {
    add('gradeScale', 'Existing subject weights in transition use the adjusted grade scale.');
  }
  return problems;
}

/** The grading fields of a class as a form holds them, or as the database stores them. */
type GradingRecord = {
  gradingSystem?: unknown;
  gradingProfile?: unknown;
  gradeScale?: unknown;
  grading_system?: unknown;
  grading_profile?: unknown;
  grade_scale?: unknown;
};

/**
 * Each field is resolved on its own: the form value, then the stored column, then the default. A
 * record can therefore mix both sources. Only null and undefined fall through; any other value
 * reaches the schema and is refused there if it is no known code. Throws when the result is not a
 * valid combination.
 */
export function normalizeGradingConfig(record: GradingRecord): GradingConfig {
  return gradingConfigSchema.parse({
    gradingSystem: record.gradingSystem ?? record.grading_system ?? 'quarters',
    gradingProfile: record.gradingProfile ?? record.grading_profile ?? null,
    gradeScale: record.gradeScale ?? record.grade_scale ?? null,
  });
}
