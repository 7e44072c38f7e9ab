import type { AttendanceStatus } from '@/domain/school/attendance';
import { database } from '@/records/database';
import {
  type AttendanceBreakdown,
  type AttendanceFigures,
  emptyAttendanceBreakdown,
} from './reportSummary';

/** Of two marks of a learner on one day, the one that was there first counts. */
const MARKS = `
  WITH marks AS (
    SELECT date, status, min(rowid) AS first FROM attendance
    WHERE class_id = ?1 AND date <= ?2 AND deleted_at IS NULL
      AND student_id IN (SELECT id FROM students WHERE deleted_at IS NULL)
    GROUP BY student_id, date)
  SELECT
    count(*) AS marksRecorded,
    count(DISTINCT date) AS recordedDays,
    min(date) AS attendanceFrom,
    max(date) AS attendanceThrough,
    count(*) FILTER (WHERE status = 'present') AS present,
    count(*) FILTER (WHERE status = 'late') AS late,
    count(*) FILTER (WHERE status = 'absent') AS absent,
    count(*) FILTER (WHERE status = 'excused') AS excused
  FROM marks`;

type MarksRow = Record<AttendanceStatus, number> &
  Omit<AttendanceFigures, 'attendanceRate' | 'attendanceBreakdown'>;

/** The marks of one class up to a day, counted by the database: a year has thousands of them. */
export async function countMarks(classId: string, today: string): Promise<AttendanceFigures> {
  const [row] = await database.sql<MarksRow>(MARKS, [classId, today]);
  const { present, late, absent, excused, ...figures } = row as MarksRow;
  const attendanceBreakdown = { present, late, absent, excused };
  return {
    ...figures,
    attendanceBreakdown,
    attendanceRate: rateOf(attendanceBreakdown, figures.marksRecorded),
  };
}

/** All classes together: a class with more marks weighs more, and a day counts for each class. */
export function addMarks(classes: readonly AttendanceFigures[]): AttendanceFigures {
  const attendanceBreakdown = emptyAttendanceBreakdown();
  for (const { attendanceBreakdown: ofClass } of classes) {
    for (const status of Object.keys(ofClass) as AttendanceStatus[]) {
      attendanceBreakdown[status] += ofClass[status];
    }
  }
  const marksRecorded = classes.reduce((sum, each) => sum + each.marksRecorded, 0);
  return {
    attendanceRate: rateOf(attendanceBreakdown, marksRecorded),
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

const rateOf = ({ present, late }: AttendanceBreakdown, marks: number) =>
  marks > 0 ? ((present + late) * 100) / marks : null;
