import { requireClassAccess } from '@/records/access/accessRules';
import { database } from '@/records/database';
import { fieldsOf } from '@/records/gradebook/fieldsOf';
import { readScores, type ScoresByLearner } from '@/records/gradebook/readScores';
import { requirePeriod } from '@/records/gradebook/requirePeriod';
import type { GradeItem } from '@/records/models';
import { requirePresent } from '../gradebook/gradeItems';

export type SheetItem = ReturnType<typeof fieldsOf> & { id: string; classId: string };

export type ItemSheet = { item: SheetItem; scores: ScoresByLearner };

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

const sheetOf = (item: GradeItem, scores: Map<string, ScoresByLearner>): ItemSheet => ({
  item: { ...fieldsOf(item), id: item.id, classId: item.classId },
  scores: scores.get(item.id) ?? {},
});
