import { isLive } from './changeSet';
import type { UploadItem } from './uploadItems';

/** Few enough for a slow line: each part that the server takes gives the next one its time anew. */
const RECORDS_A_PART = 1000;

/** Whether the record is about one of those with the given ids: a mark about its learner and class. */
export const belongsTo = (item: UploadItem, ids: ReadonlySet<unknown>): boolean =>
  item.kind !== 'deleted' && Object.values(item.row).some((value) => ids.has(value));

const isScore = ({ table }: UploadItem) => table === 'grade_scores';

/**
 * Splits an upload, parents first, into parts that go one after another. What is deleted or archived
 * goes last: the server takes nothing more for it afterwards. If it is new, all that belongs to it
 * goes with it. Scores go after all else that stays: whole sheets can be above a total that was lowered
 * elsewhere, and the search for them ends early unless the server has taken something before.
 */
export function uploadParts(
  items: readonly UploadItem[],
  size = RECORDS_A_PART,
): (readonly UploadItem[])[] {
  const newInLast = new Set<string>();
  const staying: UploadItem[] = [];
  const last: UploadItem[] = [];
  for (const item of items) {
    const isClosing = item.kind === 'deleted' || !isLive(item.row) || item.row.is_archived === true;
    const isLast = isClosing || belongsTo(item, newInLast);
    if (isLast && item.kind === 'created') newInLast.add(item.id);
    (isLast ? last : staying).push(item);
  }
  const first = [...staying.filter((item) => !isScore(item)), ...staying.filter(isScore)];
  // A small upload goes whole, but once it is refused, halves of it are sent in this order.
  if (items.length <= size) return [[...first, ...last]];
  const count = Math.ceil(first.length / size);
  const parts = Array.from({ length: count }, (_, part) =>
    first.slice(part * size, (part + 1) * size),
  );
  return last.length > 0 ? [...parts, last] : parts;
}
