import { requireClassAccess } from '@/records/access/accessRules';
import { database } from '@/records/database';
import type { InitialScores } from '@/records/drafts/gradeScoreDraftStore';
import { fieldsOf } from '@/records/gradebook/fieldsOf';
import { requirePeriod } from '@/records/gradebook/requirePeriod';
import type { GradeItem } from '@/records/models';
import { requirePresent } from '../gradebook/gradeItems';

export type SheetItem = ReturnType<typeof fieldsOf> & { id: string; classId: string };

export type ItemSheet = {
  item: SheetItem;
  /** The saved scores by learner; null for one that was taken back. */
  scores: InitialScores;
};

export async function readItemSheet(itemId: string): Promise<ItemSheet> {
  const item = await database.collection('grade_items').get(itemId);
  const { gradingSystem } = await requireClassAccess(item.classId, 'read');
  requirePeriod(gradingSystem, item.quarter);
  requirePresent(item);
  const scores = await readScores([itemId]);
  return sheetOf(item, scores);
}

/** The sheets of a class in one grading period, by assessment. */
export async function readItemSheets(classId: string, period: number) {
  await requireClassAccess(classId, 'read');
  const items = await database
    .collection('grade_items')
    .where({ classId, quarter: period, deletedAt: null })
    .fetch();
  const scores = await readScores(items.map(({ id }) => id));
  return new Map(items.map((item) => [item.id, sheetOf(item, scores)]));
}

const sheetOf = (item: GradeItem, scores: Map<string, InitialScores>): ItemSheet => ({
  item: { ...fieldsOf(item), id: item.id, classId: item.classId },
  scores: scores.get(item.id) ?? {},
});

const SCORES = `
  SELECT grade_item_id AS itemId, json_group_object(student_id, score ORDER BY rowid) AS scores
  FROM grade_scores
  WHERE grade_item_id IN (SELECT value FROM json_each(?)) AND deleted_at IS NULL
  GROUP BY grade_item_id`;

async function readScores(itemIds: readonly string[]): Promise<Map<string, InitialScores>> {
  const rows = await database.sql<{ itemId: string; scores: string }>(SCORES, [
    JSON.stringify(itemIds),
  ]);
  return new Map(rows.map(({ itemId, scores }) => [itemId, JSON.parse(scores)]));
}
