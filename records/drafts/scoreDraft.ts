import { z } from 'zod';
import { same } from '../queries/same';
import {
  type GradeScoreDraftState,
  type InitialScores,
  scoreTexts,
  useGradeScoreDraft,
} from './gradeScoreDraftStore';
import { areSameEntries, keepChanges } from './keepChanges';
import type { DraftKind } from './useScreenDraft';

/** The saved scores of an assessment, by learner; its id is the key. */
export type SavedScores = { key: string; scores: InitialScores };

const isSame = (text: string, score: number | null) =>
  text.trim() === '' ? score === null : Number(text) === score;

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
  isWork: ({ values, initialScores }) =>
    Object.entries(values).some(([id, text]) => !isSame(text, initialScores[id] ?? null)),
  isSameWork: (one, other) => areSameEntries(one.values, other.values),
  isAsSaved: ({ initialScores }, { scores }) => same(initialScores, scores),
  fill: ({ key, scores }) => useGradeScoreDraft.getState().hydrate(key, scores),
  follow: ({ values, initialScores }, { scores }) => ({
    values: keepChanges(values, scoreTexts(initialScores), scoreTexts(scores)),
    initialScores: scores,
  }),
};
