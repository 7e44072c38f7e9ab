import type { NotificationEntry } from '../feed/notificationEntries';
import { type DayHeading, dayHeading } from './dayHeading';

export type InboxRow =
  | { kind: 'filters' | 'loading' | 'empty'; key: string }
  | { kind: 'day'; key: string; heading: DayHeading; isFirst: boolean }
  | { kind: 'entry'; key: string; entry: NotificationEntry };

/** The rows of the inbox: the filters, then the entries under the headings of their days. */
export function inboxRows(
  entries: readonly NotificationEntry[],
  loading: boolean,
  now: number,
): InboxRow[] {
  const rows: InboxRow[] = [{ kind: 'filters', key: 'filters:0' }];
  if (entries.length === 0) {
    const kind = loading ? 'loading' : 'empty';
    return [...rows, { kind, key: `${kind}:1` }];
  }
  let lastKey = '';
  for (const entry of entries) {
    const heading = dayHeading(entry.at, now);
    const key = `day:${heading.template}:${heading.n}`;
    if (key !== lastKey) rows.push({ kind: 'day', key, heading, isFirst: lastKey === '' });
    lastKey = key;
    rows.push({ kind: 'entry', key: entry.id, entry });
  }
  return rows;
}
