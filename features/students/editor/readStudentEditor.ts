import { requireClassAccess, requireStudentManagement } from '@/records/access/accessRules';
import { database } from '@/records/database';
import type { Student } from '@/records/models';

export type EditedStudent = { student: Student | null };

/** Whether the teacher may put learners into this class, and the learner to edit if there is one. */
export async function readStudentEditor(
  classId: string,
  studentId: string | null,
): Promise<EditedStudent> {
  await requireClassAccess(classId, 'roster');
  if (studentId === null) return { student: null };
  const student = await requireStudentManagement(studentId);
  const enrollments = database.collection('enrollments');
  if ((await enrollments.where({ classId, studentId, deletedAt: null }).count()) === 0) {
    throw new Error('This student is not enrolled in this class.');
  }
  return { student };
}
