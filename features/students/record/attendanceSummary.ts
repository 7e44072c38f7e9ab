import { attendanceRate, countByStatus } from '@/domain/school/attendanceBreakdown';
import type { StudentAttendanceRecord, StudentAttendanceSummary } from './studentDetail';

/** Sums up a learner's marks. Of two marks on one day the later row counts, as in the register. */
export function summariseAttendance(
  rows: readonly StudentAttendanceRecord[],
): StudentAttendanceSummary {
  const byDate = new Map(rows.map((row) => [row.date, row]));
  const records = [...byDate.values()].sort((a, b) => (a.date < b.date ? 1 : -1));
  const counts = countByStatus(records);
  const total = records.length;
  return { ...counts, records, total, rate: attendanceRate(counts.present + counts.late, total) };
}
