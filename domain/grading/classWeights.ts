import type { ComponentWeights } from '@/domain/grading/gradeComponents';
import {
  type GradingConfig,
  gradingConfigSchema,
  type TermProfile,
} from '@/domain/grading/gradingConfig';
import { inBillionths } from '@/domain/grading/inBillionths';

/** The fixed weights of a term class; a weight of 0 is a component that the class doesn't have. */
export const TERM_WEIGHT_PRESETS: Record<
  Exclude<TermProfile, 'legacy_subject'>,
  ComponentWeights
> = {
  ks23_academic: { written_work: 20, performance_task: 50, quarterly_assessment: 30 },
  ks23_epp_tle_mapeh: { written_work: 20, performance_task: 60, quarterly_assessment: 20 },
  ks23_values: { written_work: 20, performance_task: 50, quarterly_assessment: 30 },
  ks4_core_electives: { written_work: 20, performance_task: 50, quarterly_assessment: 30 },
  ks4_field_creative: { written_work: 15, performance_task: 70, quarterly_assessment: 15 },
  ks4_arts_sports_wellness: { written_work: 20, performance_task: 60, quarterly_assessment: 20 },
  ks4_research_design: { written_work: 40, performance_task: 60, quarterly_assessment: 0 },
  ks4_techpro: { written_work: 15, performance_task: 65, quarterly_assessment: 20 },
  ks4_work_immersion: { written_work: 20, performance_task: 80, quarterly_assessment: 0 },
};

/** How far stored weights, which may be fractions, can be from adding up to 100. */
const SUM_TOLERANCE = 0.001;

/** The weights that apply to a class, whose subject carries weights of its own. */
export function gradingWeights(config: GradingConfig, weights: ComponentWeights): ComponentWeights {
  const { gradingProfile } = gradingConfigSchema.parse(config);
  if (gradingProfile === 'legacy_subject') {
    validateSubjectWeights(weights);
  }
  return gradingProfile && gradingProfile !== 'legacy_subject'
    ? { ...TERM_WEIGHT_PRESETS[gradingProfile] }
    : { ...weights };
}

export function validateSubjectWeights(weights: ComponentWeights): void {
  if (!areUsableWeights(weights)) {
    throw new RangeError('Component weights must be positive and add up to 100.');
  }
}

export function areUsableWeights(weights: ComponentWeights): boolean {
  const shares = [weights.written_work, weights.performance_task, weights.quarterly_assessment];
  const sum = shares.reduce((total, share) => total + share, 0);
  return (
    shares.every((share) => Number.isFinite(share) && share > 0 && share <= 100) &&
    Math.abs(inBillionths(sum - 100)) <= inBillionths(SUM_TOLERANCE)
  );
}
