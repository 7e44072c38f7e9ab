import type { AttendanceStatus } from '@/domain/school/attendance';
import { isEnrolledOn } from '@/domain/school/enrolledOn';
import { oneOf } from '@/platform/database/comparisons';
import { requireClassAccess } from '@/records/access/accessRules';
import { compareTexts } from '@/records/compareTexts';
import { database } from '@/records/database';

type Marks = Record<string, AttendanceStatus>;
type Remarks = Record<string, string>;
type DayMarks = { marks: Marks; remarks: Remarks };

/** The whole attendance register of a class. */
export type RegisterBook = {
  /** The learners by name, those who were dropped among them. */
  students: { id: string; name: string; lrn: string }[];
  enrollments: { studentId: string; enrolledAt: string; droppedAt: string | null }[];
  dates: Record<string, DayMarks>;
};

type RegisterLearner = {
  id: string;
  name: string;
  lrn: string;
  todayStatus: null;
  flag: null;
};

export type DayRegister = DayMarks & { roster: RegisterLearner[] };

/** What every read of marks depends on. */
export const ATTENDANCE_TABLES = [
  'attendance',
  'classes',
  'enrollments',
  'school_memberships',
] as const;

export const EMPTY_REGISTER_BOOK: RegisterBook = { students: [], enrollments: [], dates: {} };

type MarkRow = {
  studentId: string;
  date: string;
  status: AttendanceStatus;
  remarks: string | null;
};

/** The marks of a class. Of two marks of a learner on one day the later row counts. */
const MARKS = `
  SELECT student_id AS studentId, date, status, remarks
  FROM attendance WHERE class_id = ? AND deleted_at IS NULL ORDER BY rowid`;

export async function readRegisterBook(
  classId: string,
  workspaceId: string,
): Promise<RegisterBook> {
  const schoolClass = await requireClassAccess(classId, 'read');
  if (schoolClass.schoolId !== workspaceId) {
    throw new Error('This class is not in the active workspace.');
  }
  const [enrollments, marks] = await Promise.all([
    database.collection('enrollments').where({ classId, deletedAt: null }).fetch(),
    database.sql<MarkRow>(MARKS, [classId]),
  ]);
  const students = await database
    .collection('students')
    .where({
      id: oneOf(enrollments.map(({ studentId }) => studentId)),
      schoolId: workspaceId,
      deletedAt: null,
    })
    .fetch();
  return {
    students: students
      .map(({ id, displayName, lrn }) => ({ id, name: displayName, lrn }))
      .sort((a, b) => compareTexts(a.name, b.name)),
    enrollments: enrollments.map(({ studentId, enrolledAt, droppedAt }) => ({
      studentId,
      enrolledAt,
      droppedAt,
    })),
    dates: byDate(marks),
  };
}

function byDate(rows: readonly MarkRow[]): Record<string, DayMarks> {
  const dates: Record<string, DayMarks> = {};
  for (const { studentId, date, status, remarks } of rows) {
    dates[date] ??= { marks: {}, remarks: {} };
    const day = dates[date];
    day.marks[studentId] = status;
    if (remarks) day.remarks[studentId] = remarks;
    else delete day.remarks[studentId];
  }
  return dates;
}

/** The register of one day: who was enrolled then, with their marks. */
export function registerOnDate(book: RegisterBook, date: string): DayRegister {
  const enrolled = new Set(
    book.enrollments.filter((each) => isEnrolledOn(each, date)).map(({ studentId }) => studentId),
  );
  const roster = book.students.filter(({ id }) => enrolled.has(id));
  const day = book.dates[date];
  const ofRoster = <Value>(values: Record<string, Value> = {}): Record<string, Value> =>
    Object.fromEntries(
      roster.flatMap(({ id }) => {
        const value = values[id];
        return value === undefined ? [] : [[id, value]];
      }),
    );
  return {
    roster: roster.map((student) => ({ ...student, todayStatus: null, flag: null })),
    marks: ofRoster(day?.marks),
    remarks: ofRoster(day?.remarks),
  };
}
