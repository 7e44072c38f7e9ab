import { Fragment } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { componentLabel } from '@/domain/grading/gradingPeriods';
import { shownInitialGrade, shownWholeRate } from '@/domain/school/shownRate';
import { useFontScale } from '@/platform/fontScale';
import { useWindowSize } from '@/platform/window';
import { Button } from '@/presentation/Button';
import { Icon } from '@/presentation/Icon';
import { Sheet } from '@/presentation/sheet/Sheet';
import { useKept } from '@/presentation/sheet/useKept';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';
import { Card } from '@/screenkit/cards/Card';
import { Note } from '@/screenkit/notices/Note';
import { ProgressRing } from '@/screenkit/progress/ProgressRing';
import type { GradeBookLearner, LearnerComponentGrade } from '../gradebook/gradeBook';
import { COMPONENT_ICONS } from '../labels/componentLook';
import { bandLabel, gradeBand } from '../labels/gradeBands';

type LearnerGradeSheetProps = {
  /** Open while there is one. */
  row: GradeBookLearner | null;
  system: GradingSystem;
  /** In English. */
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
  const { paint, text } = usePresentation();
  return (
    <>
      <View style={styles.line}>
        <TintedAvatar studentId={row.id} name={row.name} size={space[12]} />
        <View style={styles.texts}>
          <Text role="heading" style={paint(homeType.cardTitle)}>
            {row.name}
          </Text>
          <Text style={paint(homeType.meta)}>{text(periodName)}</Text>
        </View>
      </View>
      <GradePanel row={row} system={system} />
      {row.components.length > 0 && (
        <Card style={styles.components}>
          <Text role="heading" style={paint(homeType.rowTitle)}>
            {text('Component Breakdown')}
          </Text>
          {row.components.map((part, index) => (
            <Fragment key={part.component}>
              {index > 0 && <View style={paint(styles.rule)} />}
              <ComponentLine part={part} system={system} />
            </Fragment>
          ))}
        </Card>
      )}
      <Note>Blank scores stay unscored; recorded zeroes count.</Note>
    </>
  );
}

function GradePanel({ row, system }: { row: GradeBookLearner; system: GradingSystem }) {
  const { paint, text, format } = usePresentation();
  const { quarterlyGrade: grade, initialGrade, missingComponents } = row;
  const band = grade === null ? null : gradeBand(grade);
  const missing = missingComponents.map((component) => text(componentLabel(system, component)));

  function explanation() {
    if (grade !== null && initialGrade !== null) {
      return format('Transmuted from an initial grade of {0}.', [shownInitialGrade(initialGrade)]);
    }
    return missing.length > 0
      ? format('Needs evidence in {0} before a grade can be computed.', [missing.join(', ')])
      : text('A grade appears once every component has a score.');
  }

  return (
    <View style={paint([styles.panel, { backgroundColor: band?.bg ?? color.surfacePage }])}>
      <Text style={paint([homeType.bodyStrong, { color: band?.text ?? color.textSecondary }])}>
        {text(band ? bandLabel(band, system) : 'Incomplete')}
      </Text>
      <Text style={paint([homeType.figure, { color: band?.text ?? color.textTertiary }])}>
        {grade ?? '—'}
      </Text>
      <Text style={paint(homeType.body)}>{explanation()}</Text>
    </View>
  );
}

type ComponentLineProps = { part: LearnerComponentGrade; system: GradingSystem };

function ComponentLine({ part, system }: ComponentLineProps) {
  const { paint, text, format } = usePresentation();
  const { component, percentageScore, scoredItems, itemCount, weight, weightedScore } = part;
  const name = text(componentLabel(system, component));
  const flexBasis = LEAST_NAME_WIDTH * useFontScale();
  return (
    <View style={[styles.line, styles.part]}>
      <ProgressRing
        percent={percentageScore}
        size={space[12]}
        label={`${name} ${shownWholeRate(percentageScore)}`}
      />
      <View style={[styles.partTexts, { flexBasis }]}>
        <View style={styles.name}>
          <Icon name={COMPONENT_ICONS[component]} size="sm" color={color.textBrand} />
          <Text style={paint([homeType.bodyStrong, styles.label])}>{name}</Text>
        </View>
        <Text style={paint([homeType.meta, styles.figures])}>
          {format('{0} of {1} scored · {2}% weight', [scoredItems, itemCount, weight])}
        </Text>
      </View>
      <View style={styles.weighted}>
        <Text style={paint([homeType.rowTitle, styles.figures])}>
          {shownInitialGrade(weightedScore)}
        </Text>
        <Text style={paint(homeType.quoteNote)}>{text('weighted')}</Text>
      </View>
    </View>
  );
}

/** With less room than this for a component's name, its weighted score goes to a line of its own. */
const LEAST_NAME_WIDTH = 112;

const styles = StyleSheet.create({
  body: { gap: space[4], paddingHorizontal: space[5], paddingTop: space[2] },
  line: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  texts: { flex: 1, gap: space[0.5] },
  panel: { gap: space[1], padding: space[4], borderRadius: radius.xl },
  components: { gap: space[3] },
  rule: { height: StyleSheet.hairlineWidth, backgroundColor: color.borderSubtle },
  name: { flexDirection: 'row', alignItems: 'center', gap: space[1.5] },
  label: { flexShrink: 1, color: color.textPrimary },
  part: { flexWrap: 'wrap', rowGap: space[1] },
  partTexts: { flexGrow: 1, flexShrink: 1, gap: space[0.5] },
  weighted: { alignItems: 'flex-end', marginLeft: 'auto' },
  figures: { fontVariant: ['tabular-nums'] },
});
