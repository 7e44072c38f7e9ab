import type { StudentAttendanceRecord, StudentAttendanceSummary } from './studentDetail';

/** Of two marks on one day the later row counts, as in the register. */
export function summariseAttendance(
  rows: readonly StudentAttendanceRecord[],
): StudentAttendanceSummary {
  const byDate = new Map(rows.map((row) => [row.date, row]));
  const records = [...byDate.values()].sort((a, b) => (a.date < b.date ? 1 : -1));
  const counts = { present: 0, late: 0, absent: 0, excused: 0 };
  for (const { status } of records) counts[status] += 1;
  const total = records.length;
  const attended = counts.present + counts.late;
  return { ...counts, records, total, rate: total === 0 ? null : (attended * 100) / total };
}
