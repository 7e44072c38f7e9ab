import { type ContactRecord, contactSchema } from '@/domain/people/guardianContact';
import { not } from '@/platform/database/comparisons';
import { requireClassAccess, requireStudentManagement } from '@/records/access/accessRules';
import { database, type LocalRecords } from '@/records/database';
import type { ParentContact } from '@/records/models';
import { BLANK_CONTACT, type ContactEntries, formOf, inputOf, withChanges } from './contactForm';

/** Stands below the contacts, and tells why no message goes while one of them is unsent. */
export const SYNC_CONTACTS_FIRST =
  'Contact edits save offline. Sync them before sending. The server checks consent again before each delivery.';

const liveContacts = (studentId: string, records: LocalRecords = database) =>
  records.collection('parent_contacts').where({ studentId, deletedAt: null });

/** The parents and guardians of a learner of the class, dropped ones included. */
export async function readParentContacts(
  studentId: string,
  classId: string,
): Promise<ParentContact[]> {
  await requireClassAccess(classId, 'read');
  const enrollments = database.collection('enrollments');
  if ((await enrollments.where({ classId, studentId, deletedAt: null }).count()) === 0) {
    throw new Error('This student is not enrolled in this class.');
  }
  return liveContacts(studentId).fetch();
}

/**
 * Writes what the teacher has changed over what is stored by now, or adds a contact. A learner has
 * one primary contact: the last that was saved as such.
 */
export async function saveParentContact(
  studentId: string,
  changes: Partial<ContactEntries>,
  contactId?: string,
): Promise<void> {
  await database.write(async (block) => {
    await requireStudentManagement(studentId, block);
    const contacts = block.collection('parent_contacts');
    const stored = contactId
      ? (await liveContacts(studentId, block).where({ id: contactId }).fetch())[0]
      : null;
    if (stored === undefined) throw new Error('This contact is no longer available.');

    const form = withChanges(stored ? formOf(stored) : BLANK_CONTACT, changes);
    const contact = columnsOf(contactSchema.parse(inputOf(form)), stored);
    if (contact.isPrimary) {
      const others = await liveContacts(studentId, block)
        .where({ isPrimary: true, id: not(contactId ?? '') })
        .fetch();
      for (const { id } of others) await contacts.update(id, { isPrimary: false });
    }
    if (stored) await contacts.update(stored.id, contact);
    else await contacts.create({ studentId, ...contact });
  });
}

/** Consent and opt-out keep the time at which they were first recorded. */
function columnsOf({ consent, ...contact }: ContactRecord, stored: ParentContact | null) {
  const now = new Date();
  const consentGivenAt = stored?.consentGivenAt ?? null;
  const mobileNumber = contact.mobileNumber ?? null;
  const email = contact.email ?? null;
  // Consent was given for one number and address, and may count again once the opt-out ends.
  const isReachedAsBefore = mobileNumber === stored?.mobileNumber && email === stored.email;
  const optedOut = consent === 'opted-out';
  return {
    fullName: contact.fullName,
    relationship: contact.relationship || null,
    mobileNumber,
    email,
    isPrimary: contact.isPrimary,
    consentGivenAt: {
      granted: consentGivenAt ?? now,
      unknown: null,
      'opted-out': isReachedAsBefore ? consentGivenAt : null,
    }[consent],
    optedOut,
    optedOutAt: optedOut ? (stored?.optedOutAt ?? now) : null,
  };
}

/** Takes a contact off the learner. The server learns of it with the next sync. */
export async function removeParentContact(studentId: string, contactId: string): Promise<void> {
  await database.write(async (block) => {
    await requireStudentManagement(studentId, block);
    const contacts = block.collection('parent_contacts');
    const contact = await contacts.get(contactId);
    if (contact.studentId !== studentId) {
      throw new Error('This contact belongs to another student.');
    }
    await contacts.update(contactId, { deletedAt: new Date() });
  });
}
