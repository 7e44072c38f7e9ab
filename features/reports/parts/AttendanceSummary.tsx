import { StyleSheet, Text, View } from 'react-native';
import type { AttendanceBreakdown } from '@/domain/school/attendanceBreakdown';
import { attendanceStatuses, STATUS_LABEL } from '@/domain/school/attendanceStatuses';
import { shownRate } from '@/domain/school/shownRate';
import { localizedCount } from '@/localisation/locale';
import { useFontScale } from '@/platform/fontScale';
import { homeType } from '@/presentation/textStyles';
import { attendance, color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { AcademicPanel } from '@/screenkit/cards/academicParts';
import { ShareBar } from '@/screenkit/progress/ShareBar';
import { ReportFigure } from './ReportFigure';
import { ReportHeading } from './ReportHeading';
import { recordedSpan } from './reportDates';
import type { ReportScope } from './reportScope';

/** The recorded marks of the classes, up to today. */
export function AttendanceSummary({ scope }: { scope: ReportScope }) {
  const presentation = usePresentation();
  const { paint, text, format } = presentation;
  const { marksRecorded, recordedDays, attendanceBreakdown } = scope;
  const minWidth = ENTRY_WIDTH * useFontScale();
  return (
    <AcademicPanel>
      <ReportHeading
        title="Recorded Attendance"
        detail={recordedSpan(scope, presentation) ?? 'No recorded dates yet'}
      />
      <View style={styles.top}>
        <ReportFigure label="Present + Late" value={shownRate(scope.attendanceRate)} />
        <View style={styles.counts}>
          <Text style={paint([homeType.meta, styles.figures])}>
            {format('Recorded marks: {0}', [marksRecorded])}
          </Text>
          <Text style={paint([homeType.meta, styles.figures])}>
            {format('Class days recorded: {0}', [recordedDays])}
          </Text>
        </View>
      </View>
      {marksRecorded > 0 ? (
        <StatusBar counts={attendanceBreakdown} />
      ) : (
        <Text style={paint(homeType.body)}>{text('No attendance recorded yet')}</Text>
      )}
      <View style={styles.legend}>
        {attendanceStatuses.map((status) => (
          <View key={status} style={[styles.entry, { minWidth }]}>
            <View style={paint([styles.dot, { backgroundColor: attendance[status].fill }])} />
            <Text style={paint([homeType.meta, styles.name])}>{text(STATUS_LABEL[status])}</Text>
            <Text style={paint([homeType.bodyStrong, styles.figures, styles.strong])}>
              {localizedCount(attendanceBreakdown[status])}
            </Text>
          </View>
        ))}
      </View>
      <Text style={paint(homeType.body)}>
        {text(
          'This rate uses recorded marks only. Unmarked sessions are excluded; an excused absence is not counted as attended.',
        )}
      </Text>
    </AcademicPanel>
  );
}

function StatusBar({ counts }: { counts: AttendanceBreakdown }) {
  const { format } = usePresentation();
  return (
    <ShareBar
      label={format(
        '{0} present, {1} late, {2} absent, {3} excused',
        attendanceStatuses.map((status) => counts[status]),
      )}
      shares={attendanceStatuses.map((status) => ({
        key: status,
        count: counts[status],
        fill: attendance[status].fill,
      }))}
    />
  );
}

/** Two stand in a row on a small phone; in large type each gets its own. */
const ENTRY_WIDTH = 100;

const styles = StyleSheet.create({
  top: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: space[4] },
  counts: { flexGrow: 1, maxWidth: '100%', gap: space[1] },
  figures: { fontVariant: ['tabular-nums'] },
  strong: { color: color.textPrimary },
  legend: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space[6], rowGap: space[2] },
  entry: {
    flexGrow: 1,
    flexBasis: '40%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[2],
  },
  dot: { width: space[2], height: space[2], borderRadius: radius.pill },
  name: { flex: 1 },
});
