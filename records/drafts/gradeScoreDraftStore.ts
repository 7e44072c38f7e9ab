import { create } from 'zustand';

type InitialScores = Record<string, number | null>;

type Draft = {
  /** The assessment whose scores are being typed. */
  key: string | null;
  /** What stands in each learner's field, exactly as typed. */
  values: Record<string, string>;
  /** The saved scores when the draft was filled. */
  initialScores: InitialScores;
  dirty: boolean;
};

type GradeScoreDraftState = Draft & {
  /** Fills the draft from the saved scores, unless it holds that assessment already. */
  hydrate: (key: string, initialScores: InitialScores) => void;
  setValue: (studentId: string, text: string) => void;
  reset: () => void;
};

const EMPTY: Draft = { key: null, values: {}, initialScores: {}, dirty: false };

export const useGradeScoreDraft = create<GradeScoreDraftState>((set, get) => ({
  ...EMPTY,
  hydrate(key, initialScores) {
    if (get().key === key) return;
    const scored = Object.entries(initialScores).filter(([, score]) => score !== null);
    const values = Object.fromEntries(scored.map(([id, score]) => [id, String(score)]));
    set({ key, values, initialScores, dirty: false });
  },
  setValue: (studentId, text) =>
    set(({ values }) => ({ values: { ...values, [studentId]: text }, dirty: true })),
  reset: () => set(EMPTY),
}));
