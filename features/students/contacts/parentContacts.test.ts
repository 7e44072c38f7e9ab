import type { ContactConsent } from '@/domain/people/guardianContact';
import { database } from '@/records/database';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import { type ContactEntries, reachOf } from './contactForm';
import { readParentContacts, removeParentContact, saveParentContact } from './parentContacts';

const EARLIER = new Date('2026-07-01T08:00:00Z');

beforeEach(async () => {
  await beginWithRecords(async (block) => {
    await block
      .collection('schools')
      .createAll([{ id: 'home', isPersonal: true }, { id: 'school' }]);
    await block
      .collection('classes')
      .createAll([
        { id: 'math', schoolId: 'home', teacherId: 'me', accessMode: 'teacher_managed' },
      ]);
    await block.collection('students').createAll([
      { id: 'ana', schoolId: 'home' },
      { id: 'ben', schoolId: 'home' },
      { id: 'pupil', schoolId: 'school' },
    ]);
    await block
      .collection('enrollments')
      .createAll([{ classId: 'math', studentId: 'ana', droppedAt: '2026-08-01' }]);
    await block.collection('parent_contacts').createAll([
      {
        id: 'mother',
        studentId: 'ana',
        fullName: 'Liza Reyes',
        mobileNumber: '+639171234567',
        isPrimary: true,
        consentGivenAt: EARLIER,
      },
      {
        id: 'father',
        studentId: 'ana',
        fullName: 'Jun Reyes',
        email: 'jun@example.com',
        consentGivenAt: EARLIER,
        optedOut: true,
        optedOutAt: EARLIER,
      },
      { id: 'aunt', studentId: 'ben', fullName: 'Tess Cruz', mobileNumber: '+639171112222' },
    ]);
  });
});

const contact = (id: string) => database.collection('parent_contacts').get(id);
const NEW_NUMBER = { mobileNumber: '0918 765 4321' };
const JUN = { mobileNumber: '', email: 'jun@example.com' };
const chosen = (consent: ContactConsent, over: ContactConsent, reach = JUN) => ({
  choice: { consent, over, reach: reachOf(reach) },
});

test.each<[string, string, Partial<ContactEntries>, object]>([
  ['a new number asks for consent again', 'mother', NEW_NUMBER, { consentGivenAt: null }],
  ['another name does not', 'mother', { fullName: 'Liza Cruz' }, { consentGivenAt: EARLIER }],
  [
    'consent given again keeps its first time',
    'mother',
    { ...NEW_NUMBER, ...chosen('granted', 'granted', { ...NEW_NUMBER, email: '' }) },
    { consentGivenAt: EARLIER, mobileNumber: '+639187654321' },
  ],
  [
    'consent for a number that another phone has replaced doesn’t hold for the new one',
    'aunt',
    chosen('granted', 'unknown', { ...NEW_NUMBER, email: '' }),
    { consentGivenAt: null, mobileNumber: '+639171112222' },
  ],
  [
    'a corrected address leaves an opt-out alone, and the consent for the old one ends',
    'father',
    { email: 'jun.reyes@example.com' },
    { optedOut: true, optedOutAt: EARLIER, consentGivenAt: null },
  ],
  [
    'an opt-out that another phone has brought outlasts a consent chosen before',
    'father',
    chosen('granted', 'unknown'),
    { optedOut: true, optedOutAt: EARLIER },
  ],
  [
    'consent after an opt-out ends it',
    'father',
    chosen('granted', 'opted-out'),
    { optedOut: false, optedOutAt: null, consentGivenAt: EARLIER },
  ],
  [
    'an opt-out gets its time',
    'mother',
    chosen('opted-out', 'granted'),
    { optedOut: true, optedOutAt: expect.any(Date), consentGivenAt: EARLIER },
  ],
])('%s', async (_case, id, changes, stored) => {
  const { studentId } = await contact(id);
  await saveParentContact(studentId, changes, id);
  expect(await contact(id)).toMatchObject(stored);
});

test('the last contact that is saved as primary is the only one', async () => {
  await saveParentContact('ana', { fullName: 'Lola Nena', ...NEW_NUMBER, isPrimary: true });
  await saveParentContact('ana', { relationship: 'Father' }, 'father');
  const contacts = await readParentContacts('ana', 'math');
  expect(contacts.filter(({ isPrimary }) => isPrimary)).toMatchObject([
    { fullName: 'Lola Nena', mobileNumber: '+639187654321', consentGivenAt: null },
  ]);
});

test('refuses what can’t be saved or removed, and writes nothing', async () => {
  await removeParentContact('ana', 'mother');
  await expect(saveParentContact('ana', { fullName: 'Liza' }, 'mother')).rejects.toThrow(
    'This contact is no longer available.',
  );
  await expect(saveParentContact('ana', { email: '' }, 'father')).rejects.toThrow(
    'Add a mobile number or email address.',
  );
  await expect(removeParentContact('ben', 'father')).rejects.toThrow(
    'This contact belongs to another student.',
  );
  await expect(saveParentContact('pupil', { fullName: 'X', ...NEW_NUMBER })).rejects.toThrow(
    'Your school administrator manages this student’s information.',
  );
  await expect(readParentContacts('ben', 'math')).rejects.toThrow('is not enrolled');
  expect(await readParentContacts('ana', 'math')).toMatchObject([{ id: 'father', optedOut: true }]);
});
