import { StyleSheet, Text, View } from 'react-native';
import type { GradingSystem, TermProfile } from '@/domain/grading/gradingConfig';
import { periodLabel } from '@/domain/grading/gradingPeriods';
import { neededWork } from '@/domain/grading/neededWork';
import { isPassing } from '@/domain/grading/passingGrade';
import { shownInitialGrade, shownRate } from '@/domain/school/shownRate';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { color, tones } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { ComponentBreakdown } from '@/screenkit/academics/ComponentBreakdown';
import { GradingPeriodSelector } from '@/screenkit/academics/GradingPeriodSelector';
import { Card } from '@/screenkit/cards/Card';
import { Tag } from '@/screenkit/cards/Tag';
import { ProgressBar } from '@/screenkit/progress/ProgressBar';
import { RecordHeading } from './RecordHeading';
import type { StudentPeriodGrades } from './studentDetail';

type GradesPanelProps = {
  system: GradingSystem;
  profile: TermProfile | null;
  period: number;
  grades: StudentPeriodGrades | null;
  onPeriodChange: (period: number) => void;
  /** False leaves out what stands below the first screenful. */
  isWhole: boolean;
};

/** Stands above the learner's assessments of a period, and chooses the period. */
export function GradesPanel({
  system,
  profile,
  period,
  grades,
  onPeriodChange,
  isWhole,
}: GradesPanelProps) {
  const { text, format } = usePresentation();
  const count = grades?.items.length ?? 0;
  return (
    <>
      <GradingPeriodSelector system={system} value={period} onChange={onPeriodChange} />
      {grades && count > 0 && <PeriodResult system={system} profile={profile} grades={grades} />}
      {grades && count > 0 && isWhole && (
        <>
          <ComponentBreakdown
            system={system}
            caption="weight"
            shares={grades.components.map(({ weight, itemCount, scoredItems, ...part }) => ({
              ...part,
              spokenScore: shownRate(part.percentageScore),
              progress: format('{0} of {1} scored', [scoredItems, itemCount]),
              figure: weight === null ? '—' : `${weight}%`,
            }))}
          />
          <RecordHeading
            title="Assessments"
            detail={`${count} ${text(count === 1 ? 'item' : 'items')}`}
          />
        </>
      )}
    </>
  );
}

function gradeState(grade: number | null) {
  if (grade === null) return { label: 'In progress', tone: tones.warning };
  return isPassing(grade)
    ? { label: 'Passing', tone: tones.success }
    : { label: 'Below passing', tone: tones.danger };
}

type PeriodResultProps = {
  system: GradingSystem;
  profile: TermProfile | null;
  grades: StudentPeriodGrades;
};

function PeriodResult({ system, profile, grades }: PeriodResultProps) {
  const { paint, text, format } = usePresentation();
  const { quarter, quarterlyGrade: grade, initialGrade, components, missing } = grades;
  const state = gradeState(grade);
  const scored = components.reduce((sum, { scoredItems }) => sum + scoredItems, 0);
  const total = components.reduce((sum, { itemCount }) => sum + itemCount, 0);
  const progress = format('{0} of {1} assessments scored', [scored, total]);
  const scoredItems = grades.items.filter(({ score }) => score !== null);
  const needed = missing
    .flatMap((component) => neededWork(component, system, profile, scoredItems))
    .map((words) => words.map(text).join(' · '));
  return (
    <Card style={styles.card}>
      <View style={[styles.line, styles.head]}>
        <Heading style={paint([homeType.cardTitle, styles.period])}>
          {format('{0} Result', [text(periodLabel(system, quarter))])}
        </Heading>
        <Tag {...state} />
      </View>
      <View style={styles.line}>
        <Text style={paint([homeType.figure, state.tone === tones.danger && styles.failing])}>
          {grade ?? '—'}
        </Text>
        {grade !== null && initialGrade !== null && (
          <Text style={paint([homeType.body, styles.grow])}>
            {format('From an initial grade of {0}', [shownInitialGrade(initialGrade)])}
          </Text>
        )}
      </View>
      <View style={styles.progress}>
        <ProgressBar
          percent={total === 0 ? 0 : (scored / total) * 100}
          accessibilityLabel={progress}
        />
        <Text style={paint(homeType.meta)}>{progress}</Text>
      </View>
      {grade === null && needed.length > 0 && (
        <Text style={paint(homeType.body)}>
          {format('Still needed: {0}.', [needed.join(', ')])}
        </Text>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: space[3] },
  line: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  head: { flexWrap: 'wrap', rowGap: space[1] },
  period: { flexGrow: 1, maxWidth: '100%' },
  grow: { flexGrow: 1, flexShrink: 1 },
  failing: { color: color.dangerText },
  progress: { gap: space[1.5] },
});
