import { calendarDateSchema } from '@/domain/schedule/calendarDates';
import { dateKey } from '@/domain/schedule/dateKeys';
import { type AttendanceStatus, attendanceInputSchema } from '@/domain/school/attendance';
import { oneOf } from '@/platform/database/comparisons';
import { currentTeacherId, requireClassAccess } from '@/records/access/accessRules';
import type { LocalBlock } from '@/records/database';
import { writeDraft } from '@/records/drafts/keptDrafts';
import { registerDraft, registerKey } from '@/records/drafts/registerDraft';
import type { Class } from '@/records/models';
import { readEnrolled } from '../readEnrolled';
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
    await requireEnrolled(block, schoolClass, date, studentIds);
    const attendance = block.collection('attendance');
    const present = rowsToReuse(
      await attendance.where({ classId, date, studentId: oneOf(studentIds) }).fetch(),
    );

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

async function requireEnrolled(
  block: LocalBlock,
  schoolClass: Class,
  date: string,
  studentIds: readonly string[],
): Promise<void> {
  const enrolled = await readEnrolled(block, schoolClass, date);
  if (!studentIds.every((id) => enrolled.has(id))) {
    throw new Error(
      'Attendance requires a student enrolled in this class on that date. Refresh the roster and try again.',
    );
  }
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
