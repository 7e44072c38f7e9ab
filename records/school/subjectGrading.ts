import { subjectGroupOf } from '@/domain/grading/subjectGroups';
import type { WeightPreset } from '@/domain/grading/weightPresets';
import type { Subject } from '../models';

/** How a subject is graded. One that is missing, or stores nothing about it, is a core subject. */
export function subjectGrading(subject: Subject | null | undefined) {
  const weightPreset = (subject?.weightPreset || 'core') as WeightPreset;
  return { weightPreset, subjectGroup: subjectGroupOf(subject?.subjectGroup, weightPreset).id };
}
