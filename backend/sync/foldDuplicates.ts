import {
  DUPLICATE_RULES,
  type DuplicateRule,
  type Fold,
  foldedValues,
  planDuplicateFolds,
  planRecordMoves,
  planStudentFolds,
} from '@/domain/sync/duplicateFolds';
import { oneOf } from '@/platform/database/comparisons';
import type { RowPatch } from '@/platform/database/types';
import { database, type LocalBlock } from '@/records/database';
import { followFoldedStudents } from './followFoldedStudents';

const TABLES_OF_STUDENTS = [
  'enrollments',
  'attendance',
  'grade_scores',
  'parent_contacts',
] as const;

/** What the records are read from: all of them outside a write block, or those that the block sees. */
type Source = Pick<typeof database, 'sql'>;

/** New on this phone. Said in these words, it lets SQLite use the small index of what is unsent. */
const IS_NEW = "_status <> 'synced' AND _status = 'created' AND deleted_at IS NULL";

/** The identifiers of learners who are there twice, at least once as entered on this phone. */
async function findTwinLrns(source: Source): Promise<string[]> {
  const found = await source.sql<{ lrn: string }>(
    `SELECT lrn FROM students
      WHERE lrn <> '' AND lrn IN (SELECT lrn FROM students WHERE ${IS_NEW}) AND deleted_at IS NULL
      GROUP BY school_id, lrn HAVING count(*) > 1`,
  );
  return found.map(({ lrn }) => lrn);
}

/** Makes one learner of those who were entered twice, and gives them the records of both. */
async function foldStudents(block: LocalBlock): Promise<number> {
  const collection = block.collection('students');
  const lrns = await findTwinLrns(block);
  if (lrns.length === 0) return 0;
  const students = await collection.where({ deletedAt: null, lrn: oneOf(lrns) }).fetch();
  const folds = planStudentFolds(students.map(({ raw }) => raw));
  if (folds.length === 0) return 0;

  const kept = new Map(folds.map(({ unsentId, targetId }) => [unsentId, targetId]));
  for (const table of TABLES_OF_STUDENTS) {
    const records = block.collection(table);
    const stored = await records
      .where({ deletedAt: null, studentId: oneOf([...kept.keys(), ...kept.values()]) })
      .fetch();
    const { patches, removedIds } = planRecordMoves(
      stored.map(({ raw }) => raw),
      kept,
      DUPLICATE_RULES.find((rule) => rule.table === table),
    );
    await records.updateRows(patches as RowPatch[]);
    await records.remove(removedIds);
  }
  await followFoldedStudents(block, kept);
  await collection.remove([...kept.keys()]);
  return kept.size;
}

const OWN_CLASSES = 'SELECT id FROM classes WHERE teacher_id = ? AND deleted_at IS NULL';
const OWN_PARENTS = {
  attendance: OWN_CLASSES,
  enrollments: OWN_CLASSES,
  grade_scores: `SELECT id FROM grade_items WHERE deleted_at IS NULL AND class_id IN (${OWN_CLASSES})`,
};

/** The column by which the twins of a day's work are found among a year's rows. */
const NARROWED_BY = { attendance: 'date', enrollments: 'class_id', grade_scores: 'grade_item_id' };

/**
 * The ids of unsent new rows in the owner's classes, and of those that the server has for the same facts.
 * Of marks and scores, those count too that were saved again on this phone since they came.
 */
async function findTwins(source: Source, { table, key }: DuplicateRule, ownerId: string) {
  const known = table === 'enrollments' ? "= 'synced'" : "<> 'created'";
  const narrow = NARROWED_BY[table];
  // Left to choose the order, SQLite compares each row of the classes with the others of its day.
  const pairs = await source.sql<{ unsentId: string; twinId: string }>(
    `WITH unsent AS MATERIALIZED (
       SELECT id, ${key.join()} FROM ${table} WHERE ${IS_NEW} AND ${key[0]} IN (${OWN_PARENTS[table]}))
     SELECT unsent.id AS unsentId, twin.id AS twinId
       FROM ${table} AS twin CROSS JOIN unsent
         ON ${key.map((column) => `twin.${column} = unsent.${column}`).join(' AND ')}
      WHERE twin.${narrow} IN (SELECT ${narrow} FROM unsent)
        AND twin._status ${known} AND twin.deleted_at IS NULL`,
    [ownerId],
  );
  return [...new Set(pairs.flatMap(({ unsentId, twinId }) => [unsentId, twinId]))];
}

async function foldRows(block: LocalBlock, rule: DuplicateRule, ownerId: string) {
  const ids = await findTwins(block, rule, ownerId);
  if (ids.length === 0) return 0;
  const collection = block.collection(rule.table);
  const records = await collection.where({ id: oneOf(ids) }).fetch();
  const rows = new Map(records.map(({ raw }) => [raw.id, raw]));
  const used = new Set<string>();
  const patches: RowPatch[] = [];
  const removedIds: string[] = [];
  const fold = ({ unsentId, targetId }: Fold) => {
    const unsent = rows.get(unsentId);
    const target = rows.get(targetId);
    if (!unsent || !target || used.has(targetId)) return;
    used.add(targetId);
    // A row with edits of its own holds the later save.
    if (target._status === 'synced') {
      patches.push({ ...foldedValues(rule, target, unsent), id: targetId } as RowPatch);
    }
    removedIds.push(unsentId);
  };
  planDuplicateFolds([...rows.values()], rule).forEach(fold);
  await collection.updateRows(patches);
  await collection.remove(removedIds);
  return removedIds.length;
}

async function hasTwins(ownerId: string): Promise<boolean> {
  if ((await findTwinLrns(database)).length > 0) return true;
  for (const rule of DUPLICATE_RULES) {
    if ((await findTwins(database, rule, ownerId)).length > 0) return true;
  }
  return false;
}

/**
 * Folds unsent records into those that the server has for the same learner and day, assessment or
 * class, so that nothing is there twice. What was entered on this phone wins.
 */
export async function foldDuplicateCaptures(ownerId: string): Promise<number> {
  // Mostly there are none, and then no save has to wait for a write block.
  if (!(await hasTwins(ownerId))) return 0;
  return database.write(async (block) => {
    let folded = await foldStudents(block);
    for (const rule of DUPLICATE_RULES) folded += await foldRows(block, rule, ownerId);
    return folded;
  });
}
