import type { UploadItem } from '@/domain/sync/uploadItems';
import { IsolationLimitError } from '../syncErrors';

const MOST_UPLOADS = 40;

/**
 * Finds the refused records of an upload that was refused as a whole, by sending halves of it. What
 * the server takes on the way is applied there.
 */
export async function isolateRejected(
  items: readonly UploadItem[],
  upload: (items: readonly UploadItem[]) => Promise<void>,
  isRefusal: (error: unknown) => boolean,
  limit = MOST_UPLOADS,
): Promise<UploadItem[]> {
  const refused: UploadItem[] = [];
  let uploads = 0;
  let anyAccepted = false;

  async function isAccepted(part: readonly UploadItem[]): Promise<boolean> {
    if (uploads === limit) throw new IsolationLimitError(refused, anyAccepted);
    uploads += 1;
    try {
      await upload(part);
      anyAccepted = true;
      return true;
    } catch (error) {
      if (isRefusal(error)) return false;
      throw error;
    }
  }

  async function examineRefused(part: readonly UploadItem[]): Promise<void> {
    if (part.length <= 1) {
      refused.push(...part);
      return;
    }
    const middle = Math.ceil(part.length / 2);
    for (const half of [part.slice(0, middle), part.slice(middle)]) {
      if (!(await isAccepted(half))) await examineRefused(half);
    }
  }

  await examineRefused(items);
  return refused;
}
