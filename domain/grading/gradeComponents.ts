/*
 * Defines the three graded components once, as a list from which the type, the schema and the
 * guard are derived, with labels keyed by the same names.
 */
import { z } from 'zod';

/**
 * Term grades list their components in this order, so callers may rely on the positions.
 */
export const GRADE_COMPONENTS = [
  'written_work',
  'performance_task',
  'quarterly_assessment',
] as const;

export type GradeComponent = (typeof GRADE_COMPONENTS)[number];

export const gradeComponentSchema = z.enum(GRADE_COMPONENTS);

/** The share of each component in a period grade, in percent. */
export type ComponentWeights = Record<GradeComponent, number>;

export const GRADE_COMPONENT_LABEL: Record<GradeComponent, string> = {
  written_work: 'Written Work',
  performance_task: 'Performance Task',
  quarterly_assessment: 'Quarterly Assessment',
};

export const GRADE_COMPONENT_SHORT: Record<GradeComponent, string> = {
  written_work: 'Written',
  performance_task: 'Performance',
  quarterly_assessment: 'Assessment',
};

/**
 * Comparing with the list keeps out inherited property names such as 'constructor', which an `in`
 * test on an object would accept.
 */
export function isGradeComponent(value: unknown): value is GradeComponent {
  return GRADE_COMPONENTS.some((component) => component === value);
}
