import type { AttendanceStatus } from '@/domain/school/attendance';
import { not, oneOf } from '@/platform/database/comparisons';
import type { LocalBlock } from '@/records/database';
import type { Phone } from './phone';

/** A phone with a teacher signed in. */
export type TeachersPhone = { database: Phone['database']; ownerId: string };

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

export type Classroom = Awaited<ReturnType<typeof addClass>>;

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

/** Saves a register: into its live rows, else into cleared ones that were not sent, else into new ones. */
export function takeAttendance(
  phone: TeachersPhone,
  classId: string,
  date: string,
  marks: Record<string, AttendanceStatus>,
): Promise<void> {
  return phone.database.write(async (block) => {
    const attendance = block.collection('attendance');
    const stored = await attendance
      .where({ classId, date, studentId: oneOf(Object.keys(marks)) })
      .whereAny([{ deletedAt: null }, { changeStatus: not('synced') }])
      .fetch();
    const deletedFirst = stored.sort((a, b) => Number(!a.deletedAt) - Number(!b.deletedAt));
    const reusable = new Map(deletedFirst.map((row) => [row.studentId, row.id]));
    const recordedBy = phone.ownerId;
    for (const [studentId, status] of Object.entries(marks)) {
      const id = reusable.get(studentId);
      if (id) await attendance.update(id, { status, recordedBy, remarks: null, deletedAt: null });
      else await attendance.create({ classId, studentId, date, status, recordedBy });
    }
  });
}

/** Clears a saved register. */
export function clearAttendance(
  phone: TeachersPhone,
  classId: string,
  date: string,
): Promise<void> {
  return phone.database.write(async (block) => {
    const attendance = block.collection('attendance');
    const rows = await attendance.where({ classId, date, deletedAt: null }).fetch();
    await attendance.updateAll(rows.map(({ id }) => ({ id, deletedAt: new Date() })));
  });
}
