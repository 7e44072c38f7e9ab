import { groupBy } from '@/domain/groupBy';
import type { DeliveryChannel } from '@/domain/messages/queueRequests';
import { type EnrolledLearner, readRoster } from '@/features/students/roster/roster';
import { oneOf } from '@/platform/database/comparisons';
import { canManageSchoolStudents, requireClassAccess } from '@/records/access/accessRules';
import { database } from '@/records/database';
import type { ParentContact } from '@/records/models';

/** Whom a message is for: the learners of whole classes, or those of some at-risk flags. */
export type Audience = {
  classIds: readonly string[];
  flagIds: readonly string[];
  channels: readonly DeliveryChannel[];
};

/** A contact on one channel, or a learner who has no contact. */
export type GuardianAudienceRow = {
  studentId: string;
  classId: string;
  name: string;
  contactId: string | null;
  guardian: string;
  channel: DeliveryChannel | null;
  recipient: string | null;
  /** Why no message can go there; null when one can. */
  reason: string | null;
};

type Learner = Pick<EnrolledLearner, 'studentId' | 'displayName'> & { classId: string };

/** Who could be reached, as far as the records on this phone tell. */
export async function readGuardianAudience(
  workspaceId: string,
  { classIds, flagIds, channels }: Audience,
): Promise<GuardianAudienceRow[]> {
  const flags = await readOpenFlags(flagIds);
  const wantedIds = flagIds.length > 0 ? new Set(flags.map(({ classId }) => classId)) : classIds;
  const classes = await Promise.all([...wantedIds].map((id) => requireClassAccess(id, 'read')));
  if (classes.some(({ schoolId }) => schoolId !== workspaceId)) return [];

  const rosters = await Promise.all(
    classes
      .filter(({ isArchived }) => !isArchived)
      .map(async ({ id }) => (await readRoster(id)).map((row) => ({ ...row, classId: id }))),
  );
  const flagged = new Set(flags.map(({ classId, studentId }) => `${classId}:${studentId}`));
  const learners = rosters
    .flat()
    .filter(
      ({ classId, studentId }) => flagIds.length === 0 || flagged.has(`${classId}:${studentId}`),
    );
  const contacts = await readContacts(learners);
  const noContact = (await canManageSchoolStudents(workspaceId))
    ? 'Add a contact to enable parent/guardian messages.'
    : 'Ask your school administrator to add a contact person.';
  return learners.flatMap((learner) =>
    audienceRows(learner, contacts.get(learner.studentId) ?? [], channels, noContact),
  );
}

const readOpenFlags = async (ids: readonly string[]) =>
  ids.length === 0
    ? []
    : database
        .collection('at_risk_flags')
        .where({ id: oneOf([...ids]), deletedAt: null, resolvedAt: null })
        .fetch();

async function readContacts(learners: readonly Learner[]): Promise<Map<string, ParentContact[]>> {
  if (learners.length === 0) return new Map();
  const studentIds = [...new Set(learners.map(({ studentId }) => studentId))];
  const contacts = await database
    .collection('parent_contacts')
    .where({ studentId: oneOf(studentIds), deletedAt: null })
    .fetch();
  return groupBy(contacts, ({ studentId }) => studentId);
}

function audienceRows(
  { studentId, classId, displayName: name }: Learner,
  contacts: readonly ParentContact[],
  channels: readonly DeliveryChannel[],
  noContact: string,
): GuardianAudienceRow[] {
  const learner = { studentId, classId, name };
  if (contacts.length === 0) {
    return [
      {
        ...learner,
        contactId: null,
        guardian: 'No parent/guardian contact',
        channel: null,
        recipient: null,
        reason: noContact,
      },
    ];
  }
  return contacts.flatMap((contact) =>
    channels.map((channel) => ({
      ...learner,
      contactId: contact.id,
      guardian: contact.fullName,
      channel,
      recipient: addressOf(contact, channel),
      reason: obstacleTo(contact, channel),
    })),
  );
}

const addressOf = ({ mobileNumber, email }: ParentContact, channel: DeliveryChannel) =>
  channel === 'sms' ? mobileNumber : email;

function obstacleTo(contact: ParentContact, channel: DeliveryChannel): string | null {
  if (contact.optedOut) return 'Opted out';
  if (!contact.consentGivenAt) return 'Consent not recorded';
  if (addressOf(contact, channel)) return null;
  return channel === 'sms' ? 'No mobile number' : 'No email address';
}
