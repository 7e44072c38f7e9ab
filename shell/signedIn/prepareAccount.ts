import { prepareLocalUserData } from '@/backend/accounts/accounts';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { useSyncPrefsStore } from '@/backend/sync/syncPrefsStore';
import { useReminderPrefsStore } from '@/features/home/reminderPrefsStore';
import { useNotificationStore } from '@/features/messages/notificationStore';
import { useAcademicViewStore } from '@/records/preferences/academicViewStore';
import { useClassViewStore } from '@/records/preferences/classViewStore';
import { useNoticeAlertPrefs } from '@/records/preferences/noticeAlertStore';
import { useStarredStore } from '@/records/preferences/starredStore';
import { useWorkspaceStore } from '@/records/workspaces/workspaceStore';
import { useWorkspaceSelectionStore } from '../workspaces/workspaceSelectionStore';

/** What every screen may count on having been read. */
const STORES = [
  useWorkspaceStore,
  useStarredStore,
  useClassViewStore,
  useSyncPrefsStore,
  useNotificationStore,
  useReminderPrefsStore,
  useNoticeAlertPrefs,
  useAcademicViewStore,
  useWorkspaceSelectionStore,
];

/** Opens the records of an account and reads what its screens need. */
export async function prepareAccount(userId: string, isWanted: () => boolean): Promise<void> {
  await prepareLocalUserData(userId, async () => {
    await Promise.all(STORES.map((store) => store.getState().hydrate()));
    if (isWanted()) await useConnectivityStore.getState().prepare(userId);
  });
}
