import { requireClassAccess } from '@/records/access/accessRules';
import { database } from '@/records/database';
import { fieldsOf } from '@/records/gradebook/fieldsOf';
import { readScoresByItem, type ScoresByLearner } from '@/records/gradebook/readScoresByItem';
import { requirePeriod } from '@/records/gradebook/requirePeriod';
import type { GradeItem } from '@/records/models';
import { requirePresent } from '../gradebook/gradeItems';

export type SheetItem = ReturnType<typeof fieldsOf> & { id: string; classId: string };

export type ItemSheet = { item: SheetItem; scores: ScoresByLearner };

/** The saved scores of an assessment by learner; null for one that was taken back. */
export async function readScores(itemId: string): Promise<Map<string, number | null>> {
  const item = await database.collection('grade_items').get(itemId);
  const { gradingSystem } = await requireClassAccess(item.classId, 'read');
  requirePeriod(gradingSystem, item.quarter);
  requirePresent(item);
  const scores = await readScoresByItem([itemId]);
  return new Map(Object.entries(scores.get(itemId) ?? {}));
}

export async function readItemSheet(itemId: string): Promise<ItemSheet> {
  const scores = Object.fromEntries(await readScores(itemId));
  return sheetOf(await database.collection('grade_items').get(itemId), scores);
}

/** The sheets of a class in one grading period, by assessment. */
export async function readItemSheets(classId: string, period: number) {
  await requireClassAccess(classId, 'read');
  const items = await database
    .collection('grade_items')
    .where({ classId, quarter: period, deletedAt: null })
    .fetch();
  const scores = await readScoresByItem(items.map(({ id }) => id));
  return new Map(items.map((item) => [item.id, sheetOf(item, scores.get(item.id))]));
}

const sheetOf = (item: GradeItem, scores: ScoresByLearner = {}): ItemSheet => ({
  item: { ...fieldsOf(item), id: item.id, classId: item.classId },
  scores,
});
