import { GRADE_COMPONENTS } from '@/domain/grading/gradeComponents';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { componentLabel } from '@/domain/grading/gradingPeriods';
import type { StoredWeights } from '@/features/attendance-gradebook/gradebook/componentWeights';

/** "Written Work 30 percent, …" */
export function spokenWeights(system: GradingSystem, weights: StoredWeights): string {
  return GRADE_COMPONENTS.map((component) => {
    const weight = weights[component];
    return `${componentLabel(system, component)} ${weight === null ? 'not set' : `${weight} percent`}`;
  }).join(', ');
}
