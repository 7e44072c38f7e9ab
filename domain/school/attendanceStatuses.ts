import type { AttendanceStatus } from './attendance';

/** In the order in which they are offered. */
export const attendanceStatuses = ['present', 'late', 'absent', 'excused'] as const;

export const STATUS_LABEL: Record<AttendanceStatus, string> = {
  present: 'Present',
  late: 'Late',
  absent: 'Absent',
  excused: 'Excused',
};
