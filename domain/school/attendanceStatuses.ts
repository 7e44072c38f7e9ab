import type { AttendanceStatus } from './attendance';

/** What a learner can be marked as, in the order in which it is offered. */
export const attendanceStatuses = ['present', 'late', 'absent', 'excused'] as const;

export const STATUS_LABEL: Record<AttendanceStatus, string> = {
  present: 'Present',
  late: 'Late',
  absent: 'Absent',
  excused: 'Excused',
};
