import { periodLabel } from '@/domain/grading/gradingPeriods';
import { shownAverage } from '@/domain/school/shownRate';
import type { Presentation } from '@/presentation/usePresentation';
import type { ClassDetailModel } from '@/records/classes/classDetailModel';
import type { GradeBook } from '@/records/gradebook/gradeBook';

/** Whether the server has looked for learners at risk in this class. */
export const isRiskChecked = ({ riskCheckedAt, flaggedStudents }: ClassDetailModel) =>
  riskCheckedAt !== null || flaggedStudents > 0;

export function spokenAttendance(
  { attendanceRate, recordedDays }: ClassDetailModel,
  { text, format, noun }: Presentation,
): string {
  if (attendanceRate === null) {
    return text('Attendance: nothing recorded yet. Open Attendance Overview');
  }
  const rate = format('{0} percent', [shownAverage(attendanceRate)]);
  const marks = `${rate} ${text('of')} ${text('recorded marks')}`;
  const days = `${text('across')} ${recordedDays} ${noun(recordedDays, 'day')}`;
  return `${text('Attendance')}: ${marks}, ${days}. ${text('Open Attendance Overview')}`;
}

export function spokenAverage(
  { gradingSystem }: ClassDetailModel,
  period: number,
  { classAverage, computedLearners, rosterSize }: GradeBook,
  { text, format }: Presentation,
): string {
  const name = `${text(periodLabel(gradingSystem, period))} ${text('class average')}`;
  const open = text('Open the gradebook');
  if (classAverage === null) return `${name}: ${text('no computed grades yet')}. ${open}`;
  const graded = `${format('{0} of {1}', [computedLearners, rosterSize])} ${text('students graded')}`;
  return `${name}: ${shownAverage(classAverage)}, ${graded}. ${open}`;
}

export function spokenFlags(schoolClass: ClassDetailModel, { text, noun }: Presentation): string {
  const { flaggedStudents } = schoolClass;
  if (!isRiskChecked(schoolClass)) {
    return text('Flagged: the nightly check has not reached this class yet');
  }
  const flagged = `${flaggedStudents} ${noun(flaggedStudents, 'student')} ${text('flagged')}`;
  return flaggedStudents > 0 ? `${flagged}. ${text('Show them in the list')}` : flagged;
}
