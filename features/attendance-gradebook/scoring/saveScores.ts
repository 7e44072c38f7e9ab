import { z } from 'zod';
import {
  type ScoreEntry,
  scoreEntrySchema,
  validateGradeItemForClass,
} from '@/domain/grading/gradeItem';
import { oneOf } from '@/platform/database/comparisons';
import { currentTeacherId, requireClassAccess } from '@/records/access/accessRules';
import { writeDraft } from '@/records/drafts/keptDrafts';
import { scoreDraft } from '@/records/drafts/scoreDraft';
import { fieldsOf } from '@/records/gradebook/fieldsOf';
import { requirePresent } from '../gradebook/gradeItems';
import { readEnrolled } from '../readEnrolled';
import { rowsToReuse } from '../rowsToReuse';

/** Refuses a whole list of scores, for learners who were not enrolled on the assessment's day. */
export class NotEnrolledError extends Error {
  constructor(readonly studentIds: readonly string[]) {
    super('Scores require a student enrolled in this assessment’s class.');
  }
}

/** Saves the scores of an assessment, all of them or none. */
export async function saveScores(
  itemId: string,
  entries: readonly ScoreEntry[],
  recordedBy: string,
): Promise<{ saved: number }> {
  const scores = z.array(scoreEntrySchema).parse(entries);
  if (recordedBy !== currentTeacherId()) {
    throw new Error('The recorder must be the signed-in teacher.');
  }
  if (scores.length === 0) return { saved: 0 };
  const studentIds = scores.map(({ studentId }) => studentId);
  if (new Set(studentIds).size < scores.length) {
    throw new Error('Each student may have only one score.');
  }

  return writeDraft(scoreDraft, itemId, async (block) => {
    const item = await block.collection('grade_items').get(itemId);
    const schoolClass = await requireClassAccess(item.classId, 'record', block);
    requirePresent(item);
    validateGradeItemForClass(fieldsOf(item), schoolClass.gradingConfig);
    if (scores.some(({ score }) => score !== null && score > item.maxScore)) {
      throw new Error('A score exceeds this assessment’s maximum.');
    }
    const enrolled = await readEnrolled(block, schoolClass, item.itemDate);
    const refused = studentIds.filter((id) => !enrolled.has(id));
    if (refused.length > 0) throw new NotEnrolledError(refused);

    const stored = block.collection('grade_scores');
    const present = rowsToReuse(
      await stored.where({ gradeItemId: itemId, studentId: oneOf(studentIds) }).fetch(),
    );
    await stored.updateAll(
      scores.flatMap(({ studentId, score }) => {
        const row = present.get(studentId);
        return row ? [{ id: row.id, score, recordedBy, deletedAt: null }] : [];
      }),
    );
    await stored.createAll(
      scores
        .filter(({ studentId, score }) => score !== null && !present.has(studentId))
        .map(({ studentId, score }) => ({ gradeItemId: itemId, studentId, score, recordedBy })),
    );
    return { saved: scores.length };
  });
}
