import { isValidPeriod } from '@/domain/grading/gradingPeriods';
import { dateKey } from '@/domain/schedule/dateKeys';
import {
  type AttendanceBreakdown,
  attendanceRate,
  emptyAttendanceBreakdown,
} from '@/domain/school/attendanceBreakdown';
import { oneOf } from '@/platform/database/comparisons';
import { classTitle } from '@/records/classes/classTitle';
import { CURRENT_ENROLLMENTS } from '@/records/classes/currentEnrollments';
import { STATUS_COUNTS } from '@/records/classes/statusCounts';
import { readTeacherClasses, type TeacherClassCard } from '@/records/classes/teacherClasses';
import { compareTexts } from '@/records/compareTexts';
import { database } from '@/records/database';
import type { GradeBookLearner } from '@/records/gradebook/gradeBook';
import { readGradeBook } from '@/records/gradebook/readGradeBook';
import {
  ALL_CLASSES,
  type GradeState,
  type QuarterlyExportData,
  type QuarterlyExportRequest,
  type QuarterlyExportRow,
} from './quarterlyExport';

/** The learners of a class, each with their marks since they enrolled. */
const LEARNERS = `
  WITH enrolled AS (
    SELECT student_id AS studentId, min(enrolled_at) AS since FROM ${CURRENT_ENROLLMENTS}
    WHERE class_id = ?1 AND enrolled_at <= ?2 GROUP BY student_id)
  SELECT studentId, ${STATUS_COUNTS}
  FROM enrolled LEFT JOIN attendance ON class_id = ?1 AND student_id = studentId
    AND date BETWEEN since AND ?2 AND deleted_at IS NULL
  GROUP BY studentId`;

type MarksRow = AttendanceBreakdown & { studentId: string };

/** What the exported file tells of each learner: the attendance so far and one period's grade. */
export async function readQuarterlyExportData({
  teacherId,
  workspaceId,
  workspaceName,
  schoolYearId,
  quarter,
  gradingSystem = 'quarters',
  classId,
}: QuarterlyExportRequest): Promise<QuarterlyExportData> {
  if (!isValidPeriod(gradingSystem, quarter)) throw new Error('Choose a valid grading period.');
  const asOfDate = dateKey(new Date());
  const { cards, schoolYearLabel } = await readTeacherClasses(
    teacherId,
    asOfDate,
    workspaceId,
    schoolYearId,
  );
  const inScope = cards.filter(
    (card) => card.gradingSystem === gradingSystem && (classId === null || card.id === classId),
  );
  if (classId !== null && inScope.length === 0) {
    throw new Error('That class is no longer available in this workspace.');
  }

  const rows: QuarterlyExportRow[] = [];
  // One class at a time: the browser has a single connection, and a save gets its turn in between.
  for (const card of inScope) rows.push(...(await readRows(card, quarter, asOfDate)));
  const [only, ...others] = inScope;
  return {
    gradingSystem,
    workspaceName,
    schoolYearLabel,
    quarter,
    asOfDate,
    scopeLabel: only && others.length === 0 ? classTitle(only) : ALL_CLASSES,
    rows: rows.sort(byClassAndName),
  };
}

async function readRows(card: TeacherClassCard, quarter: number, today: string) {
  const marks = await database.sql<MarksRow>(LEARNERS, [card.id, today]);
  const { learners, total } = await readGradeBook(card.id, quarter);
  const grades = new Map(learners.map((learner) => [learner.id, learner]));
  const students = await database
    .collection('students')
    .where({ id: oneOf(marks.map(({ studentId }) => studentId)), deletedAt: null })
    .fetch();
  const marksOf = new Map(marks.map(({ studentId, ...attendance }) => [studentId, attendance]));

  return students.map((student): QuarterlyExportRow => {
    const attendance = marksOf.get(student.id) ?? emptyAttendanceBreakdown();
    const { present, late, absent, excused } = attendance;
    const recordedSessions = present + late + absent + excused;
    return {
      gradingSystem: card.gradingSystem,
      gradingProfile: card.gradingProfile,
      gradeScale: card.gradeScale,
      classId: card.id,
      className: card.subjectName,
      sectionLabel: card.sectionLabel,
      studentId: student.id,
      studentName: student.displayName,
      lrn: student.lrn,
      attendance,
      recordedSessions,
      attendanceRate: attendanceRate(present + late, recordedSessions),
      ...gradeOf(grades.get(student.id), total),
    };
  });
}

function gradeOf(learner: GradeBookLearner | undefined, total: number) {
  const assessmentItems = learner?.total ?? total;
  const quarterlyGrade = learner?.quarterlyGrade ?? null;
  let gradeState: GradeState = quarterlyGrade === null ? 'Incomplete' : 'Complete';
  if (assessmentItems === 0) gradeState = 'No assessments';
  return { scoredItems: learner?.scored ?? 0, assessmentItems, quarterlyGrade, gradeState };
}

const byClassAndName = (a: QuarterlyExportRow, b: QuarterlyExportRow) =>
  compareTexts(a.className, b.className) ||
  compareTexts(a.sectionLabel, b.sectionLabel) ||
  compareTexts(a.studentName, b.studentName);
