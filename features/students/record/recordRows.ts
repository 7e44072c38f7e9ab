import type { RecordTab } from './StudentRecordTabs';
import type {
  StudentAttendanceRecord,
  StudentAttendanceSummary,
  StudentGradeItem,
  StudentPeriodGrades,
} from './studentDetail';

/** A learner's page below its head: the tabs, what the chosen one sums up, and its single records. */
export type RecordRow =
  | { kind: 'navigation' }
  | { kind: 'panel' }
  | { kind: 'attendance'; record: StudentAttendanceRecord }
  | { kind: 'grade'; record: StudentGradeItem };

export const recordKey = (row: RecordRow) =>
  'record' in row ? `${row.kind}:${row.record.id}` : row.kind;

export function recordRows(
  tab: RecordTab,
  attendance: StudentAttendanceSummary,
  grades: StudentPeriodGrades | null,
): RecordRow[] {
  const rows: RecordRow[] = [{ kind: 'navigation' }, { kind: 'panel' }];
  if (tab === 'attendance') {
    rows.push(...attendance.records.map((record) => ({ kind: 'attendance' as const, record })));
  }
  if (tab === 'grades' && grades) {
    rows.push(...grades.items.map((record) => ({ kind: 'grade' as const, record })));
  }
  return rows;
}
