import type { AssessmentDomain, AssessmentPart } from '@/domain/grading/assessmentBuckets';
import type { GradeComponent } from '@/domain/grading/gradeComponents';
import type { GradeItemInput } from '@/domain/grading/gradeItem';
import type { GradeItem } from '../models';

/** What a teacher enters of a stored assessment. */
export function fieldsOf(item: GradeItem) {
  const { name, component, quarter, maxScore, itemDate, assessmentPart, assessmentDomain } = item;
  return {
    name,
    component: component as GradeComponent,
    quarter,
    maxScore,
    itemDate,
    assessmentPart: assessmentPart as AssessmentPart | null,
    assessmentDomain: assessmentDomain as AssessmentDomain | null,
  } satisfies GradeItemInput;
}
