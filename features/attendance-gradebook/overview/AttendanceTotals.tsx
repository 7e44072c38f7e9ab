import { StyleSheet, Text, View } from 'react-native';
import { addBreakdowns, attendanceRate } from '@/domain/school/attendanceBreakdown';
import { attendanceStatuses, STATUS_LABEL } from '@/domain/school/attendanceStatuses';
import { shownRate } from '@/domain/school/shownRate';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { statusText } from '@/screenkit/academics/statusStyles';
import { AcademicMetric, AcademicPanel } from '@/screenkit/cards/academicParts';
import type { AttendanceDayCounts } from '../register/useAttendanceHistory';

/** How the class attended over the given days. */
export function AttendanceTotals({ days }: { days: readonly AttendanceDayCounts[] }) {
  const { paint, text, format, noun } = usePresentation();
  const totals = addBreakdowns(days.map(({ counts }) => counts));
  const attended = totals.present + totals.late;
  const marks = attended + totals.absent + totals.excused;
  return (
    <AcademicPanel>
      <View style={styles.figures}>
        <AcademicMetric
          value={shownRate(attendanceRate(attended, marks))}
          label="Attendance rate"
          detail="Present + late"
        />
        <AcademicMetric
          value={String(days.length)}
          label="Recorded days"
          detail={format(noun(marks, '{0} saved mark'), [marks])}
        />
      </View>
      {marks > 0 && (
        <View style={styles.totals}>
          {attendanceStatuses.map((status) => (
            <View key={status} style={styles.total}>
              <Text style={paint([homeType.stat, statusText[status]])}>{totals[status]}</Text>
              <Text style={paint(homeType.meta)}>{text(STATUS_LABEL[status])}</Text>
            </View>
          ))}
        </View>
      )}
      <Text style={paint(homeType.body)}>
        {text(
          'For the current class roster, based on recorded marks only. An unrecorded session is not an absence. Excused marks remain separate from attended marks.',
        )}
      </Text>
    </AcademicPanel>
  );
}

const styles = StyleSheet.create({
  figures: { flexDirection: 'row', gap: space[4] },
  totals: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space[4], rowGap: space[3] },
  total: { flexGrow: 1, flexBasis: '40%' },
});
