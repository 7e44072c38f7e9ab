import { useSessionStore } from '@/backend/session/sessionStore';
import { database, type LocalRecords } from '../database';
import type { Class, SchoolMembership, Student } from '../models';

// What the signed-in teacher may read and change, decided from the records on this phone. Inside a
// write block, pass the block on: the check and the change then see the same records.

/**
 * What a class is needed for: showing its records, recording new work in it, changing the class
 * itself, or changing who is enrolled.
 */
export type ClassAccessNeed = 'read' | 'record' | 'manage' | 'roster';

export type ClassAccessMode = 'teacher_managed' | 'school_managed';

export function currentTeacherId(): string {
  const id = useSessionStore.getState().session?.user?.id;
  if (!id) throw new Error('Sign in to open your local records.');
  return id;
}

export const readMemberships = async (
  records: LocalRecords = database,
): Promise<SchoolMembership[]> =>
  records.collection('school_memberships').where({ profileId: currentTeacherId() }).fetch();

export type ActiveMembershipSchools = {
  schoolIds: Set<string>;
  /** False while the phone holds no membership of the teacher: every school is then allowed. */
  ready: boolean;
};

export async function readActiveMembershipSchoolIds(
  records: LocalRecords = database,
): Promise<ActiveMembershipSchools> {
  const memberships = await readMemberships(records);
  const active = memberships.filter(({ status }) => status === 'active');
  return {
    schoolIds: new Set(active.map(({ schoolId }) => schoolId)),
    ready: memberships.length > 0,
  };
}

/** Until the first membership has arrived by sync, the teacher counts as a member of every school. */
export async function hasActiveMembership(
  schoolId: string,
  records: LocalRecords = database,
): Promise<boolean> {
  const { schoolIds, ready } = await readActiveMembershipSchoolIds(records);
  return !ready || schoolIds.has(schoolId);
}

/** The schools of every active membership on this phone, whoever it belongs to. */
export async function readLocalActiveMembershipIds(
  records: LocalRecords = database,
): Promise<Set<string>> {
  const active = await records.collection('school_memberships').where({ status: 'active' }).fetch();
  return new Set(active.map(({ schoolId }) => schoolId));
}

export async function canReadClass(
  { deletedAt, teacherId, accessMode, schoolId }: Class,
  records: LocalRecords = database,
): Promise<boolean> {
  if (deletedAt || teacherId !== currentTeacherId()) return false;
  return accessMode === 'teacher_managed' || hasActiveMembership(schoolId, records);
}

export const canAccessClassLocally = canReadClass;

/** Learners of a school that is no personal workspace are managed by the school. */
export async function canManageSchoolStudents(
  schoolId: string,
  records: LocalRecords = database,
): Promise<boolean> {
  const school = await records.collection('schools').find(schoolId);
  if (!school?.isPersonal || school.deletedAt) return false;
  return hasActiveMembership(schoolId, records);
}

/** The class, when the teacher may use it for that need. Refuses with the text that the teacher reads. */
export async function requireClassAccess(
  classId: string,
  need: ClassAccessNeed = 'record',
  records: LocalRecords = database,
): Promise<Class> {
  const found = await records.collection('classes').find(classId);
  if (!found || !(await canReadClass(found, records))) {
    throw new Error(
      'This class is no longer available to your account. Refresh school access in Sync.',
    );
  }
  if (found.isArchived && (need === 'record' || need === 'roster')) {
    throw new Error('Restore this archived class before recording new work.');
  }
  if (found.accessMode !== 'teacher_managed' && (need === 'manage' || need === 'roster')) {
    throw new Error('Your school administrator manages this class and its roster.');
  }
  if (need === 'roster' && !(await canManageSchoolStudents(found.schoolId, records))) {
    throw new Error('Your school administrator manages student enrollment.');
  }
  return found;
}

/** The learner, when the teacher may change their information. */
export async function requireStudentManagement(
  studentId: string,
  records: LocalRecords = database,
): Promise<Student> {
  const student = await records.collection('students').get(studentId);
  if (student.deletedAt || !(await canManageSchoolStudents(student.schoolId, records))) {
    throw new Error('Your school administrator manages this student’s information.');
  }
  return student;
}
