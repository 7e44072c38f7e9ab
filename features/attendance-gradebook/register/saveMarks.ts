import { calendarDateSchema } from '@/domain/schedule/calendarDates';
import { dateKey } from '@/domain/schedule/dateKeys';
import { type AttendanceStatus, attendanceInputSchema } from '@/domain/school/attendance';
import { isEnrolledOn } from '@/domain/school/enrolledOn';
import type { ChangeStatus } from '@/platform/database/record';
import { currentTeacherId, requireClassAccess } from '@/records/access/accessRules';
import type { LocalBlock } from '@/records/database';
import { writeDraft } from '@/records/drafts/keptDrafts';
import { registerDraft, registerKey } from '@/records/drafts/registerDraft';
import type { Class } from '@/records/models';
import { ENROLMENTS, type Enrolment } from '../readEnrolled';
import { rowsToReuse } from '../rowsToReuse';

export type SaveMarksResult = { saved: number; created: number; updated: number };

/** Saves the marks and notes of a class's day, all of them or none. */
export async function saveMarks(
  classId: string,
  date: string,
  marks: Record<string, AttendanceStatus>,
  recordedBy: string,
  remarks: Record<string, string> = {},
): Promise<SaveMarksResult> {
  const input = attendanceInputSchema.parse({ date, marks, remarks });
  if (date > dateKey()) {
    throw new Error('Attendance cannot be recorded for a future date.');
  }
  if (recordedBy !== currentTeacherId()) {
    throw new Error('The recorder must be the signed-in teacher.');
  }
  const marked = Object.entries(input.marks);
  if (marked.length === 0) return { saved: 0, created: 0, updated: 0 };
  const studentIds = marked.map(([studentId]) => studentId);

  return writeDraft(registerDraft, registerKey(classId, date), async (block) => {
    const schoolClass = await requireClassAccess(classId, 'record', block);
    const { enrolled, marks: stored } = await readDay(block, schoolClass, date);
    if (!studentIds.every((id) => enrolled.has(id))) {
      throw new Error(
        'Attendance requires a student enrolled in this class on that date. Refresh the roster and try again.',
      );
    }
    const attendance = block.collection('attendance');
    const present = rowsToReuse(stored);

    const rows = marked.map(([studentId, status]) => ({
      studentId,
      status,
      remarks: input.remarks?.[studentId]?.trim() || null,
      recordedBy,
      deletedAt: null,
    }));
    const updated = rows.flatMap(({ studentId, ...values }) => {
      const row = present.get(studentId);
      return row ? [{ id: row.id, ...values }] : [];
    });
    const created = rows
      .filter(({ studentId }) => !present.has(studentId))
      .map((values) => ({ ...values, classId, date }));
    await attendance.updateAll(updated);
    await attendance.createAll(created);
    return { saved: rows.length, created: created.length, updated: updated.length };
  });
}

/** One read in place of two, for the teacher waits for each: the browser asks a worker three times. */
const ENROLMENTS_AND_MARKS = `
  WITH marks AS MATERIALIZED (
    SELECT id, student_id, deleted_at, _status FROM attendance WHERE class_id = ? AND date = ?)
  SELECT enrolments.*, id, deleted_at AS deletedAt, _status AS changeStatus
  FROM (${ENROLMENTS}) AS enrolments LEFT JOIN marks ON marks.student_id = studentId`;

type Mark = { id: string; studentId: string; deletedAt: number | null; changeStatus: ChangeStatus };

/** Who was enrolled in the class that day, and the marks of it, deleted ones too. */
async function readDay(block: LocalBlock, { id, schoolId }: Class, date: string) {
  const rows = await block.sql<Enrolment & (Mark | { id: null })>(ENROLMENTS_AND_MARKS, [
    id,
    date,
    id,
    schoolId,
  ]);
  return {
    enrolled: new Set(rows.flatMap((row) => (isEnrolledOn(row, date) ? [row.studentId] : []))),
    marks: rows.flatMap((row) => (row.id === null ? [] : [row])),
  };
}

/** Takes back the saved marks of a class's day and tells how many there were. */
export async function clearSavedMarks(classId: string, date: string): Promise<number> {
  calendarDateSchema.parse(date);
  return writeDraft(registerDraft, registerKey(classId, date), async (block) => {
    await requireClassAccess(classId, 'record', block);
    const attendance = block.collection('attendance');
    const marks = await attendance.where({ classId, date, deletedAt: null }).fetch();
    const deletedAt = new Date();
    await attendance.updateAll(marks.map(({ id }) => ({ id, deletedAt })));
    return marks.length;
  });
}
