import type { Session } from '@supabase/supabase-js';
import { useSessionStore } from '@/backend/session/sessionStore';
import { database } from '../database';
import {
  type ClassAccessNeed,
  canManageSchoolStudents,
  currentTeacherId,
  hasActiveMembership,
  readActiveMembershipSchoolIds,
  readLocalActiveMembershipIds,
  requireClassAccess,
  requireStudentManagement,
} from './accessRules';

const signIn = (id: string | null) =>
  useSessionStore.setState({ session: id === null ? null : ({ user: { id } } as Session) });

const deletedAt = new Date();
const UNAVAILABLE =
  'This class is no longer available to your account. Refresh school access in Sync.';
const ARCHIVED = 'Restore this archived class before recording new work.';
const SCHOOL_MANAGES_CLASS = 'Your school administrator manages this class and its roster.';
const SCHOOL_MANAGES_ENROLMENT = 'Your school administrator manages student enrollment.';
const SCHOOL_MANAGES_LEARNER = 'Your school administrator manages this student’s information.';

const own = { teacherId: 'me', accessMode: 'teacher_managed' };
const ofSchool = { teacherId: 'me', accessMode: 'school_managed' };

beforeEach(async () => {
  signIn('me');
  await database.write(async (block) => {
    await block.reset();
    await block
      .collection('schools')
      .createAll([
        { id: 'personal', isPersonal: true },
        { id: 'school' },
        { id: 'left', isPersonal: true },
        { id: 'deleted', isPersonal: true, deletedAt },
      ]);
    await block.collection('classes').createAll([
      { id: 'own', schoolId: 'personal', ...own },
      { id: 'own in school', schoolId: 'school', ...own },
      { id: 'archived', schoolId: 'personal', ...own, isArchived: true },
      { id: 'school’s', schoolId: 'school', ...ofSchool },
      { id: 'school’s archived', schoolId: 'school', ...ofSchool, isArchived: true },
      { id: 'left school’s', schoolId: 'left', ...ofSchool },
      { id: 'deleted', schoolId: 'personal', ...own, deletedAt },
      { id: 'colleague’s', schoolId: 'school', ...own, teacherId: 'other' },
    ]);
    await block.collection('students').createAll([
      { id: 'mine', schoolId: 'personal' },
      { id: 'school’s', schoolId: 'school' },
      { id: 'deleted', schoolId: 'personal', deletedAt },
    ]);
    const memberships = [
      ['me', 'personal', 'active'],
      ['me', 'school', 'active'],
      ['me', 'left', 'inactive'],
      ['other', 'left', 'active'],
    ] as const;
    await block
      .collection('school_memberships')
      .createAll(
        memberships.map(([profileId, schoolId, status]) => ({ profileId, schoolId, status })),
      );
  });
});

const NEEDS: ClassAccessNeed[] = ['read', 'record', 'manage', 'roster'];

test.each<[string, (string | null)[]]>([
  ['own', [null, null, null, null]],
  ['own in school', [null, null, null, SCHOOL_MANAGES_ENROLMENT]],
  ['archived', [null, ARCHIVED, null, ARCHIVED]],
  ['school’s', [null, null, SCHOOL_MANAGES_CLASS, SCHOOL_MANAGES_CLASS]],
  ['school’s archived', [null, ARCHIVED, SCHOOL_MANAGES_CLASS, ARCHIVED]],
  ['left school’s', [UNAVAILABLE, UNAVAILABLE, UNAVAILABLE, UNAVAILABLE]],
  ['deleted', [UNAVAILABLE, UNAVAILABLE, UNAVAILABLE, UNAVAILABLE]],
  ['colleague’s', [UNAVAILABLE, UNAVAILABLE, UNAVAILABLE, UNAVAILABLE]],
  ['unknown', [UNAVAILABLE, UNAVAILABLE, UNAVAILABLE, UNAVAILABLE]],
])('the class "%s" for reading, recording, managing and its roster', async (id, refusals) => {
  const outcomes = await Promise.all(
    NEEDS.map((need) =>
      requireClassAccess(id, need).then(
        (found) => (found.id === id ? null : found.id),
        (error: Error) => error.message,
      ),
    ),
  );
  expect(outcomes).toEqual(refusals);
});

test('without a need, a class is needed for recording', async () => {
  await expect(requireClassAccess('archived')).rejects.toThrow(ARCHIVED);
});

test('learners are managed in a personal workspace with an active membership only', async () => {
  expect((await requireStudentManagement('mine')).id).toBe('mine');
  await expect(requireStudentManagement('school’s')).rejects.toThrow(SCHOOL_MANAGES_LEARNER);
  await expect(requireStudentManagement('deleted')).rejects.toThrow(SCHOOL_MANAGES_LEARNER);
  await expect(requireStudentManagement('unknown')).rejects.toThrow('There is no record');
  expect(await canManageSchoolStudents('left')).toBe(false);
  expect(await canManageSchoolStudents('deleted')).toBe(false);
});

test('memberships count by school, and as all schools while there are none', async () => {
  expect(await readActiveMembershipSchoolIds()).toEqual({
    schoolIds: new Set(['personal', 'school']),
    ready: true,
  });
  expect([await hasActiveMembership('left'), await hasActiveMembership('unknown')]).toEqual([
    false,
    false,
  ]);
  expect(await readLocalActiveMembershipIds()).toEqual(new Set(['personal', 'school', 'left']));

  signIn('new');
  expect(await hasActiveMembership('unknown')).toBe(true);
  expect(await readActiveMembershipSchoolIds()).toEqual({ schoolIds: new Set(), ready: false });
});

test('a check inside a write block sees what the block wrote', async () => {
  await database.write(async (block) => {
    await block.collection('classes').update('own', { isArchived: true });
    await expect(requireClassAccess('own', 'record', block)).rejects.toThrow(ARCHIVED);
  });
});

test('signed out, rules that need the teacher refuse and the others answer', async () => {
  signIn(null);
  const refusal = 'Sign in to open your local records.';
  expect(currentTeacherId).toThrow(refusal);
  await expect(hasActiveMembership('school')).rejects.toThrow(refusal);
  await expect(requireClassAccess('own')).rejects.toThrow(refusal);
  await expect(requireClassAccess('deleted')).rejects.toThrow(UNAVAILABLE);
  expect(await canManageSchoolStudents('school')).toBe(false);
});
