import {
  useHideActivities,
  useMarkAllRead,
  useMarkUnread,
  useUnhideActivities,
} from '@/records/preferences/notificationStore';
import { useToast } from '@/shell/toasts/toastStore';

/** What a teacher does with the entries of the inbox. `scope` keeps the toasts of screens apart. */
export function useInboxActions(scope: string) {
  const toast = useToast();
  const markAllRead = useMarkAllRead();
  const markUnread = useMarkUnread();
  const hide = useHideActivities();
  const unhide = useUnhideActivities();
  return {
    markRead: (id: string) => markAllRead([id]),
    markUnread: (id: string) => markUnread([id]),
    markAllRead(ids: readonly string[]) {
      if (ids.length === 0) return;
      markAllRead(ids);
      toast('All notifications marked read.', { icon: 'mail-read', key: `${scope}-read-state` });
    },
    /** Deletes an entry from this phone; the toast offers to bring it back. */
    remove(id: string) {
      hide([id]);
      toast('Notification deleted.', {
        icon: 'delete',
        key: `${scope}-remove:${id}`,
        action: { label: 'Undo', onPress: () => unhide([id]) },
      });
    },
  };
}
