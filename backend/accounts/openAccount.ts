import { database } from '@/records/database';
import { useAttendanceDraft } from '@/records/drafts/attendanceDraftStore';
import { useGradeScoreDraft } from '@/records/drafts/gradeScoreDraftStore';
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
}

export async function emptyOpenDatabase(): Promise<void> {
  await database.erase();
  clearQueryCache();
}

/** How much of the open database the server doesn't have; none when that can't be told. */
export async function unsyncedWork(): Promise<number | null> {
  try {
    // A save under way counts too. On the phone only another write waits for its end.
    await database.write(async () => undefined);
    const counts = await Promise.all([
      pendingChangeCount(),
      readQuarantinedCount(),
      readReviewCount(),
    ]);
    return counts.reduce((sum, count) => sum + count, 0);
  } catch {
    return null;
  }
}

/**
 * The same when a session ends by itself, which can happen in the middle of a lesson: marks and
 * scores not saved yet wait in memory for the teacher's return, as work that nobody can count.
 */
export async function workLeftBehind(): Promise<number | null> {
  const isEntering = useAttendanceDraft.getState().dirty || useGradeScoreDraft.getState().dirty;
  const unsynced = await unsyncedWork();
  return unsynced === 0 && isEntering ? null : unsynced;
}
