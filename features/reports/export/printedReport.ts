import { periodLabel } from '@/domain/grading/gradingPeriods';
import { shownAverage, shownRate } from '@/domain/school/shownRate';
import type { PrintedReport } from '@/platform/reportFiles.types';
import { color } from '@/presentation/tokens/colours';
import type { QuarterlyExportData, QuarterlyExportRow } from './quarterlyExport';

const COLOURS = {
  text: color.textPrimary,
  faint: color.textSecondary,
  brand: color.primaryActive,
  heading: color.secondary,
  line: color.borderDefault,
  head: color.surfaceSunken,
  summary: color.primarySubtle,
  summaryLine: color.primaryBorder,
};

const COLUMNS = [
  { title: 'Class', isFigure: false },
  { title: 'Section', isFigure: false },
  { title: 'LRN / ID', isFigure: true },
  { title: 'Learner', isFigure: false },
  { title: 'P', isFigure: true },
  { title: 'L', isFigure: true },
  { title: 'A', isFigure: true },
  { title: 'E', isFigure: true },
  { title: 'Attendance', isFigure: true },
  { title: 'Scores', isFigure: true },
  { title: 'Grade', isFigure: true },
  { title: 'State', isFigure: false },
] as const;

const cells = (row: QuarterlyExportRow) => [
  row.className,
  row.sectionLabel,
  row.lrn,
  row.studentName,
  `${row.attendance.present}`,
  `${row.attendance.late}`,
  `${row.attendance.absent}`,
  `${row.attendance.excused}`,
  shownRate(row.attendanceRate),
  `${row.scoredItems}/${row.assessmentItems}`,
  shownAverage(row.quarterlyGrade),
  row.gradeState,
];

export function printedReport(data: QuarterlyExportData): PrintedReport {
  const { gradingSystem, rows } = data;
  const period = periodLabel(gradingSystem, data.quarter);
  const records = rows.length === 1 ? 'record' : 'records';
  return {
    colours: COLOURS,
    heading: `${period} Academic Report`,
    meta: [
      data.workspaceName,
      data.scopeLabel,
      `S.Y. ${data.schoolYearLabel ?? 'Not set'}`,
      `As of ${data.asOfDate}`,
    ].join(' · '),
    summary: `${rows.length} active learner-class ${records}. Grades use ${period}. Attendance covers saved marks during each current enrollment and may include dates outside that grading period; unrecorded sessions are excluded.`,
    columns: COLUMNS,
    rows: rows.map(cells),
    nothing: 'No active learners are available in this scope.',
    note: `Generated offline from records saved on this device. Missing scores are excluded. A ${gradingSystem === 'terms' ? 'term' : 'quarterly'} grade is shown only when all configured components contain scored work.`,
  };
}
