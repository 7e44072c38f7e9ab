import { StyleSheet, Text, View } from 'react-native';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { unbroken } from '@/presentation/unbroken';
import { usePresentation } from '@/presentation/usePresentation';
import type { GradeBookLearner } from '@/records/gradebook/gradeBook';
import { bandLabel, GRADE_BANDS, gradeBand } from '@/screenkit/academics/gradeBands';
import { ShareBar } from '@/screenkit/progress/ShareBar';

type GradeDistributionProps = { learners: readonly GradeBookLearner[]; system: GradingSystem };

/** How many learners have a grade in each band. */
export function GradeDistribution({ learners, system }: GradeDistributionProps) {
  const { paint, text } = usePresentation();
  const bands = learners.flatMap(({ quarterlyGrade }) =>
    quarterlyGrade === null ? [] : [gradeBand(quarterlyGrade)],
  );
  const shares = GRADE_BANDS.map((band) => ({
    band,
    count: bands.filter(({ key }) => key === band.key).length,
  }));

  return (
    <View style={styles.block}>
      <Text style={paint(homeType.label)}>{text('Grade Distribution')}</Text>
      <ShareBar
        label={shares
          .filter(({ count }) => count > 0)
          .map(({ band, count }) => `${text(bandLabel(band, system))} ${count}`)
          .join(', ')}
        shares={shares.map(({ band, count }) => ({ key: band.key, count, fill: band.fill }))}
      />
      <View style={styles.legend}>
        {shares.map(({ band, count }) => (
          <View key={band.key} style={styles.entry}>
            <View style={paint([styles.dot, { backgroundColor: band.fill }])} />
            <Text style={paint([homeType.meta, styles.name])}>
              {system === 'quarters' && `${text(band.descriptor)} · `}
              {unbroken(text(band.range))}
            </Text>
            <Text style={paint([homeType.bodyStrong, styles.count])}>{count}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: space[2.5] },
  legend: { gap: space[1] },
  entry: { flexDirection: 'row', alignItems: 'center', gap: space[2] },
  dot: { width: space[2], height: space[2], borderRadius: radius.pill },
  name: { flex: 1 },
  count: { fontVariant: ['tabular-nums'], color: color.textPrimary },
});
