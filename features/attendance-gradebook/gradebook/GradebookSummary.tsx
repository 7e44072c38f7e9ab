import { StyleSheet, Text, View } from 'react-native';
import { GRADE_COMPONENTS } from '@/domain/grading/gradeComponents';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { componentLabel } from '@/domain/grading/gradingPeriods';
import { shownAverage } from '@/domain/school/shownRate';
import { useFontScale } from '@/platform/fontScale';
import { Figure } from '@/presentation/Figure';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color, tones } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import type { GradeBook } from '@/records/gradebook/gradeBook';
import { COMPONENT_ICONS } from '@/screenkit/academics/componentLook';
import { GradingPeriodSelector } from '@/screenkit/academics/GradingPeriodSelector';
import { AcademicPanel } from '@/screenkit/cards/academicParts';
import { ProgressBar } from '@/screenkit/progress/ProgressBar';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { GradeDistribution } from './GradeDistribution';

type GradebookSummaryProps = {
  book: GradeBook;
  system: GradingSystem;
  period: number;
  onPeriodChange: (period: number) => void;
  loading?: boolean;
};

/** Where a class stands in one grading period. */
export function GradebookSummary({
  book,
  system,
  period,
  onPeriodChange,
  loading = false,
}: GradebookSummaryProps) {
  return (
    <View style={styles.summary}>
      <GradingPeriodSelector system={system} value={period} onChange={onPeriodChange} />
      {loading ? (
        <SkeletonList variant="summary" count={1} label="Updating grade summary" />
      ) : (
        <AcademicPanel>
          <ClassAverage book={book} />
          <View style={styles.tiles}>
            <StatTile label="Passing" count={book.stats.passing} tone="success" />
            <StatTile label="Below Passing" count={book.stats.belowPassing} tone="danger" />
            <StatTile label="Incomplete" count={book.stats.incomplete} tone="quiet" />
          </View>
          {book.computedLearners > 0 && (
            <GradeDistribution learners={book.learners} system={system} />
          )}
          <ScoresRecorded book={book} />
          <Weights book={book} system={system} />
        </AcademicPanel>
      )}
    </View>
  );
}

function ClassAverage({ book }: { book: GradeBook }) {
  const { paint, text, format } = usePresentation();
  const { classAverage, computedLearners, rosterSize, stats } = book;
  return (
    <View style={styles.top}>
      <View>
        <Text style={paint(homeType.label)}>{text('Class Average')}</Text>
        <Text style={paint(homeType.figure)}>{shownAverage(classAverage)}</Text>
      </View>
      <View style={styles.graded}>
        <Text style={paint([homeType.rowTitle, styles.figures])}>
          {format('{0} of {1}', [computedLearners, rosterSize])}
        </Text>
        <Text style={paint(homeType.meta)}>{text('students graded')}</Text>
        {stats.highest !== null && (
          <Text style={paint([homeType.meta, styles.figures])}>
            {format('High {0} · Low {1}', [stats.highest, stats.lowest ?? '—'])}
          </Text>
        )}
      </View>
    </View>
  );
}

type StatTileProps = { label: string; count: number; tone: keyof typeof tones };

function StatTile({ label, count, tone }: StatTileProps) {
  const { paint, text } = usePresentation();
  const { text: ink, bg } = tones[tone];
  const flexBasis = TILE_WIDTH * useFontScale();
  return (
    <Figure
      label={`${text(label)}: ${count}`}
      style={[paint([styles.tile, { backgroundColor: bg }]), { flexBasis }]}
    >
      <Text style={paint([homeType.stat, { color: ink }])}>{count}</Text>
      <Text numberOfLines={2} style={paint([styles.tileLabel, { color: ink }])}>
        {text(label)}
      </Text>
    </Figure>
  );
}

function ScoresRecorded({ book: { scoredEntries, scoreTarget } }: { book: GradeBook }) {
  const { paint, text, format } = usePresentation();
  return (
    <View style={styles.scores}>
      <View style={styles.line}>
        <Text style={paint([homeType.label, styles.grow])}>{text('Scores Recorded')}</Text>
        <Text style={paint([homeType.bodyStrong, styles.figures, styles.strong])}>
          {scoreTarget === 0
            ? text('No scores yet')
            : format('{0} of {1}', [scoredEntries, scoreTarget])}
        </Text>
      </View>
      <ProgressBar
        percent={scoreTarget === 0 ? 0 : (scoredEntries / scoreTarget) * 100}
        accessibilityLabel={format('{0} of {1} scores recorded', [scoredEntries, scoreTarget])}
      />
    </View>
  );
}

/** What each component weighs; those that don't count are left out. */
function Weights({ book: { weights }, system }: { book: GradeBook; system: GradingSystem }) {
  const { paint, text } = usePresentation();
  const components = GRADE_COMPONENTS.filter((component) => weights[component] !== 0);
  return (
    <View style={styles.weights}>
      {components.map((component) => {
        const weight = weights[component];
        return (
          <View key={component} style={paint(styles.weight)}>
            <Icon name={COMPONENT_ICONS[component]} size="sm" color={color.textSecondary} />
            <Text style={paint([styles.weightName, styles.shrink])}>
              {text(componentLabel(system, component))}
            </Text>
            <Text style={paint([styles.weightName, styles.strong, styles.figures])}>
              {weight === null ? '—' : `${weight}%`}
            </Text>
          </View>
        );
      })}
    </View>
  );
}

/** Three stand in a row on a small phone; large type needs a second one. */
const TILE_WIDTH = 84;

const styles = StyleSheet.create({
  summary: { gap: space[4] },
  top: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    gap: space[3],
  },
  graded: { flexShrink: 1, gap: space[0.5] },
  figures: { fontVariant: ['tabular-nums'] },
  strong: { color: color.textPrimary },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
  tile: { flexGrow: 1, gap: space[0.5], padding: space[2.5], borderRadius: radius.lg },
  tileLabel: typeface('sansSemibold', 'xs', 'snug'),
  scores: { gap: space[2] },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: space[3] },
  grow: { flex: 1 },
  shrink: { flexShrink: 1 },
  weights: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
  weight: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    gap: space[1.5],
    paddingHorizontal: space[2.5],
    paddingVertical: space[1.5],
    borderRadius: radius.md,
    backgroundColor: color.surfacePage,
  },
  weightName: { ...typeface('sansSemibold', 'xs', 'normal'), color: color.textSecondary },
});
