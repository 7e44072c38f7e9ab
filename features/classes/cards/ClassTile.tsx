import { StyleSheet } from 'react-native';
import { cardShadow } from '@/presentation/cardParts';
import { color } from '@/presentation/tokens/colours';
import { radius } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { ClassCardHandoff } from '../handoff/ClassCardHandoff';
import { ClassCardFace } from './ClassCardFace';
import { classCardLabel } from './classCardLabel';

export type ClassFormProps = { cls: TeacherClassCard; onOpen: () => void };

/** A class as a full card. */
export function ClassTile({ cls, onOpen }: ClassFormProps) {
  const { text } = usePresentation();
  return (
    <ClassCardHandoff
      classId={cls.id}
      role="button"
      aria-label={text(classCardLabel(cls))}
      radius={radius.xl}
      containerStyle={cardShadow}
      faceStyle={styles.face}
      onPress={onOpen}
    >
      <ClassCardFace
        group={cls.subjectGroup}
        code={cls.subjectCode}
        name={cls.subjectName}
        section={cls.sectionLabel}
        startTime={cls.startTime}
        endTime={cls.endTime}
        days={cls.meetingDays}
        students={cls.size}
        atRisk={cls.openFlags}
      />
    </ClassCardHandoff>
  );
}

const styles = StyleSheet.create({ face: { backgroundColor: color.surfaceCard } });
