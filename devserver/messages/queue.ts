import type {
  DeliveryChannel,
  DeliverySchedule,
  QueueSummary,
} from '@/domain/messages/queueRequests';
import type { Records } from '../backend';
import { addDays, manilaDateKey, manilaMoment } from '../manilaDates';
import type { Delivery } from '../store/serverTables';
import type { WireRow } from '../store/wireRows';

type Contact = WireRow<'parent_contacts'>;

/** A learner who is reached through a class. */
export type Addressee = { schoolId: string; studentId: string };

type QueueOrder = {
  userId: string;
  template: Delivery['template'];
  channels: readonly DeliveryChannel[];
  schedule: DeliverySchedule;
  scheduledFor?: string;
};

/** Queues one message for each guardian and channel that may and can be used. */
export function queueMessages(
  records: Records,
  addressees: readonly Addressee[],
  { userId, template, channels, ...time }: QueueOrder,
): QueueSummary {
  const { store, clock, newId } = records;
  const summary = { skippedNoContact: 0, skippedNoConsent: 0, skippedOptedOut: 0 };
  const queued = new Map<string, Delivery>();
  for (const { schoolId, studentId } of addressees) {
    const contacts = store.where(
      'parent_contacts',
      (row) => row.student_id === studentId && row.deleted_at === null,
    );
    if (contacts.length === 0) summary.skippedNoContact += 1;
    for (const contact of contacts) {
      for (const channel of channels) {
        const obstacle = obstacleTo(contact, channel);
        if (obstacle) {
          summary[obstacle] += 1;
          continue;
        }
        // A learner in two of the classes still gets one message.
        queued.set(`${contact.id} ${channel}`, {
          id: newId(),
          school_id: schoolId,
          queued_by: userId,
          contact_id: contact.id,
          student_id: studentId,
          channel,
          recipient: addressOf(contact, channel) ?? '',
          template,
          status: 'pending',
          attempts: 0,
          max_attempts: 3,
          scheduled_for: dueTime(clock.now(), time),
          sent_at: null,
          last_error: null,
          provider_message_id: null,
          created_at: clock.iso(),
        });
      }
    }
  }
  store.write(() => {
    for (const row of queued.values()) store.put('notification_queue', row);
  });
  const recipients = new Set([...queued.values()].map((row) => row.contact_id)).size;
  return { queued: queued.size, recipients, ...summary };
}

type Obstacle = 'skippedOptedOut' | 'skippedNoConsent' | 'skippedNoContact';

export function obstacleTo(contact: Contact, channel: DeliveryChannel): Obstacle | null {
  if (contact.opted_out) return 'skippedOptedOut';
  if (contact.consent_given_at === null) return 'skippedNoConsent';
  return addressOf(contact, channel) ? null : 'skippedNoContact';
}

export function addressOf(contact: Contact, channel: DeliveryChannel): string | null {
  return channel === 'sms' ? contact.mobile_number : contact.email;
}

function dueTime(
  now: number,
  { schedule, scheduledFor }: Pick<QueueOrder, 'schedule' | 'scheduledFor'>,
): string {
  if (schedule === 'next_window') return manilaMoment(addDays(manilaDateKey(now), 1), '08:00');
  return new Date(scheduledFor ?? now).toISOString();
}
