export {
  clearSearchHistory,
  stopSearchHistoryPersistence,
  useSearchHistory,
} from '@/features/home/searchHistoryStore';
export {
  stopActivityPersistence,
  useNotificationStore,
} from '@/features/messages/notificationStore';
export {
  accountDatabaseName,
  currentDatabaseName,
  database,
  openDatabase,
} from '@/records/database';
export { provideAccountServices } from '../accounts/accountServices';
export * as accounts from '../accounts/accounts';
export * as savedAccounts from '../accounts/savedAccounts';
export { backendClient } from '../client';
export { joinConnectivityStore } from '../connectivity/connectivity';
export { useConnectivityStore } from '../connectivity/connectivityStore';
export * as pendingJoin from '../join/pendingJoin';
export { initSessionListener } from '../session/sessionListener';
export { useSessionStore } from '../session/sessionStore';
export * as review from '../sync/review';
export { cancelActiveSync, runSync } from '../sync/runSync';
export { readQuarantinedCount } from '../sync/setAside';
export { useSyncPrefsStore } from '../sync/syncPrefsStore';
