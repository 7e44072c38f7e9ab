import { prepareLocalUserData } from '@/backend/accounts/accounts';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { useSyncPrefsStore } from '@/backend/sync/syncPrefsStore';
import { prefetchHome } from '@/features/home/overview/prefetchHome';
import { useAcademicViewStore } from '@/records/preferences/academicViewStore';
import { useClassViewStore } from '@/records/preferences/classViewStore';
import { useNoticeAlertPrefs } from '@/records/preferences/noticeAlertStore';
import { useNotificationStore } from '@/records/preferences/notificationStore';
import { useReminderPrefsStore } from '@/records/preferences/reminderPrefsStore';
import { useStarredStore } from '@/records/preferences/starredStore';
import { prefetchActiveWorkspace } from '@/records/workspaces/useWorkspaces';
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

/**
 * What the tabs show first, each read under the very key that its screen asks for. Here a read takes
 * a few milliseconds; once the screens are being drawn it waits for them. What a tab shows only
 * after a tap doesn't belong here: every start waits for these.
 */
const FIRST_READS: ((userId: string, workspaceId: string) => Promise<void>)[] = [prefetchHome];

async function readFirstScreens(userId: string): Promise<void> {
  const workspaceId = await prefetchActiveWorkspace(userId);
  if (workspaceId === null) return;
  await Promise.all(FIRST_READS.map((read) => read(userId, workspaceId)));
}

/** Opens the records of an account and reads what its screens need. */
export async function prepareAccount(userId: string, isWanted: () => boolean): Promise<void> {
  await prepareLocalUserData(userId, async () => {
    await Promise.all(STORES.map((store) => store.getState().hydrate()));
    if (isWanted()) await useConnectivityStore.getState().prepare(userId);
    if (isWanted()) await readFirstScreens(userId);
  });
}
