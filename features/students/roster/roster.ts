import { isEnrolledOn } from '@/domain/school/enrolledOn';
import { oneOf } from '@/platform/database/comparisons';
import { requireClassAccess } from '@/records/access/accessRules';
import { compareTexts } from '@/records/compareTexts';
import { database } from '@/records/database';
import type { Enrollment } from '@/records/models';
import { useLiveQuery } from '@/records/queries/useLiveQuery';

/** A learner on a class's roster. */
export type EnrolledLearner = {
  enrollmentId: string;
  studentId: string;
  displayName: string;
  firstName: string;
  lastName: string;
  lrn: string;
  /** The day of the drop; null while enrolled. */
  droppedAt: string | null;
};

export const ROSTER_TABLES = ['enrollments', 'students', 'classes', 'school_memberships'] as const;

type RosterOptions = {
  includeDropped?: boolean;
  /** The roster as it stood that day, drops of the day included. */
  date?: string;
};

/** A class's roster by name: who is enrolled now, unless the options say otherwise. */
export async function readRoster(
  classId: string,
  options: RosterOptions = {},
): Promise<EnrolledLearner[]> {
  await requireClassAccess(classId, 'read');
  const all = await database.collection('enrollments').where({ classId, deletedAt: null }).fetch();
  const enrollments = all.filter((enrollment) => isWanted(enrollment, options));
  if (enrollments.length === 0) return [];
  const students = await database
    .collection('students')
    .where({ id: oneOf(enrollments.map(({ studentId }) => studentId)), deletedAt: null })
    .fetch();
  const byId = new Map(students.map((student) => [student.id, student]));
  return enrollments
    .flatMap(({ id, droppedAt, studentId }) => {
      const student = byId.get(studentId);
      if (!student) return [];
      const { displayName, firstName, lastName, lrn } = student;
      return [{ enrollmentId: id, studentId, displayName, firstName, lastName, lrn, droppedAt }];
    })
    .sort((a, b) => compareTexts(a.displayName, b.displayName));
}

function isWanted(enrollment: Enrollment, { includeDropped, date }: RosterOptions) {
  return date ? isEnrolledOn(enrollment, date) : includeDropped || !enrollment.droppedAt;
}

const NO_LEARNERS: EnrolledLearner[] = [];

export function useRoster(classId: string | null) {
  const { data, ...query } = useLiveQuery({
    name: 'roster',
    tables: ROSTER_TABLES,
    key: classId,
    read: () => readRoster(classId ?? ''),
    initial: NO_LEARNERS,
  });
  return { roster: data, ...query };
}
