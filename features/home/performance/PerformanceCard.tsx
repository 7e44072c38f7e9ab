import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { periodLabel } from '@/domain/grading/gradingPeriods';
import { shownAverage, shownWholeRate } from '@/domain/school/shownRate';
import { useFontScale } from '@/platform/fontScale';
import { cardShadow } from '@/presentation/cardParts';
import { Figure } from '@/presentation/Figure';
import { Heading } from '@/presentation/Heading';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { ChoiceSheet } from '@/presentation/sheet/ChoiceSheet';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useSkeletonLoading } from '@/screenkit/skeletons/skeletonContext';
import { HomeSkeletonSlot } from '../parts/HomeSkeleton';
import { HOME_ART } from './homeArt';
import {
  parsePerformancePeriod,
  performancePeriodOptions,
  periodValue,
} from './performancePeriods';

type PerformanceFigures = {
  /** The mean of the class averages, or none. */
  average: number | null;
  /** How many grades it rests on. */
  graded: number;
  /** The percentage of marks that are present or late; null without a mark. */
  attendanceRate: number | null;
};

type PerformanceCardProps = {
  /** The figures; none when they can't be read. */
  figures: PerformanceFigures | null;
  quarter: number;
  gradingSystem: GradingSystem;
  availableGradingSystems: readonly GradingSystem[];
  onPeriod: (gradingSystem: GradingSystem, period: number) => void;
};

const NO_FIGURES: PerformanceFigures = { average: null, graded: 0, attendanceRate: null };
const UNREADABLE = 'Could not read these reports';

const OPTIONS = performancePeriodOptions().map((option) => ({
  ...option,
  icon: 'quarter' as const,
}));

const NO_CLASSES_OF = {
  quarters: 'No classes using quarterly grading in this workspace yet.',
  terms: 'No classes using three-term grading in this workspace yet.',
};

/** Room for the title's longest word, which phones would break: without it the period goes below. */
const TITLE_WIDTH = 112;

/** How the teacher's classes are doing in one grading period. */
export function PerformanceCard({
  figures,
  quarter,
  gradingSystem,
  availableGradingSystems,
  onPeriod,
}: PerformanceCardProps) {
  const { paint, text, format, noun } = usePresentation();
  const isLoading = useSkeletonLoading();
  const flexBasis = TITLE_WIDTH * useFontScale();
  const [isChoosing, setChoosing] = useState(false);
  const { average, graded, attendanceRate } = figures ?? NO_FIGURES;
  const period = text(periodLabel(gradingSystem, quarter));

  function explanation() {
    // Unseen, but as long as what mostly follows: else all below would jump.
    if (isLoading) return format('From {0} computed {1}', [100, noun(100, 'grade')]);
    if (!figures) return text(UNREADABLE);
    if (!availableGradingSystems.includes(gradingSystem)) return text(NO_CLASSES_OF[gradingSystem]);
    return average === null
      ? format('No computed grades for {0} yet', [period])
      : format('From {0} computed {1}', [graded, noun(graded, 'grade')]);
  }

  function spoken() {
    if (!figures) return `${text('Class Average')}: ${text(UNREADABLE)}`;
    if (average === null) return format('Class average for {0}: no computed grades yet', [period]);
    const values = [period, shownAverage(average), graded];
    return format('Class average for {0}: {1}, from {2} computed grades', values);
  }

  return (
    <View style={paint([styles.card, cardShadow])}>
      <View style={styles.heading}>
        <Heading style={[paint([homeType.cardTitle, styles.title]), { flexBasis }]}>
          {text('Class Performance')}
        </Heading>
        <PressSurface
          role="button"
          aria-label={format('{0}. Change grading period', [period])}
          aria-expanded={isChoosing}
          onPress={() => setChoosing(true)}
          radius={radius.pill}
          faceStyle={styles.pill}
        >
          <Text style={paint(homeType.picker)}>{period}</Text>
          <Icon name="select" size="sm" color={color.textSecondary} />
        </PressSurface>
      </View>
      <View style={styles.body}>
        <Figure label={spoken()} style={styles.average}>
          <HomeSkeletonSlot inline minWidth={80}>
            <Text style={paint([homeType.figure, average === null && styles.none])}>
              {shownAverage(average)}
            </Text>
          </HomeSkeletonSlot>
          <Text style={paint([homeType.bodyStrong, styles.caption])}>{text('Class Average')}</Text>
          <HomeSkeletonSlot>
            <Text style={paint(homeType.body)}>{explanation()}</Text>
          </HomeSkeletonSlot>
          <HomeSkeletonSlot radius={radius.pill}>
            <View style={paint(styles.groove)}>
              {average !== null && (
                <View
                  style={[paint(styles.fill), { width: `${Math.min(Math.max(average, 0), 100)}%` }]}
                />
              )}
            </View>
          </HomeSkeletonSlot>
        </Figure>
        <View aria-hidden style={styles.art}>
          <Image
            source={HOME_ART.performance.source}
            contentFit="contain"
            transition={0}
            accessibilityLabel=""
            style={{ width: '100%', aspectRatio: HOME_ART.performance.aspectRatio }}
          />
        </View>
      </View>
      <View style={paint(styles.attendance)}>
        <View style={styles.attendanceTexts}>
          <Text style={paint([homeType.bodyStrong, styles.caption])}>{text('Attendance')}</Text>
          <Text style={paint(homeType.body)}>{text('School year so far')}</Text>
        </View>
        <HomeSkeletonSlot inline minWidth={48}>
          <Text style={paint(homeType.stat)}>{shownWholeRate(attendanceRate)}</Text>
        </HomeSkeletonSlot>
      </View>
      <ChoiceSheet
        visible={isChoosing}
        onDismiss={() => setChoosing(false)}
        title="Grading Period"
        options={OPTIONS}
        selected={periodValue({ gradingSystem, period: quarter })}
        onSelect={(value) => {
          const chosen = parsePerformancePeriod(value);
          if (chosen) onPeriod(chosen.gradingSystem, chosen.period);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: space[3],
    padding: space[4],
    borderRadius: radius['2xl'],
    backgroundColor: color.surfaceCard,
  },
  heading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: space[3],
  },
  title: { flexGrow: 1, maxWidth: '100%' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[1.5],
    minHeight: layout.touchTarget,
    paddingHorizontal: space[3],
    backgroundColor: color.surfacePage,
  },
  body: { flexDirection: 'row', alignItems: 'center', gap: space[4] },
  average: { flex: 1, gap: space[1] },
  none: { color: color.textSecondary },
  caption: { color: color.textPrimary },
  groove: {
    overflow: 'hidden',
    height: 12,
    marginTop: space[1],
    borderRadius: radius.pill,
    backgroundColor: color.surfaceSunken,
  },
  fill: { height: '100%', borderRadius: radius.pill, backgroundColor: color.primary },
  art: { width: '34%', pointerEvents: 'none' },
  attendance: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: space[3],
    paddingHorizontal: space[4],
    paddingVertical: space[3],
    borderRadius: radius.lg,
    backgroundColor: color.surfacePage,
  },
  // In the largest type the rate goes below: beside it, words would break.
  attendanceTexts: { flexGrow: 1, flexBasis: '60%', maxWidth: '100%' },
});
