import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { assessmentLabel } from '@/domain/grading/assessmentLabel';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { componentLabel } from '@/domain/grading/gradingPeriods';
import { shownRate } from '@/domain/school/shownRate';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { COMPONENT_ICONS, COMPONENT_TONES } from '@/screenkit/academics/componentLook';
import { Card } from '@/screenkit/cards/Card';
import { IconTile } from '@/screenkit/cards/IconTile';
import { formatCalendarDate } from './calendarDate';
import type { StudentGradeItem } from './studentDetail';

type GradeItemRowProps = { item: StudentGradeItem; system: GradingSystem };

/** An assessment with the learner's score. `memo`: the list is drawn anew with each change of the page. */
export const GradeItemRow = memo(function GradeItemRow({ item, system }: GradeItemRowProps) {
  const { paint, text, dateText } = usePresentation();
  const { name, component, score, maxScore, itemDate } = item;
  const facts = [
    text(componentLabel(system, component)),
    system === 'terms' && text(assessmentLabel(item)),
    itemDate && dateText(formatCalendarDate, itemDate),
  ];
  return (
    <Card style={styles.row}>
      <IconTile icon={COMPONENT_ICONS[component]} tone={COMPONENT_TONES[component]} />
      <View style={styles.texts}>
        <Text style={paint(homeType.rowTitle)}>{name}</Text>
        <Text style={paint(homeType.meta)}>{facts.filter(Boolean).join(' · ')}</Text>
      </View>
      <View style={styles.score}>
        <Text style={paint([homeType.rowTitle, styles.figure])}>
          {score === null ? '—' : `${score}/${maxScore}`}
        </Text>
        <Text style={paint([homeType.meta, styles.figure])}>
          {score === null ? text('Not scored') : shownRate((score / maxScore) * 100)}
        </Text>
      </View>
    </Card>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space[3], padding: space[3] },
  texts: { flex: 1, gap: space[0.5] },
  score: { alignItems: 'flex-end', gap: space[0.5] },
  figure: { fontVariant: ['tabular-nums'] },
});
