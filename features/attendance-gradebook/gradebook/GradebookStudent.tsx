import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { componentLabel } from '@/domain/grading/gradingPeriods';
import { isPassing } from '@/domain/grading/passingGrade';
import { homeType } from '@/presentation/textStyles';
import { color, tones } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { unbroken } from '@/presentation/unbroken';
import { usePresentation } from '@/presentation/usePresentation';
import type { GradeBookLearner } from '@/records/gradebook/gradeBook';
import { displayLrn, useLrnVisibility } from '@/records/preferences/lrnVisibilityStore';
import { bandLabel, gradeBand } from '@/screenkit/academics/gradeBands';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';
import { Card } from '@/screenkit/cards/Card';
import { Tag } from '@/screenkit/cards/Tag';

type GradebookStudentProps = {
  row: GradeBookLearner;
  system: GradingSystem;
  onOpen: (row: GradeBookLearner) => void;
};

/** A learner in the gradebook's list, with the grade of the period. */
export const GradebookStudent = memo(function GradebookStudent({
  row,
  system,
  onOpen,
}: GradebookStudentProps) {
  const { paint, text, format } = usePresentation();
  const isLrnHidden = useLrnVisibility(({ hidden }) => hidden);
  const { id, name, quarterlyGrade: grade, scored, total, missingComponents } = row;
  const band = grade === null ? null : gradeBand(grade);
  const missing = missingComponents.map((component) => text(componentLabel(system, component)));
  const spokenGrade = [
    grade === null ? text('Grade incomplete') : format('Grade {0}', [grade]),
    ...(band ? [text(bandLabel(band, system))] : []),
  ].join(', ');
  const spokenScores = format('{0} of {1} scores', [scored, total]);

  return (
    <Card
      accessibilityLabel={[name, spokenGrade, spokenScores, text('Show grade breakdown')].join(
        '. ',
      )}
      onPress={() => onOpen(row)}
      style={styles.card}
    >
      <View style={styles.line}>
        <TintedAvatar studentId={id} name={name} size={space[12]} />
        <View style={styles.texts}>
          <Text style={paint(homeType.rowTitle)}>{name}</Text>
          <Text style={paint(homeType.meta)}>
            {unbroken(format('LRN {0}', [displayLrn(row.lrn, isLrnHidden)]))}
          </Text>
        </View>
        <Text style={paint([homeType.stat, { color: gradeInk(grade) }])}>{grade ?? '—'}</Text>
      </View>
      <View style={[styles.line, styles.facts]}>
        <Text style={paint([homeType.meta, styles.figures])}>
          {format('{0} of {1} scores recorded', [scored, total])}
        </Text>
        <View style={styles.end}>
          {band ? (
            <Tag label={bandLabel(band, system)} tone={band} />
          ) : (
            <Tag label="Incomplete" tone={tones.quiet} />
          )}
        </View>
      </View>
      {grade === null && missing.length > 0 && (
        <Text
          style={paint(homeType.meta)}
        >{`${text('Needs evidence:')} ${missing.join(', ')}.`}</Text>
      )}
    </Card>
  );
});

function gradeInk(grade: number | null): string {
  if (grade === null) return color.textSecondary;
  return isPassing(grade) ? color.textPrimary : color.dangerText;
}

const styles = StyleSheet.create({
  card: { gap: space[3] },
  line: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  texts: { flex: 1, gap: space[0.5] },
  facts: { flexWrap: 'wrap', rowGap: space[1.5] },
  end: { flexShrink: 1, marginLeft: 'auto' },
  figures: { fontVariant: ['tabular-nums'] },
});
