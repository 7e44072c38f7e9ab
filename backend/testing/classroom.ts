import type { AttendanceStatus } from '@/domain/school/attendance';
import { rowsToReuse } from '@/features/attendance-gradebook/rowsToReuse';
import { not, oneOf } from '@/platform/database/comparisons';
import type { LocalBlock } from '@/records/database';
import type { Phone } from './phone';

/** A phone with a teacher signed in. */
type TeachersPhone = { database: Phone['database']; ownerId: string };

let learnersAdded = 0;

/** Sets a class up with its learners, as the class wizard does. */
export async function addClass(phone: TeachersPhone, size: number) {
  return phone.database.write(async (block) => {
    const [year] = await block.collection('school_years').where({ deletedAt: null }).fetch();
    if (!year) throw new Error('The first download has not arrived yet.');
    const { schoolId } = year;
    const grade = await block.collection('grade_levels').create({ schoolId, name: 'Grade 7' });
    const section = await block.collection('sections').create({
      schoolId,
      schoolYearId: year.id,
      gradeLevelId: grade.id,
      name: 'Sampaguita',
    });
    const subject = await block
      .collection('subjects')
      .create({ schoolId, name: 'Science', weightPreset: 'core' });
    const { id: classId } = await block.collection('classes').create({
      schoolId,
      schoolYearId: year.id,
      sectionId: section.id,
      subjectId: subject.id,
      teacherId: phone.ownerId,
      accessMode: 'teacher_managed',
    });
    const learnerIds: string[] = [];
    for (let index = 0; index < size; index += 1) {
      learnerIds.push(await enrol(block, schoolId, classId));
    }
    return { classId, schoolId, learnerIds };
  });
}

export async function enrol(
  block: LocalBlock,
  schoolId: string,
  classId: string,
  lrn = String(100000 + ++learnersAdded),
): Promise<string> {
  const { id: studentId } = await block
    .collection('students')
    .create({ schoolId, lrn, firstName: `Learner ${lrn}`, lastName: 'Reyes' });
  await block
    .collection('enrollments')
    .create({ classId, studentId, enrolledAt: '2026-01-05', droppedAt: null });
  return studentId;
}

/** The app reads marks and scores in the order of their ids, which is none. */
const byId = (a: { id: string }, b: { id: string }) => (a.id < b.id ? -1 : 1);

const REUSABLE = [{ deletedAt: null }, { changeStatus: not('synced' as const) }];

/** Saves a register into the rows that it has, or into new ones. */
export function takeAttendance(
  { database, ownerId }: TeachersPhone,
  classId: string,
  date: string,
  marks: Record<string, AttendanceStatus>,
  remarks: string | null = null,
): Promise<void> {
  return database.write(async (block) => {
    const attendance = block.collection('attendance');
    const stored = await attendance
      .where({ classId, date, studentId: oneOf(Object.keys(marks)) })
      .whereAny(REUSABLE)
      .fetch();
    const reusable = rowsToReuse(stored.sort(byId));
    const recorded = { remarks, recordedBy: ownerId, deletedAt: null };
    for (const [studentId, status] of Object.entries(marks)) {
      const id = reusable.get(studentId)?.id;
      if (id) await attendance.update(id, { status, ...recorded });
      else await attendance.create({ classId, studentId, date, status, ...recorded });
    }
  });
}

/** Saves a score for learners into the rows that it has, or into new ones. */
export function saveScores(
  { database, ownerId }: TeachersPhone,
  gradeItemId: string,
  studentIds: readonly string[],
  score: number,
): Promise<void> {
  return database.write(async (block) => {
    const scores = block.collection('grade_scores');
    const stored = await scores
      .where({ gradeItemId, studentId: oneOf(studentIds) })
      .whereAny(REUSABLE)
      .fetch();
    const reusable = rowsToReuse(stored.sort(byId));
    const recorded = { score, recordedBy: ownerId, deletedAt: null };
    for (const studentId of studentIds) {
      const id = reusable.get(studentId)?.id;
      if (id) await scores.update(id, recorded);
      else await scores.create({ gradeItemId, studentId, ...recorded });
    }
  });
}

/** Clears a saved register and gives the numbers of the learners who stood in it. */
export function clearAttendance(
  phone: TeachersPhone,
  classId: string,
  date: string,
): Promise<string[]> {
  return phone.database.write(async (block) => {
    const attendance = block.collection('attendance');
    const rows = await attendance.where({ classId, date, deletedAt: null }).fetch();
    await attendance.updateAll(rows.map(({ id }) => ({ id, deletedAt: new Date() })));
    const learners = await block
      .collection('students')
      .where({ id: oneOf(rows.map(({ studentId }) => studentId)) })
      .fetch();
    return learners.map(({ lrn }) => lrn);
  });
}
