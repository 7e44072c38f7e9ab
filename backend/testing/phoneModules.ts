export {
  clearSearchHistory,
  stopSearchHistoryPersistence,
  useSearchHistory,
} from '@/features/home/search/searchHistoryStore';
export { sendUnsentWork } from '@/features/settings/signOut/sendUnsentWork';
export { signOutAndErase } from '@/features/settings/signOut/signOutAndErase';
export {
  accountDatabaseName,
  currentDatabaseName,
  database,
  openDatabase,
} from '@/records/database';
export { useAttendanceDraft } from '@/records/drafts/attendanceDraftStore';
export * as keptDrafts from '@/records/drafts/keptDrafts';
export { registerDraft } from '@/records/drafts/registerDraft';
export {
  stopActivityPersistence,
  useNotificationStore,
} from '@/records/preferences/notificationStore';
export { useToastStore } from '@/shell/toasts/toastStore';
export { provideAccountServices } from '../accounts/accountServices';
export * as accounts from '../accounts/accounts';
export * as savedAccounts from '../accounts/savedAccounts';
export * as avatarDrafts from '../avatars/studentAvatarDrafts';
export { useStudentAvatars } from '../avatars/studentAvatarStore';
export { followStudentAvatars } from '../avatars/useStudentAvatarIndex';
export { backendClient } from '../client';
export { joinConnectivityStore } from '../connectivity/connectivity';
export { useConnectivityStore } from '../connectivity/connectivityStore';
export * as joinRequests from '../join/joinRequests';
export * as pendingJoin from '../join/pendingJoin';
export * as schoolLookup from '../join/schoolLookup';
export * as schoolNames from '../join/schoolNames';
export { initSessionListener } from '../session/sessionListener';
export { useSessionStore } from '../session/sessionStore';
export { readQuarantinedCount } from '../sync/quarantine';
export * as review from '../sync/review';
export { cancelActiveSync, runSync } from '../sync/runSync';
export { useSyncPrefsStore } from '../sync/syncPrefsStore';
