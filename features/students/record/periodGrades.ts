import { computeStoredGrade } from '@/domain/grading/classGrade';
import { GRADE_COMPONENTS } from '@/domain/grading/gradeComponents';
import type { GradingConfig } from '@/domain/grading/gradingConfig';
import { periodOptions } from '@/domain/grading/gradingPeriods';
import { compareTexts } from '@/records/compareTexts';
import { type ResolvedWeights, usedWeights } from '@/records/gradebook/componentWeights';
import type {
  StudentComponentSummary,
  StudentGradeItem,
  StudentPeriodGrades,
} from './studentDetail';

/** An assessment of the class with the learner's score, and the period that it belongs to. */
export type ScoredItem = StudentGradeItem & { quarter: number };

/** A learner's grades in every period of a class, as the gradebook computes them. */
export const periodGrades = (
  items: readonly ScoredItem[],
  resolved: ResolvedWeights,
  config: GradingConfig,
): StudentPeriodGrades[] =>
  periodOptions(config.gradingSystem).map(({ value }) =>
    gradePeriod(
      value,
      items.filter(({ quarter }) => quarter === value),
      resolved,
      config,
    ),
  );

function gradePeriod(
  quarter: number,
  items: readonly ScoredItem[],
  { weights, missing }: ResolvedWeights,
  config: GradingConfig,
): StudentPeriodGrades {
  const grade = missing.length > 0 ? null : computeStoredGrade(items, usedWeights(weights), config);

  const components = GRADE_COMPONENTS.map((component): StudentComponentSummary => {
    const ofComponent = items.filter((item) => item.component === component);
    const scored = ofComponent.filter(({ score, maxScore }) => score !== null && maxScore > 0);
    const graded = grade?.components.find((part) => part.component === component);
    const isUngraded = grade === null && config.gradingSystem === 'quarters';
    return {
      component,
      weight: weights[component],
      itemCount: ofComponent.length,
      scoredItems: graded?.weight === 0 ? 0 : scored.length,
      percentageScore: isUngraded ? rawPercentage(scored) : (graded?.percentageScore ?? null),
    };
  });

  return {
    quarter,
    quarterlyGrade: grade?.quarterlyGrade ?? null,
    initialGrade: grade?.initialGrade ?? null,
    missing: grade?.missing ?? missing,
    components,
    items: [...items].sort(newestFirst),
  };
}

/**
 * The percentage of points; none where a score is above its maximum, as two phones can bring about.
 */
function rawPercentage(scored: readonly StudentGradeItem[]): number | null {
  const isPossible = scored.every(({ score, maxScore }) => (score ?? 0) <= maxScore);
  const possible = scored.reduce((sum, { maxScore }) => sum + maxScore, 0);
  if (!isPossible || possible === 0) return null;
  return (scored.reduce((sum, { score }) => sum + (score ?? 0), 0) / possible) * 100;
}

function newestFirst(a: StudentGradeItem, b: StudentGradeItem): number {
  const [dateA, dateB] = [a.itemDate ?? '', b.itemDate ?? ''];
  if (dateA === dateB) return compareTexts(a.name, b.name);
  return dateA < dateB ? 1 : -1;
}
