import {
  ASSESSMENT_PARTS,
  type AssessmentDomain,
  type AssessmentPart,
  componentBuckets,
} from '@/domain/grading/assessmentBuckets';
import { TERM_WEIGHT_PRESETS } from '@/domain/grading/classWeights';
import type { GradeComponent } from '@/domain/grading/gradeComponents';
import { type GradingConfig, gradingConfigSchema } from '@/domain/grading/gradingConfig';

type AssessmentCodes = {
  component: GradeComponent;
  assessmentPart?: AssessmentPart | null;
  assessmentDomain?: AssessmentDomain | null;
};

export type AssessmentProblem = { field: keyof AssessmentCodes; message: string };

/** The first reason why an assessment doesn't fit a class, or null. */
export function assessmentConfigurationProblem(
  assessment: AssessmentCodes,
  config: GradingConfig,
): AssessmentProblem | null {
  return assessmentProblem(assessment, gradingConfigSchema.parse(config));
}

/** Why an assessment doesn't fit a class whose configuration is known to be valid, or null. */
export function assessmentProblem(
  assessment: AssessmentCodes,
  { gradingSystem, gradingProfile }: GradingConfig,
): AssessmentProblem | null {
  const { component, assessmentPart: part, assessmentDomain: domain } = assessment;

  if (gradingSystem === 'quarters') {
    if (part != null) {
      return problem('assessmentPart', 'Quarter assessments do not use term examination parts.');
    }
    return domain != null
      ? problem('assessmentDomain', 'Quarter assessments do not use term assessment domains.')
      : null;
  }

  if (
    gradingProfile &&
    gradingProfile !== 'legacy_subject' &&
    TERM_WEIGHT_PRESETS[gradingProfile][component] === 0
  ) {
    return problem('component', 'This component does not apply to the class.');
  }

  if (component === 'quarterly_assessment') {
    if (domain != null) {
      return problem('assessmentDomain', 'Examinations do not use assessment domains.');
    }
    if (!ASSESSMENT_PARTS.some((known) => known === part)) {
      return problem('assessmentPart', 'Choose the examination part.');
    }
    return gradingProfile === 'ks4_field_creative' && part !== 'term_exam'
      ? problem('assessmentPart', 'This class uses a term examination only.')
      : null;
  }

  if (part != null) {
    return problem('assessmentPart', 'Only examinations use an examination part.');
  }
  if (gradingProfile === 'ks23_values') {
    const domains = componentBuckets(component, gradingProfile).map((bucket) => bucket.domain);
    return domain != null && domains.includes(domain)
      ? null
      : problem('assessmentDomain', 'Choose an assessment domain for this component.');
  }
  return domain != null
    ? problem('assessmentDomain', 'This class does not use assessment domains.')
    : null;
}

function problem(field: AssessmentProblem['field'], message: string): AssessmentProblem {
  return { field, message };
}
