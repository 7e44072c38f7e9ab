import { counted } from '@/domain/counted';
import { periodLabel } from '@/domain/grading/gradingPeriods';
import { shownAverage } from '@/domain/school/shownRate';
import type { ClassDetailModel } from '@/records/classes/classDetailModel';
import type { GradeBook } from '@/records/gradebook/gradeBook';

/** Whether the server has looked for learners at risk in this class. */
export const isRiskChecked = ({ riskCheckedAt, flaggedStudents }: ClassDetailModel) =>
  riskCheckedAt !== null || flaggedStudents > 0;

export function spokenAttendance({ attendanceRate, recordedDays }: ClassDetailModel): string {
  if (attendanceRate === null) {
    return 'Attendance: nothing recorded yet. Open Attendance Overview';
  }
  const rate = shownAverage(attendanceRate);
  return `Attendance: ${rate} percent of recorded marks, across ${counted(recordedDays, 'day')}. Open Attendance Overview`;
}

export function spokenAverage(
  schoolClass: ClassDetailModel,
  period: number,
  book: GradeBook,
): string {
  const name = `${periodLabel(schoolClass.gradingSystem, period)} class average`;
  if (book.classAverage === null) return `${name}: no computed grades yet. Open the gradebook`;
  const average = shownAverage(book.classAverage);
  return `${name}: ${average}, ${book.computedLearners} of ${book.rosterSize} students graded. Open the gradebook`;
}

export function spokenFlags(schoolClass: ClassDetailModel): string {
  const { flaggedStudents } = schoolClass;
  if (!isRiskChecked(schoolClass))
    return 'Flagged: the nightly check has not reached this class yet';
  const flagged = `${counted(flaggedStudents, 'student')} flagged`;
  return flaggedStudents > 0 ? `${flagged}. Show them in the list` : flagged;
}
