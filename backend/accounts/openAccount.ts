import { database } from '@/records/database';
import { closeKeptDrafts, countUnsavedWork } from '@/records/drafts/keptDrafts';
import { clearQueryCache } from '@/records/queries/queryCache';
import { stopAutomaticSync } from '../connectivity/automaticSync';
import { stopConnectivityWork } from '../connectivity/connectivity';
import { pendingChangeCount } from '../sync/pendingChanges';
import { readQuarantinedCount } from '../sync/quarantine';
import { readReviewCount } from '../sync/review';
import { cancelActiveSync } from '../sync/runSync';
import { accountServices } from './accountServices';

/** Ends all background work on the open database, before it is switched or emptied. */
export async function quiesce(): Promise<void> {
  clearQueryCache();
  stopAutomaticSync();
  const connectivityStopped = stopConnectivityWork();
  await cancelActiveSync();
  await connectivityStopped;
  await accountServices().stopActivityPersistence();
  await accountServices().stopSearchHistoryPersistence();
  await closeKeptDrafts();
}

export async function emptyOpenDatabase(): Promise<void> {
  await database.erase();
  clearQueryCache();
}

/**
 * How much of the open database the server doesn't have; none when that can't be told. Marks and
 * scores not saved yet are no changes to count, so where there is nothing else, none is told too.
 */
export async function unsyncedWork(): Promise<number | null> {
  try {
    // A save under way counts too. On the phone only another write waits for its end.
    await database.write(async () => undefined);
    const counts = await Promise.all([
      pendingChangeCount(),
      readQuarantinedCount(),
      readReviewCount(),
    ]);
    const unsent = counts.reduce((sum, count) => sum + count, 0);
    const unsaved = await countUnsavedWork();
    return unsent === 0 && unsaved.count > 0 ? null : unsent;
  } catch {
    return null;
  }
}
