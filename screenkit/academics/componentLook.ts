import type { GradeComponent } from '@/domain/grading/gradeComponents';
import type { IconName } from '@/presentation/Icon';
import { tones } from '@/presentation/tokens/colours';

export const COMPONENT_ICONS: Record<GradeComponent, IconName> = {
  written_work: 'edit-inline',
  performance_task: 'assessment',
  quarterly_assessment: 'record-grades',
};

/** The colours of a component's tile. */
export const COMPONENT_TONES: Record<GradeComponent, (typeof tones)[keyof typeof tones]> = {
  written_work: tones.info,
  performance_task: tones.brand,
  quarterly_assessment: tones.warning,
};
