import { extremes } from '@/domain/grading/extremes';
import type { ScoreEntry } from '@/domain/grading/gradeItem';
import { mean } from '@/domain/grading/mean';
import type { InitialScores } from '@/records/drafts/gradeScoreDraftStore';

/** What stands in the learners' fields. */
export type ScoreTexts = Record<string, string>;

type SheetSummary = {
  /** Fields that are not blank, whatever they hold. */
  entered: number;
  total: number;
  /** The learners whose score can't be, in roster order. */
  invalidIds: string[];
  average: number | null;
  highest: number | null;
  lowest: number | null;
};

export const isBlank = (text: string | undefined) => (text ?? '').trim() === '';

/** Whether a field holds anything but a score of the assessment. */
export function isInvalidScore(text: string | undefined, maxScore: number): boolean {
  if (isBlank(text)) return false;
  const score = Number(text);
  return !(score >= 0 && score <= maxScore);
}

export function sumUpSheet(
  studentIds: readonly string[],
  texts: ScoreTexts,
  maxScore: number,
): SheetSummary {
  const entered = studentIds.filter((id) => !isBlank(texts[id]));
  const invalidIds = entered.filter((id) => isInvalidScore(texts[id], maxScore));
  const scores = entered.filter((id) => !invalidIds.includes(id)).map((id) => Number(texts[id]));
  return {
    entered: entered.length,
    total: studentIds.length,
    invalidIds,
    average: mean(scores),
    ...extremes(scores),
  };
}

/** The scores of the learners on the roster; null for one that was saved and is blank now. */
export function enteredScores(
  studentIds: readonly string[],
  texts: ScoreTexts,
  saved: InitialScores,
): ScoreEntry[] {
  const scored = studentIds.filter((id) => !isBlank(texts[id]));
  const cleared = studentIds.filter((id) => isBlank(texts[id]) && (saved[id] ?? null) !== null);
  return [
    ...scored.map((studentId) => ({ studentId, score: Number(texts[studentId]) })),
    ...cleared.map((studentId) => ({ studentId, score: null })),
  ];
}

/**
 * What the teacher has changed. To write the other scores again could take back what another phone
 * has corrected meanwhile.
 */
export const changedScores = (entries: readonly ScoreEntry[], saved: InitialScores) =>
  entries.filter(({ studentId, score }) => score !== (saved[studentId] ?? null));

export type ScoreFilter = 'all' | 'unscored' | 'invalid';

type FilterOptions = {
  filter: ScoreFilter;
  texts: ScoreTexts;
  maxScore: number;
  /** The learner whose field has the focus: the row must not leave while a score is being typed. */
  focusedId: string | null;
};

export function filterLearners<Learner extends { studentId: string }>(
  learners: readonly Learner[],
  { filter, texts, maxScore, focusedId }: FilterOptions,
): readonly Learner[] {
  if (filter === 'all') return learners;
  return learners.filter(
    ({ studentId }) =>
      studentId === focusedId ||
      (filter === 'unscored'
        ? isBlank(texts[studentId])
        : isInvalidScore(texts[studentId], maxScore)),
  );
}
