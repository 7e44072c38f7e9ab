import { create } from 'zustand';

export type InitialScores = Record<string, number | null>;

type Draft = {
  /** The assessment whose scores are being typed. */
  key: string | null;
  /** What stands in each learner's field, exactly as typed. */
  values: Record<string, string>;
  /** The saved scores when the draft was filled. */
  initialScores: InitialScores;
  dirty: boolean;
  /** How often the teacher has typed since the draft was filled. */
  changes: number;
};

export type GradeScoreDraftState = Draft & {
  /** Fills the draft from the saved scores, unless it holds that assessment already. */
  hydrate: (key: string, initialScores: InitialScores) => void;
  setValue: (studentId: string, text: string) => void;
  reset: () => void;
};

const EMPTY: Draft = { key: null, values: {}, initialScores: {}, dirty: false, changes: 0 };

/** What the fields hold for the given scores; none where there is no score. */
export function scoreTexts(scores: InitialScores): Record<string, string> {
  const scored = Object.entries(scores).filter(([, score]) => score !== null);
  return Object.fromEntries(scored.map(([id, score]) => [id, String(score)]));
}

export const useGradeScoreDraft = create<GradeScoreDraftState>((set, get) => ({
  ...EMPTY,
  hydrate(key, initialScores) {
    if (get().key === key) return;
    set({ ...EMPTY, key, values: scoreTexts(initialScores), initialScores });
  },
  setValue: (studentId, text) =>
    set(({ values, changes }) => ({
      values: { ...values, [studentId]: text },
      dirty: true,
      changes: changes + 1,
    })),
  reset: () => set(EMPTY),
}));
