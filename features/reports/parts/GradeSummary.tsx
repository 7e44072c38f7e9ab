import { StyleSheet, Text, View } from 'react-native';
import { PASSING_GRADE } from '@/domain/grading/passingGrade';
import { shownAverage } from '@/domain/school/shownRate';
import { localizedCount } from '@/localisation/locale';
import { useFontScale } from '@/platform/fontScale';
import { hairlineAbove } from '@/presentation/cardParts';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { AcademicPanel } from '@/screenkit/cards/academicParts';
import { ProgressBar } from '@/screenkit/progress/ProgressBar';
import { FigurePair } from './FigurePair';
import { ReportFigure } from './ReportFigure';
import { ReportHeading } from './ReportHeading';
import type { ReportScope } from './reportScope';

const BANDS = [
  { key: 'high', label: '90–100', fill: color.primary },
  { key: 'strong', label: '85–89', fill: color.successText },
  { key: 'passing', label: `${PASSING_GRADE}–84`, fill: color.infoText },
  { key: 'below', label: 'Below {0}', fill: color.dangerText },
] as const;

type GradeSummaryProps = {
  scope: ReportScope;
  /** An English text, translated when it is drawn. */
  period: string;
};

/** The grades of the period, and how many there are already. */
export function GradeSummary({ scope, period }: GradeSummaryProps) {
  const { paint, text, format } = usePresentation();
  const { graded, enrollmentCount, gradeDistribution } = scope;
  return (
    <AcademicPanel>
      <ReportHeading title="Grade Results" detail={period} />
      <FigurePair
        first={
          <ReportFigure
            label="Average"
            value={shownAverage(scope.gradeAverage)}
            detail={
              scope.classCount === 1
                ? text('Of available grades')
                : format('From {0} of {1} classes', [scope.averagedClasses, scope.classCount])
            }
          />
        }
        second={
          <ReportFigure
            label="Available Grades"
            value={`${graded}/${enrollmentCount}`}
            detail={text('Students in each class')}
          />
        }
      />
      {enrollmentCount > 0 && (
        <ProgressBar
          percent={(graded * 100) / enrollmentCount}
          accessibilityLabel={format('{0} of {1} grade results available', [
            graded,
            enrollmentCount,
          ])}
        />
      )}
      <View style={paint(styles.bands)}>
        {BANDS.map(({ key, label, fill }) => (
          <Band
            key={key}
            label={format(label, [PASSING_GRADE])}
            fill={fill}
            count={gradeDistribution[key]}
            of={graded}
          />
        ))}
      </View>
      <Text style={paint(homeType.body)}>
        {text(
          'One result per student in each class. Missing scores stay unscored; incomplete grades are excluded from the average.',
        )}
      </Text>
    </AcademicPanel>
  );
}

/** The label arrives translated. */
type BandProps = { label: string; fill: string; count: number; of: number };

function Band({ label, fill, count, of }: BandProps) {
  const { paint, format } = usePresentation();
  const fontScale = useFontScale();
  return (
    <View style={styles.band}>
      <Text style={[paint(homeType.meta), { width: LABEL_WIDTH * fontScale }]}>{label}</Text>
      <View style={styles.bar}>
        <ProgressBar
          percent={of === 0 ? 0 : (count * 100) / of}
          fillColor={fill}
          accessibilityLabel={format('{0}: {1} results', [label, count])}
        />
      </View>
      <Text style={[paint([homeType.bodyStrong, styles.count]), { minWidth: 24 * fontScale }]}>
        {localizedCount(count)}
      </Text>
    </View>
  );
}

const LABEL_WIDTH = 64;

const styles = StyleSheet.create({
  bands: {
    gap: space[2],
    paddingTop: space[4],
    ...hairlineAbove,
  },
  band: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  bar: { flex: 1 },
  count: { textAlign: 'right', fontVariant: ['tabular-nums'], color: color.textPrimary },
});
