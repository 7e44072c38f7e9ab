import { accessRule, type SnapshotFacts, type UnsentRow } from './accessRule';
import { isLive } from './changeSet';
import { overtakenBy, savedFactOf, withLaterSave } from './duplicateFolds';
import { type QuarantinedChange, quarantine } from './quarantine';
import type { StoredRow } from './storedRow';

type Phone = {
  /** The rows that the phone holds and has yet to send. */
  unsent: readonly UnsentRow[];
  /** Unsent work that was quarantined earlier. */
  quarantined: readonly QuarantinedChange[];
  /** Whether an upload that was never confirmed carried the deletion of the row. */
  deletionWasSent: (table: string, id: string) => boolean;
};

export type Reconciliation = {
  /** Rows to take off the phone without a trace. */
  remove: { table: string; id: string }[];
  /** Rows to add as they are. */
  add: UnsentRow[];
  /** Quarantined work to give back to the records. */
  giveBack: QuarantinedChange[];
  /** What stays or becomes quarantined. */
  quarantined: QuarantinedChange[];
};

const keyOf = (table: string, id: string) => `${table}:${id}`;

/**
 * Finds the new marks and scores that were saved again in the row of another phone, which has since
 * been deleted there: the later save goes on in the new row.
 */
function findLaterSaves(
  unsent: readonly UnsentRow[],
  facts: SnapshotFacts,
): Map<StoredRow, StoredRow> {
  const newRows = new Map<string | null, StoredRow>();
  const live = unsent.filter(({ row }) => isLive(row));
  for (const { table, row } of live) {
    if (row._status === 'created') newRows.set(savedFactOf(table, row), row);
  }
  newRows.delete(null);
  const later = new Map<StoredRow, StoredRow>();
  for (const { table, row } of live) {
    const newRow = newRows.get(savedFactOf(table, row));
    if (newRow && row._status === 'updated' && !facts.holds(table, row.id)) later.set(newRow, row);
  }
  return later;
}

/** Whether the server may have deleted the row because an upload of this phone told it to. */
const isDeletedByUs = (phone: Phone, facts: SnapshotFacts, { table, row }: UnsentRow) =>
  phone.deletionWasSent(table, row.id) && !facts.holds(table, row.id);

/** Tells the rows that stay as they are from those that go on as another row, or not at all. */
function settleRows(phone: Phone, facts: SnapshotFacts, newId: () => string) {
  const remove: Reconciliation['remove'] = [];
  const stored: UnsentRow[] = [];
  const reborn: UnsentRow[] = [];
  const laterSaves = findLaterSaves(phone.unsent, facts);
  const movedOn = new Set(laterSaves.values());
  for (const change of phone.unsent) {
    const { table, row } = change;
    const later = laterSaves.get(row);
    const isDeleted = isDeletedByUs(phone, facts, change);
    // The server may lack a new row for another reason: nothing of it has arrived yet. Then only its
    // deletion, sent until it is confirmed, keeps an earlier upload from bringing the row back.
    const isSentAgain = !isLive(row) && row._status === 'created';
    if (!later && (!isDeleted || isSentAgain) && !movedOn.has(row)) {
      stored.push(change);
      continue;
    }
    remove.push({ table, id: row.id });
    if (movedOn.has(row) || !isLive(row)) continue;
    const saved = later ? withLaterSave(table, row, later) : row;
    // The server never takes a deleted id again, so what was recorded since gets a new one.
    reborn.push({ table, row: isDeleted ? renewed(saved, newId()) : saved });
  }
  return { remove, stored, reborn };
}

/** Decides what becomes of the unsent work once a snapshot shows what the account may still do. */
export function reconcileUnsentWork(
  phone: Phone,
  facts: SnapshotFacts,
  ownerId: string,
  nowMs: number,
  newId: () => string,
): Reconciliation {
  const { remove, stored, reborn } = settleRows(phone, facts, newId);
  const editedSince = new Set(phone.unsent.map(({ table, row }) => keyOf(table, row.id)));
  const isSavedAgain = overtakenBy(phone.unsent);
  /** Assessments that were deleted and then scored after all: the deletion is given up. */
  const scoredSince = new Set(
    phone.unsent.filter(({ row }) => isLive(row)).map(({ row }) => row.grade_item_id),
  );
  const firstExpiry = new Map(
    phone.quarantined
      .filter(({ expiresAt }) => expiresAt > nowMs)
      .map(({ table, raw, expiresAt }) => [keyOf(table, raw.id), expiresAt]),
  );
  const waiting = new Map(
    phone.quarantined
      .filter(
        ({ table, raw, ownerId: owner }) =>
          owner === ownerId &&
          !facts.listsDeleted(table, raw.id) &&
          !editedSince.has(keyOf(table, raw.id)) &&
          !isSavedAgain(table, raw) &&
          (isLive(raw) || !scoredSince.has(raw.id)),
      )
      .map((entry) => [keyOf(entry.table, entry.raw.id), entry]),
  );
  const quarantinedRows = [...waiting.values()].map(({ table, raw }) => ({ table, row: raw }));
  const mayWrite = accessRule(facts, [...stored, ...reborn, ...quarantinedRows], ownerId);

  const waitWith = ({ table, row }: UnsentRow) => {
    const key = keyOf(table, row.id);
    const entry = quarantine(table, row, ownerId, nowMs);
    waiting.set(key, { ...entry, expiresAt: firstExpiry.get(key) ?? entry.expiresAt });
  };
  /** The phone and the server have deleted the same record: there is nothing left to send. */
  const isDeletedOnBothSides = (change: UnsentRow) =>
    !isLive(change.row) &&
    (isDeletedByUs(phone, facts, change) ||
      mayWrite(change.table, { ...change.row, _status: 'created' }));
  for (const change of stored) {
    const { table, row } = change;
    if (mayWrite(table, row)) continue;
    remove.push({ table, id: row.id });
    if (facts.listsDeleted(table, row.id)) waiting.delete(keyOf(table, row.id));
    else if (!isDeletedOnBothSides(change)) waitWith(change);
  }
  const isWritable = ({ table, row }: UnsentRow) => mayWrite(table, row);
  for (const change of reborn) if (!isWritable(change)) waitWith(change);

  const entries = [...waiting.values()];
  const isRecovered = ({ table, raw }: QuarantinedChange) => mayWrite(table, raw);
  return {
    remove,
    add: reborn.filter(isWritable),
    giveBack: entries.filter(isRecovered),
    quarantined: entries.filter((entry) => !isRecovered(entry)),
  };
}

export const renewed = (row: StoredRow, id: string): StoredRow => ({
  ...row,
  id,
  _status: 'created',
  _changed: '',
});
