import type { Presentation } from '@/presentation/usePresentation';
import { classTitle } from '@/records/classes/classTitle';
import type { StudentClassContext } from './studentDetail';

/** The class in one line, with what sets it apart from those in which the learner is taught now. */
export function markedTitle(
  schoolClass: StudentClassContext,
  text: Presentation['text'],
  previous: 'Previous' | 'Previous enrollment',
): string {
  const { droppedAt, isArchived, isCurrent, schoolYearLabel } = schoolClass;
  const title = classTitle(schoolClass);
  if (droppedAt) return `${title} · ${text(previous)}`;
  if (isArchived) return `${title} · ${text('Archived class')}`;
  return isCurrent || !schoolYearLabel ? title : `${title} · ${schoolYearLabel}`;
}
