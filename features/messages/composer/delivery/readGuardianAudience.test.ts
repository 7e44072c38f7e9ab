import type { Session } from '@supabase/supabase-js';
import { useSessionStore } from '@/backend/session/sessionStore';
import { database } from '@/records/database';
import { type Audience, readGuardianAudience } from './readGuardianAudience';

const CONSENT = { consentGivenAt: new Date('2026-06-01') };
const own = { schoolId: 'home', teacherId: 'me', accessMode: 'teacher_managed' };
const enrolled = { enrolledAt: '2026-06-15' };

beforeAll(async () => {
  useSessionStore.setState({ session: { user: { id: 'me' } } as Session });
  await database.write(async (block) => {
    await block.collection('schools').create({ id: 'home', isPersonal: true });
    await block.collection('classes').createAll([
      { id: 'math', ...own },
      { id: 'arts', ...own },
      { id: 'archived', ...own, isArchived: true },
      { id: 'elsewhere', ...own, schoolId: 'school' },
      { id: 'foreign', ...own, teacherId: 'other' },
    ]);
    await block.collection('students').createAll(
      ['Ana', 'Ben', 'Cara', 'Dan'].map((id) => ({
        id,
        schoolId: 'home',
        firstName: id,
        lastName: 'Cruz',
      })),
    );
    await block.collection('enrollments').createAll([
      { classId: 'math', studentId: 'Ana', ...enrolled },
      { classId: 'math', studentId: 'Ben', ...enrolled },
      { classId: 'math', studentId: 'Dan', ...enrolled, droppedAt: '2026-08-01' },
      { classId: 'arts', studentId: 'Ana', ...enrolled },
      { classId: 'archived', studentId: 'Cara', ...enrolled },
      { classId: 'elsewhere', studentId: 'Cara', ...enrolled },
    ]);
    await block.collection('parent_contacts').createAll([
      { studentId: 'Ana', fullName: 'Liza', mobileNumber: '+639171234567', ...CONSENT },
      { studentId: 'Ana', fullName: 'Noel', email: 'noel@example.com', optedOut: true },
      { studentId: 'Ana', fullName: 'Gone', ...CONSENT, deletedAt: new Date() },
    ]);
    await block.collection('at_risk_flags').createAll([
      { id: 'open', classId: 'math', studentId: 'Ana' },
      { id: 'second', classId: 'math', studentId: 'Ana' },
      { id: 'resolved', classId: 'math', studentId: 'Ben', resolvedAt: new Date() },
    ]);
  });
});

async function audience(wanted: Partial<Audience>) {
  const all: Audience = { classIds: [], flagIds: [], channels: ['email', 'sms'], ...wanted };
  const rows = await readGuardianAudience('home', all);
  return rows.map(({ name, guardian, channel, reason }) =>
    [name, guardian, channel, reason].filter((part) => part !== null).join(' | '),
  );
}

const ANA = [
  'Cruz, Ana | Liza | email | No email address',
  'Cruz, Ana | Liza | sms',
  'Cruz, Ana | Noel | email | Opted out',
  'Cruz, Ana | Noel | sms | Opted out',
];
const BEN =
  'Cruz, Ben | No parent/guardian contact | Add a contact to enable parent/guardian messages.';

test.each<[string, Partial<Audience>, string[]]>([
  ['a class, without who has left it', { classIds: ['math'] }, [...ANA, BEN]],
  ['classes that share a learner', { classIds: ['math', 'arts'] }, [...ANA, BEN, ...ANA]],
  ['an archived class', { classIds: ['archived'] }, []],
  ['a class of another workspace', { classIds: ['math', 'elsewhere'] }, []],
  ['two findings about one learner', { flagIds: ['open', 'second'] }, ANA],
  ['a finding that is resolved', { flagIds: ['resolved'] }, []],
])('%s', async (_case, wanted, rows) => {
  expect(await audience(wanted)).toEqual(rows);
});

test('a learner of a school gets a contact from its administrator', async () => {
  const wanted = { classIds: ['elsewhere'], flagIds: [], channels: [] };
  const [row] = await readGuardianAudience('school', wanted);
  expect(row?.reason).toBe('Ask your school administrator to add a contact person.');
});

test('a class that the teacher may not read fails the preview', async () => {
  await expect(audience({ classIds: ['math', 'foreign'] })).rejects.toThrow('no longer available');
});
