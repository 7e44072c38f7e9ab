import { scoreTexts, useGradeScoreDraft } from '@/records/drafts/gradeScoreDraftStore';
import type { ItemSheet } from './readItemSheet';
import type { ScoreTexts } from './sheetScores';

/** What stands in the fields of a sheet: the saved scores, until it has the draft. */
export function useSheetTexts({ item, scores }: ItemSheet): ScoreTexts {
  const typed = useGradeScoreDraft(({ key, values }) => (key === item.id ? values : null));
  return typed ?? scoreTexts(scores);
}
