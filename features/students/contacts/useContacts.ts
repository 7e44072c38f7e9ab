import { canManageSchoolStudents, requireClassAccess } from '@/records/access/accessRules';
import { database } from '@/records/database';
import { useWorkspaceQuery } from '@/records/workspaces/useWorkspaceQuery';
import { type ContactForm, formOf } from './contactForm';
import { readParentContacts } from './parentContacts';

export type StoredContact = { id: string; form: ContactForm };

type ContactsPage = { contacts: StoredContact[]; studentName: string; mayEdit: boolean };

const NO_CONTACTS: ContactsPage = { contacts: [], studentName: '', mayEdit: false };

async function readContactsPage(
  workspaceId: string,
  studentId: string,
  classId: string,
): Promise<ContactsPage> {
  const { schoolId } = await requireClassAccess(classId, 'read');
  if (schoolId !== workspaceId) {
    throw new Error('Open this student from the selected workspace.');
  }
  const contacts = await readParentContacts(studentId, classId);
  const student = await database.collection('students').get(studentId);
  return {
    contacts: contacts.map((contact) => ({ id: contact.id, form: formOf(contact) })),
    studentName: student.displayName,
    mayEdit: await canManageSchoolStudents(student.schoolId),
  };
}

/** The contacts of a learner, seen from one of their classes. */
export function useContacts(studentId: string, classId: string) {
  const { data, ...query } = useWorkspaceQuery({
    name: 'student-contacts',
    tables: [
      'parent_contacts',
      'students',
      'enrollments',
      'classes',
      'schools',
      'school_memberships',
    ],
    key: `${studentId}:${classId}`,
    read: (workspaceId) => readContactsPage(workspaceId, studentId, classId),
    initial: NO_CONTACTS,
    reportErrors: false,
  });
  return { ...data, ...query };
}
