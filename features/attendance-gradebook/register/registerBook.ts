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

/** A recorded day. Its marks and notes are JSON, by learner. */
type DayRow = { date: string; marks: string; remarks: string | null };

/**
 * The days of a class: a year has thousands of marks, too many to arrive one by one. Of two marks of a
 * learner on one day the later row counts, with its note or without.
 */
const DAYS = `
  SELECT date, json_group_object(student_id, status ORDER BY rowid) AS marks,
    CASE WHEN count(remarks) > 0 THEN json_group_object(student_id, remarks ORDER BY rowid) END
      AS remarks
  FROM attendance WHERE class_id = ? AND deleted_at IS NULL GROUP BY date`;

export async function readRegisterBook(
  classId: string,
  workspaceId: string,
): Promise<RegisterBook> {
  const schoolClass = await requireClassAccess(classId, 'read');
  if (schoolClass.schoolId !== workspaceId) {
    throw new Error('This class is not in the active workspace.');
  }
  const [enrollments, days] = await Promise.all([
    database.collection('enrollments').where({ classId, deletedAt: null }).fetch(),
    database.sql<DayRow>(DAYS, [classId]),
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
    dates: Object.fromEntries(days.map((day) => [day.date, readDay(day)])),
  };
}

function readDay({ marks, remarks }: DayRow): DayMarks {
  const noted = Object.entries<string | null>(remarks === null ? {} : JSON.parse(remarks));
  return {
    marks: JSON.parse(marks),
    remarks: Object.fromEntries(noted.flatMap(([id, note]) => (note ? [[id, note]] : []))),
  };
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
