import { memo } from 'react';
import { usePresentation } from '@/presentation/usePresentation';
import { same } from '@/records/queries/same';
import type { NotificationEntry } from '../feed/notificationEntries';
import { noticeTexts } from '../notices/noticeTexts';
import { ActivityCard, NoticeCard } from './entryCards';
import { SwipeToRemove } from './SwipeToRemove';

export type EntryHandlers = {
  open: (entry: NotificationEntry) => void;
  toggleRead: (entry: NotificationEntry) => void;
  remove: (id: string) => void;
};

type EntryRowProps = {
  entry: NotificationEntry;
  /** The present time in epoch milliseconds. */
  now: number;
  handlers: EntryHandlers;
};

/** Every change of the inbox makes all its entries anew: only those that differ are drawn again. */
const isUnchanged = (before: EntryRowProps, after: EntryRowProps) =>
  before.now === after.now && before.handlers === after.handlers && same(before.entry, after.entry);

/** One entry of the inbox, with what can be done with it. */
export const EntryRow = memo(function EntryRow({ entry, now, handlers }: EntryRowProps) {
  const presentation = usePresentation();
  const title =
    entry.kind === 'notice'
      ? noticeTexts(entry.notice, presentation).title
      : presentation.text(entry.activity.title);
  return (
    <SwipeToRemove
      title={title}
      unread={entry.unread}
      onToggleRead={() => handlers.toggleRead(entry)}
      onRemove={() => handlers.remove(entry.id)}
    >
      {(link) => {
        const card = { ...link, now, onPress: () => handlers.open(entry) };
        return entry.kind === 'notice' ? (
          <NoticeCard {...card} notice={entry.notice} />
        ) : (
          <ActivityCard {...card} item={entry.activity} />
        );
      }}
    </SwipeToRemove>
  );
}, isUnchanged);
