import {
  HISTORY_LENGTH,
  type SyncHistoryEntry,
  syncHistorySchema,
} from '@/domain/sync/syncOutcome';
import { database } from '@/records/database';

const STORAGE_KEY = 'elom_sync_history_v1';

/** The last runs, newest first; none when the stored list can't be trusted. */
export async function readSyncHistory(): Promise<SyncHistoryEntry[]> {
  const history = syncHistorySchema.safeParse(await database.keyValues.get(STORAGE_KEY));
  return history.success ? history.data.slice(0, HISTORY_LENGTH) : [];
}

export const writeSyncHistory = (history: readonly SyncHistoryEntry[]): Promise<void> =>
  database.keyValues.set(STORAGE_KEY, history.slice(0, HISTORY_LENGTH));
