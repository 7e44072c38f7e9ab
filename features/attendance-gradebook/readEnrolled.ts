import { isEnrolledOn } from '@/domain/school/enrolledOn';
import type { LocalBlock } from '@/records/database';
import type { Class } from '@/records/models';

export type Enrolment = { studentId: string; enrolledAt: string; droppedAt: string | null };

/** The enrolments of a class, with the learners whom its school still has. */
export const ENROLMENTS = `
  SELECT student_id AS studentId, enrolled_at AS enrolledAt, dropped_at AS droppedAt
  FROM enrollments JOIN students ON students.id = student_id
  WHERE class_id = ? AND enrollments.deleted_at IS NULL
    AND school_id = ? AND students.deleted_at IS NULL`;

/** The learners who were enrolled in the class that day; without a day, those who are now. */
export async function readEnrolled(
  block: LocalBlock,
  { id, schoolId }: Class,
  date: string | null,
): Promise<Set<string>> {
  const enrolments = await block.sql<Enrolment>(ENROLMENTS, [id, schoolId]);
  const enrolled = enrolments.filter((each) => (date ? isEnrolledOn(each, date) : !each.droppedAt));
  return new Set(enrolled.map(({ studentId }) => studentId));
}
