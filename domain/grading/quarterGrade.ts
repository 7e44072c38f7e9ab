import type { AssessmentDomain, AssessmentPart } from '@/domain/grading/assessmentBuckets';
import {
  type ComponentWeights,
  GRADE_COMPONENTS,
  type GradeComponent,
} from '@/domain/grading/gradeComponents';
import { transmuteGrade } from '@/domain/grading/transmutation';
import { WEIGHT_PRESETS, type WeightPreset } from '@/domain/grading/weightPresets';

/** One assessment with one learner's points; a score of null is an assessment not yet scored. */
export type AssessmentScore = {
  component: GradeComponent;
  score: number | null;
  maxScore: number;
  assessmentPart?: AssessmentPart | null;
  assessmentDomain?: AssessmentDomain | null;
};

export type ComponentGrade = {
  component: GradeComponent;
  weight: number;
  scoredItems: number;
  rawTotal: number;
  possibleTotal: number;
  percentageScore: number | null;
  weightedScore: number | null;
};

export type ClassGrade = {
  components: ComponentGrade[];
  /** Components without a percentage; while there is one, both grades are null. */
  missing: GradeComponent[];
  initialGrade: number | null;
  quarterlyGrade: number | null;
};

export type ComponentTotals = {
  component: GradeComponent;
  rawTotal: number;
  possibleTotal: number;
  scoredItems: number;
};

export function computeQuarterlyGradeWithWeights(
  scores: readonly AssessmentScore[],
  weights: ComponentWeights,
): ClassGrade {
  const components = GRADE_COMPONENTS.map((component) =>
    gradeComponent(component, scores, weights[component]),
  );
  const missing = missingComponents(components);
  if (missing.length > 0) {
    return { components, missing, initialGrade: null, quarterlyGrade: null };
  }
  const initialGrade = sumOfWeightedScores(components);
  return { components, missing, initialGrade, quarterlyGrade: transmuteGrade(initialGrade) };
}

function gradeComponent(
  component: GradeComponent,
  scores: readonly AssessmentScore[],
  weight: number,
): ComponentGrade {
  let scoredItems = 0;
  let rawTotal = 0;
  let possibleTotal = 0;
  for (const { component: of, score, maxScore } of scores) {
    if (of === component && score != null && maxScore > 0) {
      scoredItems += 1;
      rawTotal += score;
      possibleTotal += maxScore;
    }
  }
  const percentageScore = possibleTotal > 0 ? (rawTotal / possibleTotal) * 100 : null;
  const weightedScore = percentageScore === null ? null : (percentageScore * weight) / 100;
  return {
    component,
    weight,
    scoredItems,
    rawTotal,
    possibleTotal,
    percentageScore,
    weightedScore,
  };
}

export function missingComponents(components: readonly ComponentGrade[]): GradeComponent[] {
  return components
    .filter(({ weightedScore }) => weightedScore === null)
    .map(({ component }) => component);
}

export function sumOfWeightedScores(components: readonly ComponentGrade[]): number {
  return components.reduce((sum, { weightedScore }) => sum + (weightedScore ?? 0), 0);
}

export function computeQuarterlyGrade(
  scores: readonly AssessmentScore[],
  preset: WeightPreset,
): ClassGrade {
  return computeQuarterlyGradeWithWeights(scores, WEIGHT_PRESETS[preset]);
}

export function computeQuarterlyGradeFromTotals(
  totals: readonly ComponentTotals[],
  weights: ComponentWeights,
): ClassGrade {
  const scores = totals
    .filter(({ possibleTotal }) => possibleTotal > 0)
    .map(({ component, rawTotal, possibleTotal }) => ({
      component,
      score: rawTotal,
      maxScore: possibleTotal,
    }));
  const grade = computeQuarterlyGradeWithWeights(scores, weights);
  const components = grade.components.map((component) => ({
    ...component,
    scoredItems: totals.find((total) => total.component === component.component)?.scoredItems ?? 0,
  }));
  return { ...grade, components };
}

/** The mean of the period grades, or null while one of them is missing. */
export function computeFinalGrade(grades: readonly (number | null)[]): number | null {
  if (grades.length === 0) {
    return null;
  }
  let sum = 0;
  for (const grade of grades) {
    if (grade == null) {
      return null;
    }
    sum += grade;
  }
  return Math.round(sum / grades.length);
}
