import { type AttendanceStatus, attendanceStatusSchema } from './attendance';

/** How many marks there are of each status. */
export type AttendanceBreakdown = Record<AttendanceStatus, number>;

export const emptyAttendanceBreakdown = (): AttendanceBreakdown => ({
  present: 0,
  late: 0,
  absent: 0,
  excused: 0,
});

export function countByStatus(marks: readonly { status: AttendanceStatus }[]): AttendanceBreakdown {
  const counts = emptyAttendanceBreakdown();
  for (const { status } of marks) counts[status] += 1;
  return counts;
}

export function addBreakdowns(parts: readonly AttendanceBreakdown[]): AttendanceBreakdown {
  const sum = emptyAttendanceBreakdown();
  for (const part of parts) {
    for (const status of attendanceStatusSchema.options) sum[status] += part[status];
  }
  return sum;
}

/** The percentage of marks that are present or late, not rounded; null without a mark. */
export const attendanceRate = (attended: number, marks: number) =>
  marks > 0 ? (attended * 100) / marks : null;
