import type { SyncRow } from '@/domain/sync/changeSet';
import { changedColumns, type StoredRow } from '@/domain/sync/storedRow';
import { not } from '@/platform/database/comparisons';
import type { LocalBlock } from '@/records/database';

const CONSENT = 'consent_given_at';
const COLUMNS = ['mobile_number', 'email', CONSENT] as const;

const hasSameReach = (a: SyncRow, b: SyncRow) =>
  a.mobile_number === b.mobile_number && a.email === b.email;

/** Whether the merged contact would have a consent that was given for another number or address. */
function isForAnotherReach(mine: StoredRow, theirs: SyncRow): boolean {
  const changed = changedColumns(mine);
  const merged: SyncRow = { id: mine.id };
  for (const column of COLUMNS) {
    merged[column] = (changed.includes(column) ? mine : theirs)[column] ?? null;
  }
  const isGivenFor = (side: SyncRow) =>
    side[CONSENT] === merged[CONSENT] && hasSameReach(side, merged);
  return merged[CONSENT] !== null && !isGivenFor(mine) && !isGivenFor(theirs);
}

/**
 * Takes a guardian's consent back where the snapshot brings it together with another number or
 * address: one phone has recorded it while another has changed where messages go. The contacts are
 * merged column by column afterwards, and then nobody could tell.
 */
export async function holdConsentToItsReach(block: LocalBlock): Promise<void> {
  const contacts = block.collection('parent_contacts');
  const unsent = await contacts.where({ changeStatus: not('synced') }).fetch();
  if (unsent.length === 0) return;
  const incoming = await block.sql<SyncRow>(
    `SELECT id, ${COLUMNS.join(', ')} FROM incoming_parent_contacts
     WHERE id IN (SELECT value FROM json_each(?))`,
    [JSON.stringify(unsent.map(({ id }) => id))],
  );
  const theirs = new Map(incoming.map((row) => [row.id, row]));
  const mixed = unsent
    .map(({ raw }) => raw)
    .filter((mine) => {
      const sent = theirs.get(mine.id);
      return sent !== undefined && isForAnotherReach(mine, sent);
    });
  // Listed as changed here even where there was no consent yet, or the server's would come back.
  const withoutConsent = mixed.map((mine) => ({
    ...mine,
    [CONSENT]: null,
    _changed: [...new Set([...changedColumns(mine), CONSENT])].join(),
  }));
  await contacts.remove(mixed.map(({ id }) => id));
  await contacts.insertRows(withoutConsent);
}
