const FILTERS = ['all', 'unread', 'flags', 'deliveries', 'account'] as const;

export type NotificationFilter = (typeof FILTERS)[number];

/** Reads the inbox's filter from an address, which may hold anything. */
export function notificationFilter(value: unknown): NotificationFilter {
  if (value === 'messages') return 'deliveries';
  return FILTERS.find((filter) => filter === value) ?? 'all';
}
