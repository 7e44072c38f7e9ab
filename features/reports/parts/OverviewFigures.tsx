import { StyleSheet, Text, View } from 'react-native';
import { shownAverage, shownRate } from '@/domain/school/shownRate';
import { localizedCount } from '@/localisation/locale';
import { hairlineAbove } from '@/presentation/cardParts';
import { Icon, type IconName } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { AcademicPanel } from '@/screenkit/cards/academicParts';
import { averageNote } from './averageNote';
import { FigurePair } from './FigurePair';
import { ReportFigure } from './ReportFigure';
import type { ReportScope } from './reportScope';

type OverviewFiguresProps = {
  scope: ReportScope;
  /** Already translated. */
  period: string;
};

/** Attendance and grades at a glance. */
export function OverviewFigures({ scope, period }: OverviewFiguresProps) {
  const presentation = usePresentation();
  const { paint, format } = presentation;
  const { recordedDays, graded, enrollmentCount, classCount, studentCount } = scope;
  return (
    <AcademicPanel>
      <FigurePair
        first={
          <ReportFigure
            label="Attendance"
            value={shownRate(scope.attendanceRate)}
            detail={format(recordedDays === 1 ? '1 day recorded' : '{0} days recorded', [
              recordedDays,
            ])}
          />
        }
        second={
          <ReportFigure
            label="Grade Average"
            value={shownAverage(scope.gradeAverage)}
            detail={period}
          />
        }
      />
      <Text style={paint(homeType.body)}>{averageNote(scope, presentation)}</Text>
      <View style={paint(styles.counts)}>
        <InlineCount icon="classes" count={classCount} one="Class" many="Classes" />
        <InlineCount icon="roster" count={studentCount} one="Student" many="Students" />
        <IconLine
          icon="grades"
          line={format('{0} of {1} class grades available', [
            localizedCount(graded),
            localizedCount(enrollmentCount),
          ])}
        />
      </View>
    </AcademicPanel>
  );
}

type InlineCountProps = { icon: IconName; count: number; one: string; many: string };

function InlineCount({ icon, count, one, many }: InlineCountProps) {
  const { format } = usePresentation();
  const line = format(`{0} ${count === 1 ? one : many}`, [localizedCount(count)]);
  return <IconLine icon={icon} line={line} />;
}

function IconLine({ icon, line }: { icon: IconName; line: string }) {
  const { paint } = usePresentation();
  return (
    <View style={styles.count}>
      <Icon name={icon} size="sm" color={color.textSecondary} />
      <Text style={paint([homeType.meta, styles.line])}>{line}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  counts: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: space[4],
    rowGap: space[2],
    paddingTop: space[4],
    ...hairlineAbove,
  },
  count: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: space[1.5] },
  line: { flexShrink: 1, fontVariant: ['tabular-nums'] },
});
