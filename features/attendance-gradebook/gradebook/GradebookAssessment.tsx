import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { assessmentLabel } from '@/domain/grading/assessmentLabel';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { componentLabel } from '@/domain/grading/gradingPeriods';
import { dateFromKey } from '@/domain/schedule/calendarPages';
import { shownAverage } from '@/domain/school/shownRate';
import { shortDate } from '@/localisation/dateTexts';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color, tones } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { GradeBookItem } from '@/records/gradebook/gradeBook';
import { COMPONENT_ICONS, COMPONENT_TONES } from '@/screenkit/academics/componentLook';
import { Card } from '@/screenkit/cards/Card';
import { IconTile } from '@/screenkit/cards/IconTile';
import { Tag } from '@/screenkit/cards/Tag';
import { ProgressBar } from '@/screenkit/progress/ProgressBar';

type GradebookAssessmentProps = {
  item: GradeBookItem;
  system: GradingSystem;
  archived: boolean;
  onOpen: (itemId: string) => void;
};

/** An assessment in the gradebook's list, with how far its scores are. */
export const GradebookAssessment = memo(function GradebookAssessment({
  item,
  system,
  archived,
  onOpen,
}: GradebookAssessmentProps) {
  const { paint, text, format, dateText } = usePresentation();
  const { name, component, maxScore, itemDate, scored, rosterSize } = item;
  const part = assessmentLabel(item);
  const componentName = text(componentLabel(system, component));
  const isComplete = rosterSize > 0 && scored >= rosterSize;

  return (
    <Card
      accessibilityLabel={format('{0}, {1}, {2} points. {3} of {4} scores. {5}.', [
        name,
        componentName,
        maxScore,
        scored,
        rosterSize,
        text(archived ? 'View scores' : 'Record scores'),
      ])}
      onPress={() => onOpen(item.id)}
      style={styles.card}
    >
      <View style={styles.line}>
        <IconTile icon={COMPONENT_ICONS[component]} tone={COMPONENT_TONES[component]} />
        <View style={styles.texts}>
          <Text style={paint(homeType.rowTitle)}>{name}</Text>
          <Text style={paint(homeType.meta)}>
            {part === null ? componentName : `${componentName} · ${text(part)}`}
          </Text>
        </View>
        <Icon name="forward" size="sm" color={color.textTertiary} />
      </View>
      <View style={[styles.line, styles.facts]}>
        <Text
          style={paint([homeType.meta, styles.figures])}
        >{`${maxScore} ${text('points')}`}</Text>
        {itemDate !== null && (
          <View style={styles.date}>
            <Icon name="date" size="sm" color={color.textSecondary} />
            <Text style={paint(homeType.meta)}>{dateText(shortDate, dateFromKey(itemDate))}</Text>
          </View>
        )}
        <View style={styles.end}>
          {isComplete ? (
            <Tag label="Complete" tone={tones.success} />
          ) : scored > 0 ? (
            <Tag label="In Progress" tone={tones.warning} />
          ) : (
            <Tag label="Not Started" tone={tones.quiet} />
          )}
        </View>
      </View>
      <View style={styles.scores}>
        <Text style={paint([homeType.meta, styles.figures])}>
          {`${scored} ${text('of')} ${rosterSize} ${text('scores recorded')}`}
        </Text>
        <ProgressBar
          percent={rosterSize === 0 ? 0 : (scored / rosterSize) * 100}
          height={space[1.5]}
          fillColor={isComplete ? color.successFill : color.primary}
          accessibilityLabel={format('{0} of {1} scores recorded', [scored, rosterSize])}
        />
        {item.averageScore !== null && (
          <Text style={paint([homeType.meta, styles.figures])}>
            {[
              text('Average'),
              shownAverage(item.averageScore),
              text('· Highest'),
              item.highestScore,
              text('· Lowest'),
              item.lowestScore,
            ].join(' ')}
          </Text>
        )}
      </View>
    </Card>
  );
});

const styles = StyleSheet.create({
  card: { gap: space[3] },
  line: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  texts: { flex: 1, gap: space[0.5] },
  facts: { flexWrap: 'wrap', rowGap: space[1.5] },
  date: { flexDirection: 'row', alignItems: 'center', gap: space[1] },
  end: { marginLeft: 'auto' },
  scores: { gap: space[1.5] },
  figures: { fontVariant: ['tabular-nums'] },
});
