import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { rowCard, rowTexts } from '@/presentation/cardParts';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { type StudentFormProps, StudentSurface } from './StudentSurface';
import { FlaggedAvatar, LrnLine } from './studentParts';
import { chosenSection, sectionLine } from './studentTexts';

/** A learner as a row of a list. */
export const StudentRow = memo(function StudentRow(props: StudentFormProps) {
  const { student, classId } = props;
  const { paint } = usePresentation();
  const chosen = chosenSection(student, classId);
  const sections = chosen ? [chosen] : student.sections.map(({ label }) => label);
  return (
    <StudentSurface {...props} faceStyle={styles.face}>
      <FlaggedAvatar student={student} size={40} />
      <View style={rowTexts}>
        <Text numberOfLines={2} style={paint(homeType.rowTitle)}>
          {student.fullName}
        </Text>
        <Text numberOfLines={1} style={paint(homeType.meta)}>
          {sections.map(sectionLine).join(' · ')}
        </Text>
        <LrnLine lrn={student.lrn} />
      </View>
      <Icon name="forward" size="sm" color={color.textTertiary} />
    </StudentSurface>
  );
});

const styles = StyleSheet.create({
  face: { ...rowCard, padding: space[3] },
});
