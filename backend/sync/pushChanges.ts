import type { ChangeSet } from '@/domain/sync/changeSet';
import { changesHaveGradingMetadata } from '@/domain/sync/serverCapabilities';
import { itemsToChanges, orderedItems, type UploadItem } from '@/domain/sync/uploadItems';
import { belongsTo, uploadParts } from '@/domain/sync/uploadParts';
import type { ChangeSet as StoredChanges } from '@/platform/database/types';
import { SyncError } from '../syncErrors';
import {
  hasLocalGradingMetadata,
  requireStudentAvatarSupport,
  termGradingError,
} from './localCapabilities';
import { sendChanges } from './sendChanges';
import { sendParts } from './sendParts';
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

type Exchange = {
  changes: ChangeSet;
  lastPulledAt: number;
  /** Marks as sent what the server has taken. */
  confirm: (sent: StoredChanges) => Promise<void>;
};

/** The operation that sends some of the changes, and counts them as sent once the server has them. */
function uploadOf(run: SyncRun, { changes, lastPulledAt, confirm }: Exchange) {
  /** New records that the server lacks: refused ones, and what belongs to them. */
  const missing = new Set<string>();

  return async (items: readonly UploadItem[]): Promise<void> => {
    // A mark can't go without its learner. The next download sets it aside until the learner goes.
    const sendable = items.filter((item) => {
      const isOrphan = belongsTo(item, missing);
      if (isOrphan) missing.add(item.id);
      return !isOrphan;
    });
    if (sendable.length === 0 && items.length > 0) return;

    const part = itemsToChanges(sendable, Object.keys(changes));
    await noteSentDeletions(part);
    try {
      await sendChanges(run, part, lastPulledAt);
    } catch (error) {
      run.failedUploads += 1;
      if (items.length === 1 && items[0]?.kind === 'created') missing.add(items[0].id);
      throw error;
    }
    if (sendable.length === 0) return;
    // The rows are those that the database gave.
    await confirm(part as StoredChanges);
    run.uploaded += sendable.length;
    run.report('uploading');
  };
}

/** Sends the phone's changes. Fails unless the server has applied every one of them. */
export async function pushChanges(run: SyncRun, exchange: Exchange): Promise<void> {
  const { changes } = exchange;
  await run.requireOwner();
  run.report('uploading');
  const needsTermGrading = async () =>
    changesHaveGradingMetadata(changes) || (await hasLocalGradingMetadata());
  if (!run.termGrading && (await needsTermGrading())) throw termGradingError();
  await requireStudentAvatarSupport(run.studentAvatars);

  const isRefusal = (error: unknown): error is SyncError =>
    error instanceof SyncError &&
    (REFUSALS.includes(error.code) || (error.code === 'conflict' && run.conflictsAreRefusals));
  await sendParts(run, uploadParts(orderedItems(changes)), uploadOf(run, exchange), isRefusal);

  await run.requireOwner();
  run.report('confirming');
}
