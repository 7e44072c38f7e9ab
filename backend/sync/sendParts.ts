import type { UploadItem } from '@/domain/sync/uploadItems';
import { RejectedRecordsError, type SyncError } from '../syncErrors';
import { isolateRejected } from './isolateRejected';
import type { SyncRun } from './syncRun';

/** A server that has taken nothing after so many uploads of a run has a fault of its own. */
const MOST_FAILED_UPLOADS = 200;

/**
 * Sends the parts of an upload one after another. One that is refused is searched for the records at
 * fault, and the others still go. Fails with all refused records together.
 */
export async function sendParts(
  run: SyncRun,
  parts: readonly (readonly UploadItem[])[],
  upload: (items: readonly UploadItem[]) => Promise<void>,
  isRefusal: (error: unknown) => error is SyncError,
): Promise<void> {
  const refused: UploadItem[] = [];
  let refusalCode = '';
  const isAboutRecords = (error: unknown) =>
    isRefusal(error) && (run.uploaded > 0 || run.failedUploads < MOST_FAILED_UPLOADS);

  /** Notes a record that is refused alone at once: it is known even if the line breaks in the search. */
  async function send(items: readonly UploadItem[]): Promise<void> {
    try {
      await upload(items);
    } catch (error) {
      if (items.length === 1 && isRefusal(error)) refused.push(...items);
      throw error;
    }
  }
  async function sendPart(part: readonly UploadItem[]): Promise<void> {
    try {
      await send(part);
    } catch (error) {
      if (!isRefusal(error)) throw error;
      refusalCode ||= error.code;
      // A server that refuses even an upload without records has nothing against those it was sent.
      await upload([]);
      await isolateRejected(part, send, isAboutRecords, Number.POSITIVE_INFINITY);
    }
  }

  try {
    for (const part of parts) await sendPart(part);
    // Nor has one that began to do so during the search.
    if (refused.length > 0) await upload([]);
  } catch (error) {
    // The server's own fault is no reason to hold records. A line that breaks is: without those found
    // so far, each sync would begin the search anew.
    if (isRefusal(error) || refused.length === 0) throw error;
  }
  if (refused.length > 0) throw new RejectedRecordsError(refused, refusalCode);
}
