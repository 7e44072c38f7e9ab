import { type GradeItemInput, validateGradeItemForClass } from '@/domain/grading/gradeItem';
import { requireClassAccess } from '@/records/access/accessRules';
import { database } from '@/records/database';
import { writeDraft } from '@/records/drafts/keptDrafts';
import { scoreDraft } from '@/records/drafts/scoreDraft';
import { fieldsOf } from '@/records/gradebook/fieldsOf';
import type { GradeItem } from '@/records/models';

/** Adds an assessment to a class and gives its id. */
export async function createItem(classId: string, input: GradeItemInput): Promise<string> {
  return database.write(async (block) => {
    const { gradingConfig } = await requireClassAccess(classId, 'record', block);
    const item = validateGradeItemForClass(input, gradingConfig);
    const created = await block
      .collection('grade_items')
      .create({ classId, ...withEmptyFields(item) });
    return created.id;
  });
}

/** Changes an assessment. What isn't given stays as it is stored by then; null clears it. */
export async function updateItem(itemId: string, changes: Partial<GradeItemInput>): Promise<void> {
  await database.write(async (block) => {
    const items = block.collection('grade_items');
    const stored = await items.get(itemId);
    const { gradingConfig } = await requireClassAccess(stored.classId, 'record', block);
    const item = validateGradeItemForClass({ ...fieldsOf(stored), ...changes }, gradingConfig);
    requirePresent(stored);
    const scores = await block
      .collection('grade_scores')
      .where({ gradeItemId: itemId, deletedAt: null })
      .fetch();
    // A score that is above the stored maximum already keeps no other mistake from being corrected.
    const isNewMaximum = item.maxScore !== stored.maxScore;
    if (isNewMaximum && scores.some(({ score }) => score !== null && score > item.maxScore)) {
      throw new Error('A saved score exceeds the new maximum. Update that score first.');
    }
    await items.update(itemId, withEmptyFields(item));
  });
}

/** Removes an assessment together with its scores. */
export async function deleteItem(itemId: string): Promise<void> {
  await writeDraft(scoreDraft, itemId, async (block) => {
    const items = block.collection('grade_items');
    const { classId } = await items.get(itemId);
    await requireClassAccess(classId, 'record', block);
    const deletedAt = new Date();
    const scores = block.collection('grade_scores');
    const live = await scores.where({ gradeItemId: itemId, deletedAt: null }).fetch();
    await scores.updateAll(live.map(({ id }) => ({ id, deletedAt })));
    await items.update(itemId, { deletedAt });
  });
}

export function requirePresent({ deletedAt }: GradeItem): void {
  if (deletedAt) throw new Error('This assessment has been removed.');
}

const withEmptyFields = (item: GradeItemInput) => ({
  ...item,
  itemDate: item.itemDate ?? null,
  assessmentPart: item.assessmentPart ?? null,
  assessmentDomain: item.assessmentDomain ?? null,
});
