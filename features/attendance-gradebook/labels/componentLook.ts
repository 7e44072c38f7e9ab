import type { GradeComponent } from '@/domain/grading/gradeComponents';
import type { IconName } from '@/presentation/Icon';
import { color } from '@/presentation/tokens/colours';

export const COMPONENT_ICONS: Record<GradeComponent, IconName> = {
  written_work: 'edit-inline',
  performance_task: 'assessment',
  quarterly_assessment: 'record-grades',
};

/** The colours of a component's tile. */
export const COMPONENT_TONES: Record<GradeComponent, { bg: string; text: string }> = {
  written_work: { bg: color.infoBg, text: color.infoText },
  performance_task: { bg: color.primarySubtle, text: color.textBrand },
  quarterly_assessment: { bg: color.warningBg, text: color.warningText },
};
