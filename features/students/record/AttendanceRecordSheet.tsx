import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useWindowSize } from '@/platform/window';
import { useAppAppearance } from '@/presentation/appearance';
import { Button } from '@/presentation/Button';
import { Figure } from '@/presentation/Figure';
import { Icon } from '@/presentation/Icon';
import { Sheet } from '@/presentation/sheet/Sheet';
import { useKept } from '@/presentation/sheet/useKept';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';
import { attendanceDateLabels } from './attendanceDateLabels';
import { StatusPill } from './StatusPill';
import type { StudentAttendanceRecord } from './studentDetail';

type AttendanceRecordSheetProps = {
  /** The mark that shows. The sheet is open while there is one. */
  record: StudentAttendanceRecord | null;
  onDismiss: () => void;
};

/** One recorded day of a learner, with the teacher's remarks. */
export function AttendanceRecordSheet({ record, onDismiss }: AttendanceRecordSheetProps) {
  const { height } = useWindowSize();
  const shown = useKept(record);
  return (
    <Sheet
      visible={record !== null}
      title="Attendance record"
      closeLabel="Close Attendance Record"
      onDismiss={onDismiss}
    >
      <ScrollView style={{ maxHeight: height / 2 }} contentContainerStyle={styles.body}>
        {shown && <RecordedDay record={shown} />}
      </ScrollView>
      <View style={styles.footer}>
        <Button label="Done" variant="ink" onPress={onDismiss} />
      </View>
    </Sheet>
  );
}

function RecordedDay({ record }: { record: StudentAttendanceRecord }) {
  const { paint, text } = usePresentation();
  const { language } = useAppAppearance();
  const isStacked = useIsLargeType();
  const { weekday, date, full } = attendanceDateLabels(record.date, language);
  const remarks = record.remarks?.trim();
  return (
    <>
      <Figure label={full}>
        <Text style={paint(homeType.meta)}>{weekday}</Text>
        <Text style={paint(homeType.stat)}>{date}</Text>
      </Figure>
      <View style={isStacked ? styles.column : styles.row}>
        <Text style={paint(homeType.label)}>{text('Status')}</Text>
        <StatusPill status={record.status} icon />
      </View>
      <View style={styles.remarks}>
        <Text style={paint(homeType.label)}>{text('Remarks')}</Text>
        {remarks ? (
          <Text selectable style={paint(homeType.quote)}>
            {remarks}
          </Text>
        ) : (
          <View style={styles.note}>
            <Icon name="info" size="sm" color={color.textSecondary} />
            <Text style={paint([homeType.body, styles.grow])}>
              {text('No remarks were added for this day.')}
            </Text>
          </View>
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  body: { gap: space[4], paddingHorizontal: space[5], paddingVertical: space[2] },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  column: { alignItems: 'flex-start', gap: space[1.5] },
  remarks: { gap: space[1.5] },
  note: { flexDirection: 'row', alignItems: 'center', gap: space[2] },
  grow: { flex: 1 },
  footer: { paddingHorizontal: space[5], paddingTop: space[3], paddingBottom: space[2] },
});
