import { shownAverage, shownRate } from '@/domain/school/shownRate';
import type { QuarterlyExportData, QuarterlyExportRow } from './quarterlyExport';

const BYTE_ORDER_MARK = '\uFEFF';

/** What a spreadsheet would take for a formula; some skip white space before it. */
const FORMULA = /^[=+\-@\t\r]/;

export function csvCell(value: string | number | null): string {
  const text = value === null ? '' : String(value);
  const inert = FORMULA.test(text) ? `'${text}` : text;
  return `"${inert.replaceAll('"', '""')}"`;
}

const titles = (isTerm: boolean) => [
  'Class',
  'Section',
  'LRN or School ID',
  'Learner',
  'Present',
  'Late',
  'Absent',
  'Excused',
  'Recorded Sessions',
  'Attendance Rate',
  'Scored Items',
  'Assessment Items',
  isTerm ? 'Term Grade' : 'Quarterly Grade',
  'Grade State',
  'As Of',
];

const cells = (row: QuarterlyExportRow, asOfDate: string) => [
  row.className,
  row.sectionLabel,
  row.lrn,
  row.studentName,
  row.attendance.present,
  row.attendance.late,
  row.attendance.absent,
  row.attendance.excused,
  row.recordedSessions,
  row.attendanceRate === null ? null : shownRate(row.attendanceRate),
  row.scoredItems,
  row.assessmentItems,
  row.quarterlyGrade === null ? null : shownAverage(row.quarterlyGrade),
  row.gradeState,
  asOfDate,
];

/** The report as spreadsheets read it best: quoted cells, and a mark that says it is UTF-8. */
export function exportCsv({ gradingSystem, rows, asOfDate }: QuarterlyExportData): string {
  const lines = [titles(gradingSystem === 'terms'), ...rows.map((row) => cells(row, asOfDate))];
  return BYTE_ORDER_MARK + lines.map((line) => `${line.map(csvCell).join(',')}\r\n`).join('');
}
