import type { AccountNoticeItem } from '../notices/accountNoticeItems';
import type { NotificationFilter } from '../notificationFilter';
import type { ActivityItem } from './activityItems';

/** One entry of the inbox. */
export type NotificationEntry = { id: string; at: number; unread: boolean } & (
  | { kind: 'activity'; category: 'flags' | 'deliveries'; activity: ActivityItem }
  | { kind: 'notice'; category: 'account'; notice: AccountNoticeItem }
);

const activityEntry = (activity: ActivityItem): NotificationEntry => ({
  id: activity.id,
  at: activity.at,
  unread: activity.unread,
  kind: 'activity',
  category: activity.feed === 'messages' ? 'deliveries' : 'flags',
  activity,
});

const noticeEntry = (notice: AccountNoticeItem): NotificationEntry => ({
  id: notice.id,
  at: notice.at,
  unread: notice.unread,
  kind: 'notice',
  category: 'account',
  notice,
});

/** All that is new, in one list, newest first. */
export function mergeNotifications(
  activities: readonly ActivityItem[],
  notices: readonly AccountNoticeItem[],
): NotificationEntry[] {
  const entries = [...activities.map(activityEntry), ...notices.map(noticeEntry)];
  const byId = new Map(
    entries.filter(({ at }) => Number.isFinite(at)).map((entry) => [entry.id, entry]),
  );
  return [...byId.values()].sort((a, b) => b.at - a.at || (a.id < b.id ? -1 : 1));
}

export function filterNotifications(
  entries: readonly NotificationEntry[],
  filter: NotificationFilter,
): readonly NotificationEntry[] {
  if (filter === 'all') return entries;
  return entries.filter((entry) =>
    filter === 'unread' ? entry.unread : entry.category === filter,
  );
}
