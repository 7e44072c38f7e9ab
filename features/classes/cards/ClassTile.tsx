/*
 * Puts the ClassCardFace layout on the pressable ClassSurface, and translates a class record into
 * the plain values that the face takes.
 */
import { StyleSheet } from 'react-native';
import { color } from '@/presentation/tokens/colours';
import { ClassCardFace } from './ClassCardFace';
import { type ClassFormProps, ClassSurface } from './ClassSurface';

/** A class as a full card. */
export function ClassTile(card: ClassFormProps) {
  const { cls } = card;
  // The surface gets the whole card for its label and press. The face gets single fields, with
  // size as the students and openFlags as those at risk.
  return (
    <ClassSurface {...card} faceStyle={styles.face}>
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
    </ClassSurface>
  );
}

const styles = StyleSheet.create({ face: { backgroundColor: color.surfaceCard } });
