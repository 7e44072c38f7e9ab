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

/** Makes one learner of those who were entered twice, and gives them the records of both. */
async function foldStudents(block: LocalBlock): Promise<number> {
  const students = await block.collection('students').where({ deletedAt: null }).fetch();
  const folds = planStudentFolds(students.map(({ raw }) => raw));
  if (folds.length === 0) return 0;

  const kept = new Map(folds.map(({ unsentId, targetId }) => [unsentId, targetId]));
  for (const table of TABLES_OF_STUDENTS) {
    const collection = block.collection(table);
    const records = await collection
      .where({ deletedAt: null, studentId: oneOf([...kept.keys(), ...kept.values()]) })
      .fetch();
    const { patches, removedIds } = planRecordMoves(
      records.map(({ raw }) => raw),
      kept,
      DUPLICATE_RULES.find((rule) => rule.table === table),
    );
    await collection.updateRows(patches as RowPatch[]);
    await collection.remove(removedIds);
  }
  await followFoldedStudents(block, kept);
  await block.collection('students').remove([...kept.keys()]);
  return kept.size;
}

const OWN_CLASSES = 'SELECT id FROM classes WHERE teacher_id = ? AND deleted_at IS NULL';
const OWN_PARENTS = {
  attendance: OWN_CLASSES,
  enrollments: OWN_CLASSES,
  grade_scores: `SELECT id FROM grade_items WHERE deleted_at IS NULL AND class_id IN (${OWN_CLASSES})`,
};

/**
 * The unsent new rows of the owner's classes, and the rows that the server has for the same facts.
 * Of marks and scores, those count too that were saved again on this phone since they came.
 */
async function readDuplicates(block: LocalBlock, rule: DuplicateRule, ownerId: string) {
  const { table, key } = rule;
  const known = table === 'enrollments' ? "= 'synced'" : "<> 'created'";
  const pairs = await block.sql<{ unsentId: string; twinId: string }>(
    `SELECT unsent.id AS unsentId, twin.id AS twinId
       FROM ${table} AS unsent
       JOIN ${table} AS twin ON ${key.map((column) => `twin.${column} = unsent.${column}`).join(' AND ')}
      WHERE unsent._status = 'created' AND unsent.deleted_at IS NULL
        AND unsent.${key[0]} IN (${OWN_PARENTS[table]})
        AND twin._status ${known} AND twin.deleted_at IS NULL`,
    [ownerId],
  );
  const ids = pairs.flatMap(({ unsentId, twinId }) => [unsentId, twinId]);
  const records = await block
    .collection(table)
    .where({ id: oneOf([...new Set(ids)]) })
    .fetch();
  return records.map(({ raw }) => raw);
}

async function foldRows(block: LocalBlock, rule: DuplicateRule, ownerId: string) {
  const rows = new Map((await readDuplicates(block, rule, ownerId)).map((row) => [row.id, row]));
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
  await block.collection(rule.table).updateRows(patches);
  await block.collection(rule.table).remove(removedIds);
  return removedIds.length;
}

/**
 * Folds unsent records into those that the server has for the same learner and day, assessment or
 * class, so that nothing is there twice. What was entered on this phone wins.
 */
export async function foldDuplicateCaptures(ownerId: string): Promise<number> {
  return database.write(async (block) => {
    let folded = await foldStudents(block);
    for (const rule of DUPLICATE_RULES) folded += await foldRows(block, rule, ownerId);
    return folded;
  });
}
