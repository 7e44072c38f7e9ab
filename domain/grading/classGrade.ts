import { type ComponentBucket, componentBuckets } from '@/domain/grading/assessmentBuckets';
import { assessmentProblem } from '@/domain/grading/assessmentRules';
import { gradingWeights, validateSubjectWeights } from '@/domain/grading/classWeights';
import {
  type ComponentWeights,
  GRADE_COMPONENTS,
  type GradeComponent,
  isGradeComponent,
} from '@/domain/grading/gradeComponents';
import {
  type GradeScale,
  type GradingConfig,
  gradingConfigSchema,
  type TermProfile,
} from '@/domain/grading/gradingConfig';
import { PERIOD_COUNT } from '@/domain/grading/gradingPeriods';
import {
  type AssessmentScore,
  type ClassGrade,
  type ComponentGrade,
  computeFinalGrade,
  computeQuarterlyGradeWithWeights,
  missingComponents,
  sumOfWeightedScores,
} from '@/domain/grading/quarterGrade';
import { termGradeFromInitial } from '@/domain/grading/termGrade';

/**
 * The grade of one learner in one grading period, from all assessments of the class in that
 * period. In a term class `quarterlyGrade` holds the term grade.
 */
export function computeClassGrade(
  scores: readonly AssessmentScore[],
  subjectWeights: ComponentWeights,
  config: GradingConfig,
): ClassGrade {
  const weights = gradingWeights(config, subjectWeights);
  for (const score of scores) {
    const problem = scoreProblem(score, weights, config);
    if (problem) {
      throw new RangeError(problem);
    }
  }
  return gradeFrom(scores, weights, config);
}

/** The grade from scores that can all be counted. */
function gradeFrom(
  scores: readonly AssessmentScore[],
  weights: ComponentWeights,
  config: GradingConfig,
): ClassGrade {
  if (config.gradingSystem === 'quarters') {
    validateSubjectWeights(weights);
    return computeQuarterlyGradeWithWeights(scores, weights);
  }

  const components = GRADE_COMPONENTS.map((component) =>
    gradeTermComponent(component, scores, weights[component], config.gradingProfile),
  );
  const missing = missingComponents(components);
  if (missing.length > 0) {
    return { components, missing, initialGrade: null, quarterlyGrade: null };
  }
  const initialGrade = Math.min(Math.max(sumOfWeightedScores(components), 0), 100);
  // A valid term configuration has a scale.
  const quarterlyGrade = termGradeFromInitial(initialGrade, config.gradeScale as GradeScale);
  return { components, missing, initialGrade, quarterlyGrade };
}

/**
 * Grades one learner after another from stored records. Two phones can bring a score above its
 * maximum, or an assessment that doesn't fit its class: its component then counts as missing.
 */
export function makeStoredGrader(
  assessments: readonly Omit<AssessmentScore, 'score'>[],
  subjectWeights: ComponentWeights,
  config: GradingConfig,
): (scores: readonly AssessmentScore[]) => ClassGrade {
  const weights = gradingWeights(config, subjectWeights);
  const unfit = assessments
    .filter((assessment) => scoreProblem({ ...assessment, score: null }, weights, config) !== null)
    .map(({ component }) => component);
  return (scores) => {
    const impossible = scores.filter((entry) => !isPossible(entry) && weights[entry.component] > 0);
    const missing = new Set([...unfit, ...impossible.map(({ component }) => component)]);
    const usable =
      missing.size === 0 ? scores : scores.filter(({ component }) => !missing.has(component));
    return gradeFrom(usable, weights, config);
  };
}

/** The grade of a single learner from stored records. */
export const computeStoredGrade = (
  scores: readonly AssessmentScore[],
  subjectWeights: ComponentWeights,
  config: GradingConfig,
): ClassGrade => makeStoredGrader(scores, subjectWeights, config)(scores);

const isPossible = ({ score, maxScore }: AssessmentScore) =>
  score == null || (score >= 0 && score <= maxScore);

/** Why a score can't be counted, or null. */
function scoreProblem(
  assessment: AssessmentScore,
  weights: ComponentWeights,
  config: GradingConfig,
): string | null {
  const { component, maxScore } = assessment;
  if (!isGradeComponent(component)) {
    return 'Invalid grade component.';
  }
  if (weights[component] === 0) {
    return null;
  }
  if (!(Number.isFinite(maxScore) && maxScore > 0)) {
    return 'An assessment maximum must be positive and finite.';
  }
  if (!isPossible(assessment)) {
    return 'A score must be between zero and its assessment maximum.';
  }
  return assessmentProblem(assessment, config)?.message ?? null;
}

function gradeTermComponent(
  component: GradeComponent,
  scores: readonly AssessmentScore[],
  weight: number,
  profile: TermProfile | null,
): ComponentGrade {
  if (weight === 0) {
    return {
      component,
      weight,
      scoredItems: 0,
      rawTotal: 0,
      possibleTotal: 0,
      percentageScore: null,
      weightedScore: 0,
    };
  }
  const scored = scores.filter((entry) => entry.component === component && entry.score != null);
  const percentageScore = termPercentage(scored, componentBuckets(component, profile));
  return {
    component,
    weight,
    scoredItems: scored.length,
    ...totalsOf(scored),
    percentageScore,
    weightedScore: percentageScore === null ? null : (percentageScore * weight) / 100,
  };
}

/** The percentage over all buckets, or null while one of them has no scored assessment. */
function termPercentage(
  scored: readonly AssessmentScore[],
  buckets: readonly ComponentBucket[],
): number | null {
  let percentage = 0;
  for (const { part, domain, share } of buckets) {
    const members = scored.filter(
      (entry) =>
        (part === null || entry.assessmentPart === part) &&
        (domain === null || entry.assessmentDomain === domain),
    );
    const { rawTotal, possibleTotal } = totalsOf(members);
    if (possibleTotal === 0) {
      return null;
    }
    if (!Number.isFinite(rawTotal) || !Number.isFinite(possibleTotal)) {
      throw new RangeError('Assessment totals must be finite.');
    }
    percentage += (rawTotal / possibleTotal) * 100 * share;
  }
  return percentage;
}

function totalsOf(scored: readonly AssessmentScore[]) {
  let rawTotal = 0;
  let possibleTotal = 0;
  for (const { score, maxScore } of scored) {
    rawTotal += score ?? 0;
    possibleTotal += maxScore;
  }
  return { rawTotal, possibleTotal };
}

/** The final grade of a class from all its period grades in order, or null while one is open. */
export function computeClassFinalGrade(
  grades: readonly (number | null)[],
  config: GradingConfig,
): number | null {
  const { gradingSystem } = gradingConfigSchema.parse(config);
  if (!grades.every((grade) => grade == null || (grade >= 60 && grade <= 100))) {
    throw new RangeError('Period grades must be between 60 and 100.');
  }
  return grades.length === PERIOD_COUNT[gradingSystem] ? computeFinalGrade(grades) : null;
}
