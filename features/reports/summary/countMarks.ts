import {
  type AttendanceBreakdown,
  addBreakdowns,
  attendanceRate,
} from '@/domain/school/attendanceBreakdown';
import { FIRST_STATUS } from '@/records/classes/firstStatus';
import { STATUS_COUNTS } from '@/records/classes/statusCounts';
import { database } from '@/records/database';
import type { MarkFigures } from './reportSummary';

/** The plus keeps SQLite to the marks of the class: it would go through those of every learner instead. */
const MARKS = `
  WITH marks AS (
    SELECT date, ${FIRST_STATUS} FROM attendance
    WHERE class_id = ?1 AND date <= ?2 AND deleted_at IS NULL
      AND +student_id IN (SELECT id FROM students WHERE deleted_at IS NULL)
    GROUP BY student_id, date)
  SELECT
    count(*) AS marksRecorded,
    count(DISTINCT date) AS recordedDays,
    min(date) AS attendanceFrom,
    max(date) AS attendanceThrough,
    ${STATUS_COUNTS}
  FROM marks`;

type MarksRow = AttendanceBreakdown & Omit<MarkFigures, 'attendanceRate' | 'attendanceBreakdown'>;

/** The marks of one class up to a day, counted by the database: a year has thousands of them. */
export async function countMarks(classId: string, today: string): Promise<MarkFigures> {
  const [row] = await database.sql<MarksRow>(MARKS, [classId, today]);
  const { present, late, absent, excused, ...figures } = row as MarksRow;
  const attendanceBreakdown = { present, late, absent, excused };
  return {
    ...figures,
    attendanceBreakdown,
    attendanceRate: attendanceRate(present + late, figures.marksRecorded),
  };
}

/** All classes together: a class with more marks weighs more, and a day counts for each class. */
export function addMarks(classes: readonly MarkFigures[]): MarkFigures {
  const attendanceBreakdown = addBreakdowns(classes.map((each) => each.attendanceBreakdown));
  const marksRecorded = classes.reduce((sum, each) => sum + each.marksRecorded, 0);
  return {
    attendanceRate: attendanceRate(
      attendanceBreakdown.present + attendanceBreakdown.late,
      marksRecorded,
    ),
    marksRecorded,
    recordedDays: classes.reduce((sum, each) => sum + each.recordedDays, 0),
    attendanceBreakdown,
    attendanceFrom: classes.flatMap((each) => each.attendanceFrom ?? []).sort()[0] ?? null,
    attendanceThrough:
      classes
        .flatMap((each) => each.attendanceThrough ?? [])
        .sort()
        .at(-1) ?? null,
  };
}
