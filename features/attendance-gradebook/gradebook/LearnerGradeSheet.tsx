import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { shownInitialGrade, shownWholeRate } from '@/domain/school/shownRate';
import { useWindowSize } from '@/platform/window';
import { Button } from '@/presentation/Button';
import { Heading } from '@/presentation/Heading';
import { Sheet } from '@/presentation/sheet/Sheet';
import { useKept } from '@/presentation/sheet/useKept';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { GradeBookLearner } from '@/records/gradebook/gradeBook';
import { ComponentBreakdown } from '@/screenkit/academics/ComponentBreakdown';
import { bandLabel, gradeBand } from '@/screenkit/academics/gradeBands';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';
import { Note } from '@/screenkit/notices/Note';

type LearnerGradeSheetProps = {
  /** The learner whose grade shows. The sheet is open while there is one. */
  row: GradeBookLearner | null;
  system: GradingSystem;
  /** An English text, translated when it is drawn. */
  periodName: string;
  onDismiss: () => void;
  onOpenRecord: (studentId: string) => void;
};

/** What a learner's grade is made of. */
export function LearnerGradeSheet({
  row,
  system,
  periodName,
  onDismiss,
  onOpenRecord,
}: LearnerGradeSheetProps) {
  const { height } = useWindowSize();
  const shown = useKept(row);
  return (
    <Sheet
      visible={row !== null}
      title="Grade Breakdown"
      onDismiss={onDismiss}
      footer={
        <Button
          label="Open Student Record"
          variant="ink"
          onPress={() => {
            if (!row) return;
            onDismiss();
            onOpenRecord(row.id);
          }}
        />
      }
    >
      {(bottomPadding) => (
        <ScrollView
          showsVerticalScrollIndicator={false}
          style={{ maxHeight: height * 0.7 }}
          contentContainerStyle={[styles.body, { paddingBottom: bottomPadding }]}
        >
          {shown && <Breakdown row={shown} system={system} periodName={periodName} />}
        </ScrollView>
      )}
    </Sheet>
  );
}

type BreakdownProps = { row: GradeBookLearner; system: GradingSystem; periodName: string };

function Breakdown({ row, system, periodName }: BreakdownProps) {
  const { paint, text, format } = usePresentation();
  return (
    <>
      <View style={styles.line}>
        <TintedAvatar studentId={row.id} name={row.name} size={space[12]} />
        <View style={styles.texts}>
          <Heading style={paint(homeType.cardTitle)}>{row.name}</Heading>
          <Text style={paint(homeType.meta)}>{text(periodName)}</Text>
        </View>
      </View>
      <GradePanel row={row} system={system} />
      {row.components.length > 0 && (
        <ComponentBreakdown
          system={system}
          caption="weighted"
          shares={row.components.map(({ weight, itemCount, scoredItems, ...part }) => ({
            ...part,
            spokenScore: shownWholeRate(part.percentageScore),
            progress: format('{0} of {1} scored · {2}% weight', [scoredItems, itemCount, weight]),
            figure: shownInitialGrade(part.weightedScore),
          }))}
        />
      )}
      <Note>Blank scores stay unscored; recorded zeroes count.</Note>
    </>
  );
}

function GradePanel({ row, system }: { row: GradeBookLearner; system: GradingSystem }) {
  const { paint, text, format } = usePresentation();
  const { quarterlyGrade: grade, initialGrade } = row;
  const band = grade === null ? null : gradeBand(grade);
  const needed = row.needed.map((words) => words.map(text).join(' · '));

  function explanation() {
    if (grade !== null && initialGrade !== null) {
      return format('Transmuted from an initial grade of {0}.', [shownInitialGrade(initialGrade)]);
    }
    return needed.length > 0
      ? format('Needs evidence in {0} before a grade can be computed.', [needed.join(', ')])
      : text('A grade appears once every component has a score.');
  }

  return (
    <View style={paint([styles.panel, { backgroundColor: band?.bg ?? color.surfacePage }])}>
      <Text style={paint([homeType.bodyStrong, { color: band?.text ?? color.textSecondary }])}>
        {text(band ? bandLabel(band, system) : 'Incomplete')}
      </Text>
      <Text style={paint([homeType.figure, { color: band?.text ?? color.textSecondary }])}>
        {grade ?? '—'}
      </Text>
      <Text style={paint(homeType.body)}>{explanation()}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: space[4], paddingHorizontal: space[5], paddingTop: space[2] },
  line: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  texts: { flex: 1, gap: space[0.5] },
  panel: { gap: space[1], padding: space[4], borderRadius: radius.xl },
});
