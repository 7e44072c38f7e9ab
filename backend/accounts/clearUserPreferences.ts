/*
 * Clears what one account left in the app's shared state and stored preferences, so that the next
 * owner starts from the defaults. The resets of state in memory run first, in one go, and the
 * clears that return promises then run side by side. The account code changes `prefsOwner` only
 * after this has resolved: when a clear fails, the stored registry still names the former owner,
 * and a later sign-in of somebody else clears again.
 */
import { useAttendanceDraft } from '@/records/drafts/attendanceDraftStore';
import { useGradeScoreDraft } from '@/records/drafts/gradeScoreDraftStore';
import { useAcademicViewStore } from '@/records/preferences/academicViewStore';
import { useClassViewStore } from '@/records/preferences/classViewStore';
import { useLrnVisibility } from '@/records/preferences/lrnVisibilityStore';
import { useMessageDeliveryPrefs } from '@/records/preferences/messageDeliveryStore';
import { useNoticeAlertPrefs } from '@/records/preferences/noticeAlertStore';
import { useStarredStore } from '@/records/preferences/starredStore';
import { useStudentViewStore } from '@/records/preferences/studentViewStore';
import { useLocalReadStore } from '@/records/queries/localReadStore';
import { clearQueryCache } from '@/records/queries/queryCache';
import { useWorkspaceStore } from '@/records/workspaces/workspaceStore';
import { useConnectivityStore } from '../connectivity/connectivityStore';
import { clearPendingJoin } from '../join/pendingJoin';
import { useSyncPrefsStore } from '../sync/syncPrefsStore';
import { accountServices } from './accountServices';

/**
 * Stores whose `clear()` is awaited below. A preference store left out of this list would keep its
 * values when the owner changes.
 */
const PREFERENCE_STORES = [
  useNoticeAlertPrefs,
  useLrnVisibility,
  useMessageDeliveryPrefs,
  useWorkspaceStore,
  useStarredStore,
  useSyncPrefsStore,
  useClassViewStore,
  useAcademicViewStore,
];

/**
 * Takes the phone's preferences back to their defaults, so that none passes from one account to
 * another. Only a school that the next owner has asked to join is remembered.
 */
export async function clearUserPreferences(nextOwnerId?: string): Promise<void> {
  const services = accountServices();
  services.dismissToasts();
  useConnectivityStore.getState().reset();
  // A new map, not an emptied one, since subscribers compare by reference and would miss a change
  // inside the old map.
  useLocalReadStore.setState({ failures: new Map() });
  clearQueryCache();
  useAttendanceDraft.getState().reset();
  useGradeScoreDraft.getState().reset();
  services.clearActivity();
  useStudentViewStore.getState().reset();

  // What the phone's notification service refuses must not keep the account from closing.
  const ignoreRefusal = () => undefined;
  // One rejection fails the whole call, though clears already begun still run on. `nextOwnerId` is
  // undefined when an account is removed or erased at sign-out, so no next owner is named then.
  await Promise.all([
    services.cancelClassReminders().catch(ignoreRefusal),
    services.dismissNoticeAlerts().catch(ignoreRefusal),
    services.clearReminderPrefs(),
    services.clearSearchHistory(),
    clearPendingJoin(nextOwnerId),
    ...PREFERENCE_STORES.map((store) => store.getState().clear()),
  ]);
}
