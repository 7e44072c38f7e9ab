import { database } from '@/records/database';
import type { InitialScores } from '@/records/drafts/gradeScoreDraftStore';
import { fieldsOf } from '@/records/gradebook/fieldsOf';
import { queryEntry, queryId } from '@/records/queries/queryCache';
import { useLiveQuery } from '@/records/queries/useLiveQuery';
import { useReadAhead } from '@/records/queries/useReadAhead';
import { readScores } from './saveScores';

export type SheetItem = ReturnType<typeof fieldsOf> & { id: string; classId: string };

export type ItemSheet = { item: SheetItem; scores: InitialScores };

const NAME = 'score-sheet';
const TABLES = ['grade_items', 'grade_scores', 'classes', 'school_memberships'] as const;

async function readItemSheet(itemId: string): Promise<ItemSheet> {
  const scores = Object.fromEntries(await readScores(itemId));
  const item = await database.collection('grade_items').get(itemId);
  return { item: { ...fieldsOf(item), id: item.id, classId: item.classId }, scores };
}

/** An assessment with its saved scores. */
export function useItemSheet(itemId: string | null) {
  return useLiveQuery<ItemSheet | null>({
    name: NAME,
    tables: TABLES,
    key: itemId,
    read: () => readItemSheet(itemId ?? ''),
    initial: null,
    reportErrors: false,
  });
}

/** Reads the sheets of a list of assessments, so that a pressed one opens at once. */
export const useItemSheetsAhead = (itemIds: readonly string[]) =>
  useReadAhead(itemIds.map((id) => queryEntry(queryId(NAME, id), TABLES, () => readItemSheet(id))));
