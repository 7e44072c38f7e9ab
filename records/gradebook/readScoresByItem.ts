import { database } from '../database';

/** The scores of an assessment by learner; null for one that was taken back. */
export type ScoresByLearner = Record<string, number | null>;

/**
 * One row for each assessment: a class has thousands of scores, and rows cost a phone far more than a
 * text. Of two scores of a learner the later one counts.
 */
const SCORES = `
  SELECT grade_item_id AS itemId, json_group_object(student_id, score ORDER BY rowid) AS scores
  FROM grade_scores
  WHERE grade_item_id IN (SELECT value FROM json_each(?)) AND deleted_at IS NULL
  GROUP BY grade_item_id`;

/** The scores of assessments that have any, by assessment. */
export async function readScoresByItem(
  itemIds: readonly string[],
): Promise<Map<string, ScoresByLearner>> {
  const rows = await database.sql<{ itemId: string; scores: string }>(SCORES, [
    JSON.stringify(itemIds),
  ]);
  return new Map(rows.map(({ itemId, scores }) => [itemId, JSON.parse(scores)]));
}
