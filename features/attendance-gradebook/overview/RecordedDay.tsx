import { useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { dateFromKey } from '@/domain/schedule/calendarPages';
import { attendanceStatuses, STATUS_LABEL } from '@/domain/school/attendanceStatuses';
import { localizedDateFormat } from '@/localisation/locale';
import { Button } from '@/presentation/Button';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { statusText } from '@/screenkit/academics/statusStyles';
import { AcademicPanel } from '@/screenkit/cards/academicParts';
import type { AttendanceDayCounts } from '../register/useAttendanceHistory';

const DAY = localizedDateFormat({
  weekday: 'short',
  month: 'short',
  day: 'numeric',
  year: 'numeric',
});

type RecordedDayProps = { classId: string; day: AttendanceDayCounts; canEdit: boolean };

/** One saved day of a class, with the way to its register. */
export function RecordedDay({ classId, day, canEdit }: RecordedDayProps) {
  const { paint, text, dateText } = usePresentation();
  const router = useRouter();
  const date = dateText(DAY.format, dateFromKey(day.date));
  return (
    <AcademicPanel>
      <View style={styles.heading}>
        <Heading style={paint(homeType.rowTitle)}>{date}</Heading>
        <Text style={paint(homeType.meta)}>{`${day.total} ${text('recorded marks')}`}</Text>
      </View>
      <View style={styles.counts}>
        {attendanceStatuses.map((status) => (
          <Text key={status} style={paint([homeType.bodyStrong, statusText[status], styles.count])}>
            {`${day.counts[status]} ${text(STATUS_LABEL[status])}`}
          </Text>
        ))}
      </View>
      {canEdit && (
        <Button
          label="Review / Edit Register"
          about={date}
          variant="secondary"
          weight="semibold"
          icon="attendance"
          onPress={() => router.push(`/classes/${classId}/attendance?date=${day.date}`)}
        />
      )}
    </AcademicPanel>
  );
}

const styles = StyleSheet.create({
  heading: { gap: space[0.5] },
  counts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space[4], rowGap: space[1] },
  count: { flexGrow: 1, flexBasis: '40%' },
});
