import { requireClassAccess, requireStudentManagement } from '@/records/access/accessRules';
import { classNames, readStructure } from '@/records/classes/teacherClasses';
import { database } from '@/records/database';
import type { Class, Enrollment, Student } from '@/records/models';
import type { EnrollmentChangeTarget } from '../roster/StudentEnrollmentConfirmation';

export const EDITOR_TABLES = [
  'classes',
  'students',
  'enrollments',
  'school_memberships',
  'schools',
  'subjects',
  'sections',
  'grade_levels',
] as const;

export type EditedStudent = {
  student: Student | null;
  /** The enrolment to restore, of a learner who was dropped from the class. */
  dropped: EnrollmentChangeTarget | null;
};

/** Whether the teacher may put learners into this class, and the learner to edit if there is one. */
export async function readStudentEditor(
  classId: string,
  studentId: string | null,
): Promise<EditedStudent> {
  const schoolClass = await requireClassAccess(classId, 'roster');
  if (studentId === null) return { student: null, dropped: null };
  const student = await requireStudentManagement(studentId);
  const enrollments = await database
    .collection('enrollments')
    .where({ classId, studentId, deletedAt: null })
    .fetch();
  const [first] = enrollments;
  if (!first) throw new Error('This student is not enrolled in this class.');
  const isEnrolled = enrollments.some(({ droppedAt }) => droppedAt === null);
  return {
    student,
    dropped: isEnrolled ? null : await nameEnrollment(first, student, schoolClass),
  };
}

async function nameEnrollment(
  { id, droppedAt }: Enrollment,
  { displayName }: Student,
  schoolClass: Class,
): Promise<EnrollmentChangeTarget> {
  return {
    enrollmentId: id,
    ...classNames(await readStructure([schoolClass]), schoolClass),
    droppedAt,
    studentName: displayName,
  };
}
