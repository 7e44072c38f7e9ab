import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hairlineAbove, rowTexts } from '@/presentation/cardParts';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import type { StudentListEntry } from './readStudentList';
import { type StudentFormProps, StudentSurface } from './StudentSurface';
import { FlaggedAvatar, LrnLine } from './studentParts';
import { chosenSection, sectionLine } from './studentTexts';

/** A learner as a card. `memo`, as the other layouts: each letter of a search draws the list anew. */
export const StudentCard = memo(function StudentCard(props: StudentFormProps) {
  const { student, classId } = props;
  const { paint, noun } = usePresentation();
  const classCount = student.classes.length;
  return (
    <StudentSurface {...props} faceStyle={styles.face}>
      <View style={styles.identity}>
        <FlaggedAvatar student={student} size={48} />
        <View style={rowTexts}>
          <Text numberOfLines={2} style={paint(homeType.rowTitle)}>
            {student.fullName}
          </Text>
          <SectionSummary student={student} classId={classId} />
        </View>
        <Icon name="forward" size="sm" color={color.textTertiary} />
      </View>
      <View style={paint(styles.footer)}>
        <LrnLine lrn={student.lrn} />
        <View style={paint(styles.membership)}>
          <Icon name="classes" size="xs" color={color.textSecondary} />
          <Text style={paint(styles.membershipText)}>
            {`${classCount} ${noun(classCount, 'class', 'classes')}`}
          </Text>
        </View>
      </View>
    </StudentSurface>
  );
});

type SectionSummaryProps = { student: StudentListEntry; classId: string | null };

/** One section, or how many there are and which. */
function SectionSummary({ student, classId }: SectionSummaryProps) {
  const { paint, text } = usePresentation();
  const { sections } = student;
  const chosen = chosenSection(student, classId);
  const others = sections.length - 1;
  const lines = chosen
    ? [
        sectionLine(chosen),
        others > 0 &&
          [
            text('Also in'),
            others,
            text('other'),
            text(others === 1 ? 'section' : 'sections'),
          ].join(' '),
      ]
    : others > 0
      ? [
          `${sections.length} ${text('sections')}`,
          sections.map(({ label }) => sectionLine(label)).join('; '),
        ]
      : sections.map(({ label }) => sectionLine(label));
  return lines.filter(Boolean).map((line) => (
    <Text key={`${line}`} numberOfLines={2} style={paint(homeType.meta)}>
      {line}
    </Text>
  ));
}

const styles = StyleSheet.create({
  face: { backgroundColor: color.surfaceCard },
  identity: { flexDirection: 'row', alignItems: 'center', gap: space[3], padding: space[4] },
  /** The classes go below the number where both don't fit side by side. */
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: space[3],
    rowGap: space[2],
    marginHorizontal: space[4],
    paddingVertical: space[3],
    ...hairlineAbove,
  },
  membership: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[1],
    paddingHorizontal: space[2],
    paddingVertical: space[0.5],
    borderRadius: radius.pill,
    backgroundColor: color.surfaceSunken,
  },
  membershipText: {
    ...typeface('sansSemibold', 'xs', 'normal'),
    color: color.textSecondary,
    fontVariant: ['tabular-nums'],
  },
});
