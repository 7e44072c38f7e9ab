import type { FlagCard } from '@/records/flags/atRiskFlags';
import type { DeliveryRecord, DeliveryStatus } from '../ledger/deliveryRecords';
import { maskRecipient } from '../ledger/maskRecipient';

/** What happened around a learner: a flag was raised, or a message went to a parent. */
export type ActivityItem = {
  /** "flag:" or "message:", followed by the id of the record. */
  id: string;
  feed: 'notifications' | 'messages';
  tone: 'brand' | 'success' | 'danger';
  chip: 'danger' | 'warning' | 'info' | 'success';
  label: 'At-Risk Flag' | 'SMS' | 'Email';
  title: string;
  body: string;
  /** When it happened, in epoch milliseconds. */
  at: number;
  action: 'View student' | 'View delivery';
  href: string;
  unread: boolean;
};

type Activity = Omit<ActivityItem, 'unread'>;

function flagActivity(flag: FlagCard): Activity {
  const { studentName, classLabel, why, classId } = flag;
  const isCritical = flag.severity === 'critical';
  return {
    id: `flag:${flag.id}`,
    feed: 'notifications',
    tone: isCritical ? 'danger' : 'brand',
    chip: isCritical ? 'danger' : 'warning',
    label: 'At-Risk Flag',
    // A newer server may raise flags for reasons that this app has no words for.
    title: flag.reason ? `${flag.reason} flag raised` : 'At-Risk Flag',
    body: `${studentName}${classLabel && ` · ${classLabel}`}${why ? ` — ${why}` : ''}`,
    at: flag.flaggedAt,
    action: 'View student',
    href: `/students/${flag.studentId}${classId ? `?classId=${encodeURIComponent(classId)}` : ''}`,
  };
}

type StatusWords = Pick<Activity, 'tone' | 'title'> & { detail: string };

const QUEUED: StatusWords = { tone: 'brand', title: 'Delivery queued', detail: 'is queued' };

const STATUS_WORDS: Partial<Record<string, StatusWords>> = {
  sent: { tone: 'success', title: 'Delivery confirmed', detail: 'was delivered' },
  failed: { tone: 'danger', title: 'Delivery failed', detail: 'could not be delivered' },
  sending: { tone: 'brand', title: 'Delivery in progress', detail: 'is being sent' },
  cancelled: { tone: 'brand', title: 'Delivery cancelled', detail: 'was cancelled' },
} satisfies Partial<Record<DeliveryStatus, StatusWords>>;

const templateWords = (template: string) =>
  template.replaceAll(/[_-]+/g, ' ').replaceAll(/(^|\s)\S/g, (initial) => initial.toUpperCase());

function deliveryActivity(record: DeliveryRecord): Activity {
  const { tone, title, detail } = STATUS_WORDS[record.status] ?? QUEUED;
  const isSms = record.channel === 'sms';
  const recipient = maskRecipient(record.recipient, record.channel);
  return {
    id: `message:${record.id}`,
    feed: 'messages',
    tone,
    chip: isSms ? 'info' : 'success',
    label: isSms ? 'SMS' : 'Email',
    title,
    body: `${templateWords(record.template)} for ${recipient} ${detail}.`,
    at: Date.parse(record.sentAt ?? record.createdAt),
    action: 'View delivery',
    href: `/messages?deliveryId=${encodeURIComponent(record.id)}`,
  };
}

type InboxState = { readIds: ReadonlySet<string>; hiddenIds: ReadonlySet<string> };

/** What the inbox shows, the newest first and without what was deleted from it. */
export function activityItems(
  flags: readonly FlagCard[],
  deliveries: readonly DeliveryRecord[],
  { readIds, hiddenIds }: InboxState,
): ActivityItem[] {
  return [...flags.map(flagActivity), ...deliveries.map(deliveryActivity)]
    .filter(({ id, at }) => !hiddenIds.has(id) && Number.isFinite(at))
    .map((activity) => ({ ...activity, unread: !readIds.has(activity.id) }))
    .sort((a, b) => b.at - a.at);
}
