/*
 * Describes the classes to be seeded as plain data, with small helpers for their grading setup and
 * component weights. The plans hold no ids; the records are made from them elsewhere.
 */
import type { ComponentWeights } from '@/domain/grading/gradeComponents';
import type { GradingConfig, TermProfile } from '@/domain/grading/gradingConfig';
import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import { WEIGHT_PRESETS, type WeightPreset } from '@/domain/grading/weightPresets';
import type { Weekday } from '@/domain/schedule/weekdays';

/** What is taught in a grading period, and what learners make or do to show it. */
type PeriodPlan = { topics: readonly string[]; tasks: readonly string[] };

export type SubjectPlan = {
  name: string;
  code: string;
  preset: WeightPreset;
  group: SubjectGroupId;
  periods: readonly PeriodPlan[];
};

/**
 * The object itself identifies a section when classes are added: plans that share one object share
 * its learners, while an equal copy makes a second section.
 */
export type SectionPlan = { grade: number; name: string; size: number };

export type ClassPlan = {
  subject: SubjectPlan;
  section: SectionPlan;
  days: readonly Weekday[];
  start: string;
  end: string;
  room: string;
  grading: GradingConfig;
  /** Whether the examinations of the running period are over. */
  hasExams: boolean;
  /**
   * An archived class keeps just the first third of its meeting dates.
   */
  isArchived?: true;
};

export const QUARTERS: GradingConfig = {
  gradingSystem: 'quarters',
  gradingProfile: null,
  gradeScale: null,
};

export function terms(
  gradingProfile: TermProfile,
  gradeScale: GradingConfig['gradeScale'] = 'adjusted',
): GradingConfig {
  return { gradingSystem: 'terms', gradingProfile, gradeScale };
}

/**
 * The subject names a preset, and the weights are looked up there.
 */
export function weightsOf(subject: SubjectPlan): ComponentWeights {
  return WEIGHT_PRESETS[subject.preset];
}
