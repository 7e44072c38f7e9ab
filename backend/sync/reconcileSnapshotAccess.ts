import type { SnapshotFacts, UnsentRow } from '@/domain/sync/accessRule';
import { savedFactOf } from '@/domain/sync/duplicateFolds';
import { type QuarantinedChange, quarantinedAtMs, withoutExpired } from '@/domain/sync/quarantine';
import { reconcileUnsentWork } from '@/domain/sync/reconciliation';
import type { StoredRow } from '@/domain/sync/storedRow';
import { not, oneOf } from '@/platform/database/comparisons';
import { randomUuid } from '@/platform/uuid';
import type { LocalBlock } from '@/records/database';
import { ALL_TABLES, type SyncedTableName } from '@/records/schema/tables';
import { giveBackRows, isSyncedTable } from './giveBackRows';
import { dropOvertakenHeld, readHeldChanges } from './heldChanges';
import { holdConsentToItsReach } from './holdConsentToItsReach';
import { readQuarantine, storeQuarantine } from './quarantine';
import { keepSentDeletions, readSentDeletions } from './sentDeletions';

async function readUnsentRows(block: LocalBlock): Promise<UnsentRow[]> {
  const unsent: UnsentRow[] = [];
  for (const { name } of ALL_TABLES) {
    const records = await block
      .collection(name)
      .where({ changeStatus: not('synced') })
      .fetch();
    unsent.push(...records.map(({ raw }) => ({ table: name, row: raw })));
  }
  return unsent;
}

const keyOf = (table: string, id: string) => `${table}:${id}`;

async function readHeldBySnapshot(block: LocalBlock, rows: readonly UnsentRow[]) {
  const held = new Set<string>();
  for (const { name } of ALL_TABLES) {
    const ids = rows.filter(({ table }) => table === name).map(({ row }) => row.id);
    if (ids.length === 0) continue;
    const found = await block.sql<{ id: string }>(
      `SELECT id FROM incoming_${name} WHERE id IN (SELECT value FROM json_each(?))`,
      [JSON.stringify(ids)],
    );
    for (const { id } of found) held.add(keyOf(name, id));
  }
  return held;
}

type Flag = 0 | 1;

/** What the downloaded snapshot tells about the records that the rows belong to. */
async function readSnapshotFacts(
  block: LocalBlock,
  rows: readonly UnsentRow[],
): Promise<SnapshotFacts> {
  const classes = await block.sql<{ id: string; isArchived: Flag; accessMode: string }>(
    'SELECT id, is_archived AS isArchived, access_mode AS accessMode FROM incoming_classes',
  );
  const schools = await block.sql<{ id: string; isPersonal: Flag }>(
    'SELECT id, is_personal AS isPersonal FROM incoming_schools',
  );
  const deleted = await block.sql<{ key: string }>(
    "SELECT table_name || ':' || id AS key FROM incoming_deleted",
  );
  const held = await readHeldBySnapshot(block, rows);
  const deletedKeys = new Set(deleted.map(({ key }) => key));
  return {
    classes: classes.map(({ id, isArchived, accessMode }) => ({
      id,
      isArchived: isArchived === 1,
      isTeacherManaged: accessMode === 'teacher_managed',
    })),
    schools: schools.map(({ id, isPersonal }) => ({ id, isPersonal: isPersonal === 1 })),
    memberships: await block.sql(
      'SELECT school_id AS schoolId, profile_id AS profileId, status FROM incoming_school_memberships',
    ),
    students: await block.sql('SELECT id, school_id AS schoolId FROM incoming_students'),
    gradeItems: await block.sql('SELECT id, class_id AS classId FROM incoming_grade_items'),
    holds: (table, id) => held.has(keyOf(table, id)),
    listsDeleted: (table, id) => deletedKeys.has(keyOf(table, id)),
  };
}

const idsByTable = (rows: readonly { table: string; id: string }[]) => {
  const groups = new Map<SyncedTableName, string[]>();
  for (const { table, id } of rows) {
    if (isSyncedTable(table)) groups.set(table, [...(groups.get(table) ?? []), id]);
  }
  return groups;
};

/**
 * Leaves out marks and scores that a colleague, who had the class meanwhile, has saved since. The
 * teacher's own don't count: an old upload of this phone may have come late.
 */
async function withoutOvertaken(
  block: LocalBlock,
  changes: readonly QuarantinedChange[],
  ownerId: string,
): Promise<QuarantinedChange[]> {
  // Looking costs a walk through all marks.
  if (changes.length === 0) return [];
  const savedAt = new Map<string | null, number>();
  const students = JSON.stringify(changes.map(({ raw }) => raw.student_id));
  for (const table of ['attendance', 'grade_scores']) {
    const rows = await block.sql<StoredRow>(
      `SELECT * FROM incoming_${table}
       WHERE recorded_by <> ? AND student_id IN (SELECT value FROM json_each(?))`,
      [ownerId, students],
    );
    for (const row of rows) savedAt.set(savedFactOf(table, row), Number(row.updated_at));
  }
  return changes.filter((change) => {
    const laterSave = savedAt.get(savedFactOf(change.table, change.raw));
    return !laterSave || laterSave <= quarantinedAtMs(change);
  });
}

/** Puts quarantined work back; where the phone's copy is out of date, the work replaces it. */
async function giveBack(
  block: LocalBlock,
  changes: readonly QuarantinedChange[],
  facts: SnapshotFacts,
): Promise<void> {
  const entries = changes.map(({ table, raw }) => ({ table, id: raw.id }));
  for (const [table, ids] of idsByTable(entries)) {
    const gone = ids.filter((id) => !facts.holds(table, id));
    const stale = await block
      .collection(table)
      .where({ id: oneOf(gone), changeStatus: 'synced' })
      .fetch();
    await block.collection(table).remove(stale.map(({ id }) => id));
    const rows = changes.filter((change) => change.table === table).map(({ raw }) => raw);
    await giveBackRows(block, table, rows);
  }
}

/**
 * Holds the phone's unsent work against the downloaded snapshot: what the account may no longer
 * write is quarantined, and what it may write again returns. This is done in the block that applies
 * the snapshot: a register saved and cleared between the two would come back one day. Work expires
 * only when a month has passed by the server’s clock and by the phone’s: either may be wrong for once.
 */
export async function reconcileSnapshotAccess(
  block: LocalBlock,
  ownerId: string,
  clocksMs: readonly number[],
): Promise<void> {
  const unsent = await readUnsentRows(block);
  await dropOvertakenHeld(block, unsent);
  const quarantined = await readQuarantine(block);
  const sentDeletions = await readSentDeletions(block);
  const waiting = quarantined.map(({ table, raw }) => ({ table, row: raw }));
  const facts = await readSnapshotFacts(block, [...unsent, ...waiting]);
  const plan = reconcileUnsentWork(
    { unsent, quarantined, deletionWasSent: (table, id) => sentDeletions.has(keyOf(table, id)) },
    facts,
    ownerId,
    Math.max(...clocksMs),
    randomUuid,
  );
  const stillUnsent = new Set(unsent.map(({ table, row }) => keyOf(table, row.id)));
  for (const { table, id } of plan.remove) stillUnsent.delete(keyOf(table, id));
  await keepSentDeletions(block, (row) => stillUnsent.has(row));
  for (const [table, ids] of idsByTable(plan.remove)) await block.collection(table).remove(ids);
  for (const { name } of ALL_TABLES) {
    const added = plan.add.filter(({ table }) => table === name).map(({ row }) => row);
    await block.collection(name).insertRows(added);
  }
  await giveBack(block, await withoutOvertaken(block, plan.giveBack, ownerId), facts);
  await holdConsentToItsReach(block);
  const held = await readHeldChanges(block);
  await storeQuarantine(block, withoutExpired(plan.quarantined, held, Math.min(...clocksMs)));
}
