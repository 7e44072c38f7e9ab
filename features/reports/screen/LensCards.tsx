/*
 * Draws the part of the report page that depends on the chosen view. The view comes from the
 * ChosenLens context and the figures from the scope, so a change of tab swaps the summary without
 * new props. On a whole page the overview also lists open work, and a heading follows for the
 * classes below.
 */
import { useRouter } from 'expo-router';
import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { AttendanceSummary } from '../parts/AttendanceSummary';
import { GradeSummary } from '../parts/GradeSummary';
import { OverviewFigures } from '../parts/OverviewFigures';
import { ReportHeading } from '../parts/ReportHeading';
import { ReportLink } from '../parts/ReportLink';
import type { ReportLens, ReportScope } from '../parts/reportScope';
import { ChosenLens } from './LensTabs';

/**
 * The details describe the order that classOrder.ts gives the classes in each view, so the two
 * must change together.
 */
const CLASS_HEADINGS: Record<ReportLens, { title: string; detail: string }> = {
  overview: { title: 'Class Reports', detail: 'Open a class to review its records.' },
  attendance: {
    title: 'Attendance by Class',
    detail: 'Lowest recorded rates first. Unrecorded classes appear last.',
  },
  grades: {
    title: 'Grades by Class',
    detail: 'Classes with unavailable results appear first.',
  },
};

type LensCardsProps = {
  scope: ReportScope;
  /** Already translated. */
  period: string;
  /** False draws the figures alone. */
  isWhole: boolean;
};

/** The figures of the chosen view, and the heading of the classes below. */
export function LensCards({ scope, period, isWhole }: LensCardsProps) {
  const { lens } = use(ChosenLens);
  return (
    <View style={styles.cards}>
      {lens === 'overview' && <OverviewFigures scope={scope} period={period} />}
      {lens === 'attendance' && <AttendanceSummary scope={scope} />}
      {lens === 'grades' && <GradeSummary scope={scope} period={period} />}
      {isWhole && lens === 'overview' && <OpenWork scope={scope} />}
      {isWhole && <ReportHeading {...CLASS_HEADINGS[lens]} />}
    </View>
  );
}

/** What the figures leave to do. */
function OpenWork({ scope }: { scope: ReportScope }) {
  // Setting the view from here also takes this list away, since it is drawn in the overview alone.
  const { setLens } = use(ChosenLens);
  const { format } = usePresentation();
  const router = useRouter();
  // Both counts are of pairs of a learner and a class, so a learner in two classes can be missing
  // twice: 30 pairs with 28 graded leave 2. studentCount would not fit here, as it counts a
  // learner once over all classes.
  const missingGrades = scope.enrollmentCount - scope.graded;
  return (
    <>
      {scope.openFlags > 0 && (
        <ReportLink
          tone="warning"
          icon="flagged"
          title={format('Review open flags ({0})', [scope.openFlags])}
          detail="Open At-Risk Monitoring to review saved attendance and grade alerts."
          onPress={() => router.push('/reports/at-risk')}
        />
      )}
      {missingGrades > 0 && (
        <ReportLink
          icon="grades"
          title={format('Grades not available yet ({0})', [missingGrades])}
          detail="Students in each class without a complete grade. Missing grades are not counted as zero."
          onPress={() => setLens('grades')}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ cards: { gap: space[4] } });
