import { counted } from '@/domain/counted';
import { cardShadow } from '@/presentation/cardParts';
import { radius } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { ClassCardHandoff, type ClassCardHandoffProps } from '../handoff/ClassCardHandoff';

/** What each layout of the list is given for a class. */
export type ClassFormProps = { cls: TeacherClassCard; onOpen: () => void };

type ClassSurfaceProps = ClassFormProps &
  Pick<ClassCardHandoffProps, 'children' | 'fill' | 'containerStyle' | 'faceStyle'>;

/** A class's card in any layout: the whole of it opens the class. */
export function ClassSurface({ cls, onOpen, ...surface }: ClassSurfaceProps) {
  const { text } = usePresentation();
  return (
    <ClassCardHandoff
      containerStyle={cardShadow}
      {...surface}
      classId={cls.id}
      role="button"
      aria-label={text(spokenCard(cls))}
      radius={radius.xl}
      onPress={onOpen}
    />
  );
}

function spokenCard(card: TeacherClassCard): string {
  const risk = card.openFlags > 0 ? `, ${card.openFlags} at risk` : '';
  return `${card.subjectName}, ${card.sectionLabel}. ${counted(card.size, 'student')}${risk}`;
}
