import { StyleSheet, Text, View } from 'react-native';
import { assessmentLabel } from '@/domain/grading/assessmentLabel';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { componentLabel, periodLabel } from '@/domain/grading/gradingPeriods';
import { shownAverage } from '@/domain/school/shownRate';
import { useFontScale } from '@/platform/fontScale';
import { SearchField } from '@/presentation/fields/SearchField';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { AcademicHeading, AcademicMetric, AcademicPanel } from '@/screenkit/cards/academicParts';
import { FilterChips } from '@/screenkit/filters/FilterChips';
import { Callout } from '@/screenkit/notices/Callout';
import { ScreenLargeTitle } from '@/screenkit/page/ScreenLargeTitle';
import { ProgressBar } from '@/screenkit/progress/ProgressBar';
import type { ItemSheet, SheetItem } from './readItemSheet';
import { type ScoreFilter, sumUpSheet } from './sheetScores';
import { useSheetTexts } from './useSheetTexts';

type ScoreEntryHeaderProps = {
  sheet: ItemSheet;
  system: GradingSystem;
  studentIds: readonly string[];
  /** How many scores the last save refused. */
  refusedCount: number | null;
  search: string;
  onSearch: (text: string) => void;
  filter: ScoreFilter;
  onFilter: (filter: ScoreFilter) => void;
};

/** What stands above the class list of a score sheet. */
export function ScoreEntryHeader({
  sheet,
  system,
  studentIds,
  refusedCount,
  search,
  onSearch,
  filter,
  onFilter,
}: ScoreEntryHeaderProps) {
  const { text, format } = usePresentation();
  const { item } = sheet;
  return (
    <View style={styles.header}>
      <ScreenLargeTitle />
      <AcademicHeading
        title={item.name}
        nativeTitle
        detail={format('{0} · Out of {1} points', [placeOf(item, system, text), item.maxScore])}
      />
      <SheetFigures sheet={sheet} studentIds={studentIds} />
      {refusedCount !== null && (
        <Callout tone="danger">
          {`${refusedCount} ${refusedCount === 1 ? 'score needs' : 'scores need'} attention. Enter a value from 0 to ${item.maxScore}.`}
        </Callout>
      )}
      <SearchField
        shape="pill"
        label="Search students"
        placeholder={text('Student name or LRN')}
        value={search}
        onChangeText={onSearch}
      />
      <ScoreFilters sheet={sheet} studentIds={studentIds} value={filter} onChange={onFilter} />
      <AcademicHeading
        title="Class List"
        detail="Enter a raw score. Use Next to move to the next student."
      />
    </View>
  );
}

function placeOf(item: SheetItem, system: GradingSystem, text: (english: string) => string) {
  const part = system === 'terms' ? assessmentLabel(item) : null;
  return [periodLabel(system, item.quarter), componentLabel(system, item.component), part]
    .filter((label) => label !== null)
    .map((label) => text(label))
    .join(' · ');
}

type SheetPartProps = { sheet: ItemSheet; studentIds: readonly string[] };

const useSummary = ({ sheet, studentIds }: SheetPartProps) =>
  sumUpSheet(studentIds, useSheetTexts(sheet), sheet.item.maxScore);

const shownScore = (score: number | null) =>
  score !== null && Number.isInteger(score) ? String(score) : shownAverage(score);

function SheetFigures(props: SheetPartProps) {
  const { paint, text, format } = usePresentation();
  const { entered, total, average, highest, lowest } = useSummary(props);
  const fontScale = useFontScale();
  return (
    <AcademicPanel>
      <View style={styles.count}>
        <Text style={paint(homeType.figure)}>{`${entered} / ${total}`}</Text>
        <Text style={paint([homeType.body, styles.caption])}>{text('scores entered')}</Text>
      </View>
      <ProgressBar
        percent={total === 0 ? 0 : (entered / total) * 100}
        accessibilityLabel={format('{0} of {1} scores entered', [entered, total])}
      />
      <View style={styles.metrics}>
        {[
          { label: 'Average score', score: average },
          { label: 'Highest', score: highest },
          { label: 'Lowest', score: lowest },
        ].map(({ label, score }) => (
          <View key={label} style={[styles.metric, { flexBasis: METRIC_WIDTH * fontScale }]}>
            <AcademicMetric value={shownScore(score)} label={label} />
          </View>
        ))}
      </View>
    </AcademicPanel>
  );
}

type ScoreFiltersProps = SheetPartProps & {
  value: ScoreFilter;
  onChange: (filter: ScoreFilter) => void;
};

function ScoreFilters({ value, onChange, ...part }: ScoreFiltersProps) {
  const { entered, total, invalidIds } = useSummary(part);
  return (
    <FilterChips<ScoreFilter>
      scroll
      label="Filter scores"
      chips={[
        { key: 'all', label: 'All' },
        { key: 'unscored', label: 'Unscored', count: total - entered },
        { key: 'invalid', label: 'Needs Review', count: invalidIds.length },
      ]}
      value={value}
      onChange={onChange}
    />
  );
}

/** Three stand side by side on a small phone, two with large type. */
const METRIC_WIDTH = 82;

const styles = StyleSheet.create({
  header: { gap: space[4], paddingBottom: space[3] },
  count: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: space[2] },
  caption: { flexShrink: 1 },
  metrics: { flexDirection: 'row', flexWrap: 'wrap', gap: space[3] },
  metric: { flexGrow: 1 },
});
