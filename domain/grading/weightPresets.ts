/*
 * Defines the weight presets and compares a split of weights with them. The functions walk
 * GRADE_COMPONENTS, so labels, checks and differences share one order of components.
 */
import { z } from 'zod';
import {
  type ComponentWeights,
  GRADE_COMPONENTS,
  type GradeComponent,
} from '@/domain/grading/gradeComponents';

export const WEIGHT_PRESET_ORDER = ['core', 'stem', 'applied'] as const;

export type WeightPreset = (typeof WEIGHT_PRESET_ORDER)[number];

export const weightPresetSchema = z.enum(WEIGHT_PRESET_ORDER, 'Choose core, STEM, or applied.');

/**
 * Each preset adds up to 100, the same rule that weightSplitProblem applies to typed weights.
 */
export const WEIGHT_PRESETS: Record<WeightPreset, ComponentWeights> = {
  core: { written_work: 30, performance_task: 50, quarterly_assessment: 20 },
  stem: { written_work: 40, performance_task: 40, quarterly_assessment: 20 },
  applied: { written_work: 20, performance_task: 60, quarterly_assessment: 20 },
};

export const WEIGHT_PRESET_LABEL: Record<WeightPreset, string> = {
  core: 'Core',
  stem: 'STEM, Sports, Arts',
  applied: 'Applied, TVL',
};

export function weightLabel(preset: WeightPreset): string {
  return GRADE_COMPONENTS.map((component) => WEIGHT_PRESETS[preset][component]).join('·');
}

/** What is wrong with a split that a teacher typed, or null. */
export function weightSplitProblem(weights: ComponentWeights): string | null {
  const shares = GRADE_COMPONENTS.map((component) => weights[component]);
  // Checked before the sum, so a split such as 0, 80, 20 is refused although it adds up to 100.
  if (!shares.every((share) => Number.isInteger(share) && share >= 1 && share <= 100)) {
    return 'Each weight is a whole number from 1 to 100.';
  }
  const sum = shares.reduce((total, share) => total + share, 0);
  return sum === 100 ? null : `The three weights must add up to 100. They add up to ${sum}.`;
}

export function adjustedComponents(
  weights: ComponentWeights,
  preset: WeightPreset,
): GradeComponent[] {
  // Empty when the split equals the preset; a component counts as adjusted whether its weight went
  // up or down.
  return GRADE_COMPONENTS.filter(
    (component) => weights[component] !== WEIGHT_PRESETS[preset][component],
  );
}
