import type { ChangeSet } from '@/domain/sync/changeSet';
import { isLive } from '@/domain/sync/changeSet';
import { renewed } from '@/domain/sync/reconciliation';
import type { StoredRow } from '@/domain/sync/storedRow';
import { oneOf } from '@/platform/database/comparisons';
import { randomUuid } from '@/platform/uuid';
import { database, type LocalBlock, type LocalRecords } from '@/records/database';
import { isSyncedTable } from './giveBackRows';

/**
 * The rows whose deletion was sent and never confirmed, as "table:id". The server may have them
 * deleted already, and a deleted id is lost to it for good.
 */
const STORAGE_KEY = 'elom_sent_deletions_v1';

const deletedRowIds = ({ created, updated }: ChangeSet[string]) =>
  [...created, ...updated].filter((row) => !isLive(row)).map(({ id }) => id);

export const readSentDeletions = async (source: LocalRecords): Promise<Set<string>> =>
  new Set(await source.keyValues.get<string[]>(STORAGE_KEY));

/** Forgets the deletions of rows with which phone and server are at one again. */
export async function keepSentDeletions(
  block: LocalBlock,
  isUnsettled: (row: string) => boolean,
): Promise<void> {
  const sent = await readSentDeletions(block);
  const left = [...sent].filter(isUnsettled);
  if (left.length < sent.size) await block.keyValues.set(STORAGE_KEY, left);
}

/** Notes the deletions of an upload that is about to be sent. */
export async function noteSentDeletions(changes: ChangeSet): Promise<void> {
  const sent = Object.entries(changes).flatMap(([table, change]) =>
    deletedRowIds(change).map((id) => `${table}:${id}`),
  );
  if (sent.length === 0) return;
  const earlier = await readSentDeletions(database);
  await database.keyValues.set(STORAGE_KEY, [...new Set([...earlier, ...sent])]);
}

/**
 * A register that was cleared may have been taken again while its clearing was on the way. Those
 * marks still have the ids that the server has just deleted: they get new ones.
 */
export async function renewRevivedRows(block: LocalBlock, sent: ChangeSet): Promise<void> {
  for (const [table, change] of Object.entries(sent)) {
    const ids = deletedRowIds(change);
    if (ids.length === 0 || !isSyncedTable(table)) continue;
    const collection = block.collection(table);
    const rows = await collection.where({ id: oneOf(ids) }).fetch();
    const revived = rows.map(({ raw }): StoredRow => raw).filter(isLive);
    await collection.remove(revived.map(({ id }) => id));
    await collection.insertRows(revived.map((row) => renewed(row, randomUuid())));
  }
}
