import { groupBy } from '@/domain/groupBy';
import {
  correctStudentIdentifiers,
  type HeldChange,
  heldRows,
  type ReviewedStudent,
  reviewedIdentifierInUse,
  reviewedStudents,
  withRefused,
} from '@/domain/sync/heldChanges';
import { withoutDiscarded } from '@/domain/sync/quarantine';
import { type StoredRow, storedRowSchema } from '@/domain/sync/storedRow';
import type { UploadItem } from '@/domain/sync/uploadItems';
import { type Clock, systemClock } from '@/platform/clock';
import { oneOf } from '@/platform/database/comparisons';
import { canManageSchoolStudents, currentTeacherId } from '@/records/access/accessRules';
import { database, type LocalBlock, type LocalRecords } from '@/records/database';
import { giveBackRows, isSyncedTable } from './giveBackRows';
import { readHeldChanges, storeHeldChanges } from './heldChanges';
import { dropOvertakenQuarantine, readQuarantine, storeQuarantine } from './quarantine';

const SIGN_IN_TO_REVIEW = 'Sign in again to review saved changes.';

const groupByTable = <Item extends { table: string }>(items: readonly Item[]) =>
  groupBy(items, ({ table }) => table);

async function readStoredRows(
  block: LocalBlock,
  table: string,
  ids: readonly string[],
): Promise<Map<string, StoredRow>> {
  if (!isSyncedTable(table) || ids.length === 0) return new Map();
  const records = await block
    .collection(table)
    .where({ id: oneOf(ids) })
    .fetch();
  return new Map(records.map(({ id, raw }) => [id, raw]));
}

/** Takes refused changes out of the records, so that they don't hold back the others. */
export async function holdForReview(
  items: readonly UploadItem[],
  ownerId: string,
  code: string,
  clock: Clock = systemClock,
): Promise<number> {
  if (items.length === 0) return 0;
  return database.write(async (block) => {
    const refused: HeldChange[] = [];
    for (const [table, group] of groupByTable(items)) {
      const rowIds = group.filter(({ kind }) => kind !== 'deleted').map(({ id }) => id);
      const deletedIds = group.filter(({ kind }) => kind === 'deleted').map(({ id }) => id);
      const stored = await readStoredRows(block, table, rowIds);
      for (const item of group) {
        const holding = { table, id: item.id, ownerId, code, heldAt: clock.now() };
        if (item.kind === 'deleted') {
          refused.push({ ...holding, kind: 'deleted' });
        } else {
          const raw = stored.get(item.id) ?? storedRowSchema.parse(item.row);
          refused.push({ ...holding, kind: 'upsert', raw });
        }
      }
      if (isSyncedTable(table)) {
        await block.collection(table).remove(rowIds);
        await block.collection(table).purgeDeleted(deletedIds);
      }
    }
    await dropOvertakenQuarantine(block, heldRows(refused));
    await storeHeldChanges(block, withRefused(await readHeldChanges(block), refused));
    return items.length;
  });
}

/** Puts the owner's held changes back among the records, to be sent again. */
export async function restoreReviewed(ownerId: string): Promise<number> {
  return database.write(async (block) => {
    if (currentTeacherId() !== ownerId) {
      throw new Error('Sign in again to restore your saved changes.');
    }
    const held = await readHeldChanges(block);
    const isRestorable = (change: HeldChange) =>
      change.ownerId === ownerId && (change.kind === 'deleted' || isSyncedTable(change.table));
    const restored = held.filter(isRestorable);
    for (const [table, group] of groupByTable(restored)) {
      if (!isSyncedTable(table)) continue;
      const rows = group.flatMap((change) => (change.kind === 'upsert' ? [change.raw] : []));
      const deletedIds = group.filter(({ kind }) => kind === 'deleted').map(({ id }) => id);
      await giveBackRows(block, table, rows);
      await block.collection(table).delete(deletedIds);
    }
    await storeHeldChanges(
      block,
      held.filter((change) => !isRestorable(change)),
    );
    return restored.length;
  });
}

/** Gives the owner's held changes up for good, with the work that waits for them. */
export async function discardReviewed(ownerId: string): Promise<number> {
  return database.write(async (block) => {
    const held = await readHeldChanges(block);
    const discarded = held.filter((change) => change.ownerId === ownerId);
    await storeHeldChanges(
      block,
      held.filter((change) => !discarded.includes(change)),
    );
    await storeQuarantine(block, withoutDiscarded(await readQuarantine(block), discarded));
    return discarded.length;
  });
}

export const readReviewCount = async () => (await readHeldChanges()).length;

/** How many changes of each table wait, most first. */
export async function readReviewSummary(): Promise<{ table: string; count: number }[]> {
  return [...groupByTable(await readHeldChanges())]
    .map(([table, group]) => ({ table, count: group.length }))
    .sort((a, b) => b.count - a.count);
}

/** The learners among the held changes, whose identifiers can be corrected. */
export async function readReviewedStudents(ownerId: string): Promise<ReviewedStudent[]> {
  if (currentTeacherId() !== ownerId) throw new Error(SIGN_IN_TO_REVIEW);
  return reviewedStudents(await readHeldChanges(), ownerId);
}

/** Gives held learners other identifiers, by the learner's id: all of them, or none. */
export async function correctReviewedStudents(
  ownerId: string,
  corrections: ReadonlyMap<string, string>,
): Promise<void> {
  await database.write(async (block) => {
    if (currentTeacherId() !== ownerId) throw new Error(SIGN_IN_TO_REVIEW);
    const held = await readHeldChanges(block);
    const students = reviewedStudents(held, ownerId);
    for (const id of corrections.keys()) {
      const student = students.find((candidate) => candidate.id === id);
      if (!student || !(await canManageSchoolStudents(student.schoolId, block))) {
        throw new Error(
          'This student is no longer available to manage in your Personal Workspace.',
        );
      }
    }
    const stored = await block.collection('students').fetch();
    const corrected = correctStudentIdentifiers(
      held,
      ownerId,
      corrections,
      stored.map(({ raw }) => raw),
    );
    if (currentTeacherId() !== ownerId) throw new Error(SIGN_IN_TO_REVIEW);
    await storeHeldChanges(block, corrected);
  });
}

/** Refuses an identifier that a learner who waits for review has in the same school. */
export async function assertNoReviewedIdentifier(
  schoolId: string,
  identifier: string,
  editedStudentId: string | null = null,
  source: LocalRecords = database,
): Promise<void> {
  const held = await readHeldChanges(source);
  const ownerId = currentTeacherId();
  if (reviewedIdentifierInUse(held, ownerId, schoolId, identifier, editedStudentId)) {
    throw new Error(
      'A student with this identifier is saved in Sync for review. Open Sync and review that student before adding another copy.',
    );
  }
}
