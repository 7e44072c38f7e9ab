import type { ClassSnapshot } from '@/domain/grading/classSnapshot';
import { periodLabel } from '@/domain/grading/gradingPeriods';
import { buildLearnerReport, type LearnerReport } from '@/domain/grading/learnerReport';

export type LearnerReportOptions = { grades: boolean; attendance: boolean };

/** The report as a message to a guardian. */
export function learnerReportText(
  snapshot: ClassSnapshot,
  studentId: string,
  period: number,
  asOf: string,
  options: LearnerReportOptions,
): string {
  const report = buildLearnerReport(snapshot, studentId, period, asOf);
  const { student, gradingConfig } = report;
  return [
    `ELOM · ${snapshot.school.name}`,
    `${student.first_name} ${student.last_name}`,
    `${snapshot.subject.name} · ${snapshot.section.name} · S.Y. ${snapshot.year.label}`,
    `${periodLabel(gradingConfig.gradingSystem, period)} · As of ${asOf}`,
    ...(options.grades ? [gradeLine(report)] : []),
    ...(options.attendance ? [attendanceLine(report, asOf)] : []),
    'Please contact the class teacher if you have questions about these records.',
  ].join('\n');
}

function gradeLine({ grade, gradingConfig }: LearnerReport): string {
  const name = gradingConfig.gradingSystem === 'terms' ? 'Term grade' : 'Quarterly grade';
  const value =
    grade?.quarterlyGrade ?? 'Not yet available (incomplete scores or component weights)';
  return `${name}: ${value}`;
}

function attendanceLine({ attendance, recordedSessions }: LearnerReport, asOf: string): string {
  const { present, late, absent, excused } = attendance;
  return (
    `Attendance for the school year through ${asOf}: ${present} present, ${late} late, ` +
    `${absent} absent, ${excused} excused across ${recordedSessions} recorded sessions. ` +
    'Unrecorded sessions are not counted as absent.'
  );
}
