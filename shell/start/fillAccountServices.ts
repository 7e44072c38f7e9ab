import { provideAccountServices } from '@/backend/accounts/accountServices';
import { cancelClassReminders } from '@/features/home/classReminders';
import {
  clearSearchHistory,
  stopSearchHistoryPersistence,
} from '@/features/home/search/searchHistoryStore';
import { dismissNoticeAlerts } from '@/features/messages/alerts/noticeAlerts';
import {
  stopActivityPersistence,
  useNotificationStore,
} from '@/records/preferences/notificationStore';
import { useReminderPrefsStore } from '@/records/preferences/reminderPrefsStore';
import { useToastStore } from '../toasts/toastStore';

/** Tells the accounts what of the features ends when one of them closes. */
export function fillAccountServices(): void {
  provideAccountServices({
    dismissToasts: () => useToastStore.getState().dismiss(),
    clearActivity: () => useNotificationStore.getState().clear(),
    clearReminderPrefs: () => useReminderPrefsStore.getState().clear(),
    stopActivityPersistence,
    stopSearchHistoryPersistence,
    clearSearchHistory,
    cancelClassReminders,
    dismissNoticeAlerts,
  });
}
