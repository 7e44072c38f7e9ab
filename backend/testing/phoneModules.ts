export {
  accountDatabaseName,
  currentDatabaseName,
  database,
  openDatabase,
} from '@/records/database';
export { backendClient } from '../client';
export { joinConnectivityStore } from '../connectivity/connectivity';
export { useConnectivityStore } from '../connectivity/connectivityStore';
export { useSessionStore } from '../session/sessionStore';
export * as review from '../sync/review';
export { cancelActiveSync, runSync } from '../sync/runSync';
export { readQuarantinedCount } from '../sync/setAside';
export { useSyncPrefsStore } from '../sync/syncPrefsStore';
