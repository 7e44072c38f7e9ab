import { StyleSheet, Text, View } from 'react-native';
import { attendanceStatuses, STATUS_LABEL } from '@/domain/school/attendanceStatuses';
import { Figure } from '@/presentation/Figure';
import { Heading } from '@/presentation/Heading';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { attendance, color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { AttendanceRing } from './AttendanceRing';
import type { StudentAttendanceSummary } from './studentDetail';

/** How a learner has attended a class over all recorded days. */
export function StudentAttendanceInsight({ total, rate, ...counts }: StudentAttendanceSummary) {
  const { paint, text } = usePresentation();
  const isStacked = useIsLargeType();
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Heading style={paint(homeType.cardTitle)}>{text('Attendance')}</Heading>
        <Text style={paint(homeType.meta)}>
          {[total, text('recorded'), text(total === 1 ? 'day' : 'days')].join(' ')}
        </Text>
      </View>
      {total === 0 ? (
        <View style={styles.entry}>
          <Icon name="attendance" color={color.textBrand} />
          <Text style={paint([homeType.body, styles.grow])}>
            {text('No attendance has been recorded for this student in the selected class.')}
          </Text>
        </View>
      ) : (
        <>
          <View style={isStacked ? styles.column : styles.row}>
            <AttendanceRing counts={counts} rate={rate} />
            <View style={isStacked ? styles.wide : styles.grow}>
              {attendanceStatuses.map((status) => (
                <Figure
                  key={status}
                  label={`${text(STATUS_LABEL[status])}: ${counts[status]}`}
                  style={[styles.entry, styles.status]}
                >
                  <Icon name={status} size="sm" color={attendance[status].text} />
                  <Text style={paint([homeType.body, styles.grow])}>
                    {text(STATUS_LABEL[status])}
                  </Text>
                  <Text style={paint([homeType.rowTitle, styles.figure])}>{counts[status]}</Text>
                </Figure>
              ))}
            </View>
          </View>
          <Text style={paint(homeType.quoteNote)}>
            {text('Present and late marks count toward attendance.')}
          </Text>
        </>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: space[4] },
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    columnGap: space[3],
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: space[5] },
  column: { alignItems: 'center', gap: space[4] },
  entry: { flexDirection: 'row', alignItems: 'center', gap: space[2] },
  status: { paddingVertical: space[1] },
  grow: { flex: 1 },
  wide: { alignSelf: 'stretch' },
  figure: { fontVariant: ['tabular-nums'] },
});
