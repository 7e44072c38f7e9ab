import { StyleSheet } from 'react-native';
import { attendance } from '@/presentation/tokens/colours';

/** A status written in its own colour. */
export const statusText = StyleSheet.create({
  present: { color: attendance.present.text },
  late: { color: attendance.late.text },
  absent: { color: attendance.absent.text },
  excused: { color: attendance.excused.text },
});

/** What stands behind a status. */
export const statusFace = StyleSheet.create({
  present: { backgroundColor: attendance.present.bg },
  late: { backgroundColor: attendance.late.bg },
  absent: { backgroundColor: attendance.absent.bg },
  excused: { backgroundColor: attendance.excused.bg },
});

export const statusFrame = StyleSheet.create({
  present: { borderColor: attendance.present.fill },
  late: { borderColor: attendance.late.fill },
  absent: { borderColor: attendance.absent.fill },
  excused: { borderColor: attendance.excused.fill },
});
