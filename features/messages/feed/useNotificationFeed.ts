import { useSessionStore } from '@/backend/session/sessionStore';
import { useAtRiskFlags } from '@/records/flags/useAtRiskFlags';
import { useActivityHiddenIds, useActivityReadIds } from '@/records/preferences/notificationStore';
import { useDeliveryLedger } from '../ledger/useDeliveryLedger';
import { useAccountNotices } from '../notices/useAccountNotices';
import { activityItems } from './activityItems';
import { mergeNotifications } from './notificationEntries';

type FeedOptions = {
  /** When off, the screen says itself that its records could not be read. */
  reportErrors?: boolean;
};

/** What happened around the learners of the active workspace, newest first. */
export function useActivities(options: FeedOptions = {}) {
  const userId = useSessionStore(({ session }) => session?.user?.id ?? null);
  const { flags, loading } = useAtRiskFlags(userId, options);
  const ledger = useDeliveryLedger();
  const readIds = useActivityReadIds();
  const hiddenIds = useActivityHiddenIds();
  return {
    items: activityItems(flags, ledger.records, { readIds, hiddenIds }),
    loading,
    messagesLoading: ledger.loading && ledger.records.length === 0,
    messageError: ledger.error,
    refreshMessages: ledger.refresh,
  };
}

/** Everything that is new to the teacher: flags, messages to parents and notices of the account. */
export function useNotificationFeed(options: FeedOptions = {}) {
  const activities = useActivities(options);
  const account = useAccountNotices(options);
  const entries = mergeNotifications(activities.items, account.notices);
  return {
    entries,
    loading: activities.loading || account.loading,
    flagsLoading: activities.loading,
    accountLoading: account.loading,
    deliveriesLoading: activities.messagesLoading,
    deliveryError: activities.messageError,
    refreshDeliveries: activities.refreshMessages,
    unread: entries.filter(({ unread }) => unread).length,
  };
}
