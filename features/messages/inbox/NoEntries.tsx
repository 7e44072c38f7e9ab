import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import type { NotificationFilter } from '../notificationFilter';

const TEXTS: Record<NotificationFilter, { title: string; body: string }> = {
  all: { title: 'No notifications yet', body: 'New updates will appear here.' },
  unread: { title: 'No unread notifications', body: 'You’re up to date.' },
  flags: {
    title: 'No at-risk alerts',
    body: 'New alerts for your current workspace will appear here.',
  },
  deliveries: {
    title: 'No delivery updates',
    body: 'Delivery updates appear when messages are queued.',
  },
  account: { title: 'No account updates', body: 'New notices will appear here.' },
};

type NoEntriesProps = {
  filter: NotificationFilter;
  /** Messages to parents belong here, but could not be read. */
  lacksDeliveries: boolean;
};

export function NoEntries({ filter, lacksDeliveries }: NoEntriesProps) {
  const isAboutMessages = filter === 'deliveries';
  const texts = lacksDeliveries
    ? {
        title: isAboutMessages ? 'Delivery updates' : 'Notifications',
        body: 'Pull down to refresh your updates.',
      }
    : TEXTS[filter];
  return (
    <EmptyState
      placement="screen"
      illustration={isAboutMessages ? 'messages' : 'activities'}
      {...texts}
    />
  );
}
