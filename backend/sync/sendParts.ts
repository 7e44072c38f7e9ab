import type { UploadItem } from '@/domain/sync/uploadItems';
import { IsolationLimitError, RejectedRecordsError, type SyncError } from '../syncErrors';
import { isolateRejected, MOST_UPLOADS } from './isolateRejected';

type Upload = (items: readonly UploadItem[]) => Promise<void>;

/**
 * Sends the parts of an upload one after another. One that is refused is searched for the records at
 * fault, and the others still go. Fails with all refused records together.
 */
export async function sendParts(
  parts: readonly (readonly UploadItem[])[],
  upload: Upload,
  isRefusal: (error: unknown) => error is SyncError,
): Promise<void> {
  const refused: UploadItem[] = [];
  const refusals: SyncError[] = [];
  let searchesLeft = MOST_UPLOADS;
  let isSearchedThrough = true;

  const search: Upload = (items) => {
    searchesLeft -= 1;
    return upload(items);
  };
  const findRefused = (part: readonly UploadItem[]) =>
    isolateRejected(part, search, isRefusal, searchesLeft).catch((error: unknown) => {
      if (!(error instanceof IsolationLimitError)) throw error;
      isSearchedThrough = false;
      // Holding some of them lets the next attempt come further.
      return error.anyAccepted ? error.items : [];
    });
  async function send(part: readonly UploadItem[]): Promise<void> {
    try {
      await upload(part);
    } catch (error) {
      if (!isRefusal(error)) throw error;
      refusals.push(error);
      refused.push(...(await findRefused(part)));
    }
  }

  try {
    for (const part of parts) await send(part);
  } catch (error) {
    // What was found is held even so, or each line that breaks would begin the search anew.
    if (refused.length === 0) throw error;
  }
  const [refusal] = refusals;
  if (refusal && refused.length > 0) throw new RejectedRecordsError(refused, refusal.code);
  if (refusal && !isSearchedThrough) throw refusal;
}
