import type { ChangeSet } from '@/domain/sync/changeSet';
import { changesHaveGradingMetadata } from '@/domain/sync/serverCapabilities';
import { itemsToChanges, orderedItems, type UploadItem } from '@/domain/sync/uploadItems';
import { IsolationLimitError, RejectedRecordsError, SyncError } from '../syncErrors';
import { isolateRejected } from './isolateRejected';
import {
  hasLocalGradingMetadata,
  requireStudentAvatarSupport,
  termGradingError,
} from './localCapabilities';
import { sendChanges } from './sendChanges';
import { noteSentDeletions } from './sentDeletions';
import type { SyncRun } from './syncRun';

const REFUSALS = [
  'forbidden',
  'http_403',
  'invalid_record',
  'http_422',
  'bad_request',
  'http_400',
  'invalid_avatar',
  'read_only_table',
  'unknown_table',
];

/** Finds the records for which the server refused the whole upload, and fails with them. */
async function failWithRefusedRecords(
  run: SyncRun,
  changes: ChangeSet,
  lastPulledAt: number,
  refusal: SyncError,
  isRefusal: (error: unknown) => boolean,
): Promise<never> {
  const upload = (items: readonly UploadItem[]) =>
    sendChanges(run, itemsToChanges(items, Object.keys(changes)), lastPulledAt);
  const refused = await isolateRejected(orderedItems(changes), upload, isRefusal).catch(
    (error: unknown) => {
      // Holding some of them lets the next attempt come further.
      if (error instanceof IsolationLimitError) return error.anyAccepted ? error.items : [];
      throw error;
    },
  );
  if (refused.length === 0) throw refusal;
  throw new RejectedRecordsError(refused, refusal.code);
}

/** Sends the phone's changes. Fails unless the server has applied every one of them. */
export async function pushChanges(
  run: SyncRun,
  changes: ChangeSet,
  lastPulledAt: number,
): Promise<void> {
  await run.requireOwner();
  run.report('uploading');
  const needsTermGrading = async () =>
    changesHaveGradingMetadata(changes) || (await hasLocalGradingMetadata());
  if (!run.termGrading && (await needsTermGrading())) throw termGradingError();
  await requireStudentAvatarSupport(run.studentAvatars);

  await noteSentDeletions(changes);
  const isRefusal = (error: unknown): error is SyncError =>
    error instanceof SyncError &&
    (REFUSALS.includes(error.code) || (error.code === 'conflict' && run.conflictsAreRefusals));
  try {
    await sendChanges(run, changes, lastPulledAt);
  } catch (error) {
    if (!isRefusal(error)) throw error;
    await failWithRefusedRecords(run, changes, lastPulledAt, error, isRefusal);
  }

  await run.requireOwner();
  run.uploaded = Object.values(changes).reduce(
    (sum, { created, updated, deleted }) => sum + created.length + updated.length + deleted.length,
    0,
  );
  run.report('confirming');
}
