/*
 * Turns any layout of a class into one button with a common shape and spoken label. A layout
 * passes its content and styles, and this adds the class id, the label and the press before
 * handing all of it to ClassCardHandoff.
 */
import { cardShadow } from '@/presentation/cardParts';
import { radius } from '@/presentation/tokens/sizes';
import { type Presentation, usePresentation } from '@/presentation/usePresentation';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { ClassCardHandoff, type ClassCardHandoffProps } from '../handoff/ClassCardHandoff';

/** What each layout of the list is given for a class. */
export type ClassFormProps = { cls: TeacherClassCard; onOpen: () => void };

type ClassSurfaceProps = ClassFormProps &
  Pick<ClassCardHandoffProps, 'children' | 'fill' | 'containerStyle' | 'faceStyle'>;

/** A class's card in any layout: the whole of it opens the class. */
export function ClassSurface({ cls, onOpen, ...surface }: ClassSurfaceProps) {
  const presentation = usePresentation();
  // The order of the props matters. The shadow comes before the spread, so a layout can replace
  // it, as ClassGridTile does. What follows the spread holds for every layout.
  return (
    <ClassCardHandoff
      containerStyle={cardShadow}
      {...surface}
      classId={cls.id}
      role="button"
      aria-label={spokenCard(cls, presentation)}
      radius={radius.xl}
      onPress={onOpen}
    />
  );
}

/**
 * Gives, for example, 'Mathematics, Rose. 1 student, 2 at risk'. Without open flags it ends after
 * the students.
 */
function spokenCard(
  { subjectName, sectionLabel, size, openFlags }: TeacherClassCard,
  { format }: Presentation,
): string {
  const students = format(size === 1 ? '{0} student' : '{0} students', [size]);
  const risk = openFlags > 0 ? format(', {0} at risk', [openFlags]) : '';
  return `${subjectName}, ${sectionLabel}. ${students}${risk}`;
}
