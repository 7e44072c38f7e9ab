import { StyleSheet, Text, View } from 'react-native';
import type { AttendanceStatus } from '@/domain/school/attendance';
import { STATUS_LABEL } from '@/domain/school/attendanceStatuses';
import { Icon } from '@/presentation/Icon';
import { attendance } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { statusFace, statusText } from '@/screenkit/academics/statusStyles';

/** An attendance status in its own colours. */
export function StatusPill({ status, icon = false }: { status: AttendanceStatus; icon?: boolean }) {
  const { paint, text } = usePresentation();
  return (
    <View style={paint([styles.pill, statusFace[status]])}>
      {icon && <Icon name={status} size="sm" color={attendance[status].text} />}
      <Text style={paint([styles.label, statusText[status]])}>{text(STATUS_LABEL[status])}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[1],
    paddingHorizontal: space[2.5],
    paddingVertical: space[1],
    borderRadius: radius.pill,
  },
  label: typeface('sansSemibold', 'xs', 'normal'),
});
