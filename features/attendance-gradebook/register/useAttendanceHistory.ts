import type { AttendanceBreakdown } from '@/domain/school/attendanceBreakdown';
import { requireClassAccess } from '@/records/access/accessRules';
import { STATUS_COUNTS } from '@/records/classes/statusCounts';
import { database } from '@/records/database';
import { useWorkspaceQuery } from '@/records/workspaces/useWorkspaceQuery';
import { ATTENDANCE_TABLES } from './registerBook';

export type AttendanceDayCounts = {
  date: string;
  counts: AttendanceBreakdown;
  total: number;
};

const NO_DAYS: AttendanceDayCounts[] = [];

const DAYS = `
  SELECT date, count(*) AS total, ${STATUS_COUNTS}
  FROM attendance
  WHERE class_id = ? AND deleted_at IS NULL AND student_id IN (SELECT value FROM json_each(?))
  GROUP BY date ORDER BY date DESC`;

type DayRow = AttendanceBreakdown & { date: string; total: number };

/** The recorded days of a class, newest first, with the marks of the given learners counted. */
export async function readAttendanceHistory(
  classId: string,
  workspaceId: string,
  studentIds: readonly string[],
): Promise<AttendanceDayCounts[]> {
  const { schoolId } = await requireClassAccess(classId, 'read');
  if (schoolId !== workspaceId || studentIds.length === 0) return NO_DAYS;
  const days = await database.sql<DayRow>(DAYS, [classId, JSON.stringify(studentIds)]);
  return days.map(({ date, total, ...counts }) => ({ date, counts, total }));
}

export function useAttendanceHistory(classId: string | null, studentIds: readonly string[]) {
  const learners = [...studentIds].sort();
  return useWorkspaceQuery({
    name: 'attendance-history',
    tables: [...ATTENDANCE_TABLES, 'students'],
    key: classId && [classId, ...learners].join(':'),
    read: (workspaceId) => readAttendanceHistory(classId ?? '', workspaceId, learners),
    initial: NO_DAYS,
  });
}
