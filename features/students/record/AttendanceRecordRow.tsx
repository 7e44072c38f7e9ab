import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { STATUS_LABEL } from '@/domain/school/attendanceStatuses';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { attendance, color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { IconTile } from '@/screenkit/cards/IconTile';
import { formatCalendarDate } from './calendarDate';
import { StatusPill } from './StatusPill';
import type { StudentAttendanceRecord } from './studentDetail';

type AttendanceRecordRowProps = {
  record: StudentAttendanceRecord;
  onOpen: (recordId: string) => void;
};

/** One recorded day. `memo`: the list is drawn anew with each change of the page. */
export const AttendanceRecordRow = memo(function AttendanceRecordRow({
  record: { id, date, status, remarks },
  onOpen,
}: AttendanceRecordRowProps) {
  const { paint, text, dateText } = usePresentation();
  const day = dateText(formatCalendarDate, date);
  const hasRemarks = Boolean(remarks?.trim());
  const spoken = `${day}, ${text(STATUS_LABEL[status])}`;
  return (
    <Card
      accessibilityLabel={hasRemarks ? `${spoken}. ${remarks}` : spoken}
      accessibilityHint={text('Opens attendance details')}
      onPress={() => onOpen(id)}
      style={styles.row}
    >
      <IconTile icon={status} tone={attendance[status]} />
      <View style={styles.texts}>
        <Text style={paint(homeType.rowTitle)}>{day}</Text>
        {hasRemarks && <Text style={paint(homeType.meta)}>{remarks}</Text>}
      </View>
      <StatusPill status={status} />
      <Icon name="forward" size="sm" color={color.textTertiary} />
    </Card>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space[3], padding: space[3] },
  texts: { flex: 1, gap: space[0.5] },
});
