import { z } from 'zod';
import { same } from '../queries/same';
import {
  type GradeScoreDraftState,
  type InitialScores,
  scoreTexts,
  useGradeScoreDraft,
} from './gradeScoreDraftStore';
import { keepChanges } from './keepChanges';
import type { DraftKind } from './useScreenDraft';

/** The saved scores of an assessment, by learner; its id is the key. */
export type SavedScores = { key: string; scores: InitialScores };

const scoreOf = (text: string) => (text.trim() === '' ? null : Number(text));

/** The scores that the teacher has changed. */
function typedScores({ values, initialScores }: GradeScoreDraftState): InitialScores {
  const scores = Object.entries(values).map(([id, text]) => [id, scoreOf(text)] as const);
  return Object.fromEntries(scores.filter(([id, score]) => score !== (initialScores[id] ?? null)));
}

/** The scores being typed for one assessment. */
export const scoreDraft: DraftKind<GradeScoreDraftState, SavedScores> = {
  name: 'scores',
  useStore: useGradeScoreDraft,
  content: z.object({
    key: z.string(),
    dirty: z.literal(true),
    changes: z.number().default(0),
    values: z.record(z.string(), z.string()),
    initialScores: z.record(z.string(), z.number().nullable()),
  }),
  isWork: (draft) => Object.keys(typedScores(draft)).length > 0,
  savedOnce: ({ initialScores }, stored) => ({
    initialScores: { ...initialScores, ...typedScores(stored) },
  }),
  isAsSaved: ({ initialScores }, { scores }) => same(initialScores, scores),
  fill: ({ key, scores }) => useGradeScoreDraft.getState().hydrate(key, scores),
  follow: ({ values, initialScores }, { scores }) => ({
    values: keepChanges(values, scoreTexts(initialScores), scoreTexts(scores)),
    initialScores: scores,
  }),
};
