import { create } from 'zustand';
import type { AttendanceStatus } from '@/domain/school/attendance';

/** One learner at a time, or the whole class list. */
export type AttendanceMode = 'swipe' | 'roster';

export type Marks = Record<string, AttendanceStatus>;

export type DayMarks = { marks: Marks; remarks: Record<string, string> };

type Draft = {
  /** The register that the draft belongs to: class id, colon, date. */
  key: string | null;
  /** The teacher changed something since the draft was filled. */
  dirty: boolean;
  /** How often the teacher has changed marks or notes since. */
  changes: number;
  /** The marks by learner; a learner without an entry is unmarked. */
  marks: Marks;
  remarks: Record<string, string>;
  /** The saved marks that the draft began with: what differs from them is the teacher's change. */
  saved: DayMarks;
  /** The learners in the order in which the cursor counts them. */
  rosterIds: readonly string[];
  /** The place in the roster of the learner in focus; its length once all have been passed. */
  cursor: number;
};

export type AttendanceDraftState = Draft & {
  mode: AttendanceMode;
  /** Fills the draft from a saved register, unless it holds that register already. */
  hydrate: (
    key: string,
    marks: Marks,
    remarks: Record<string, string>,
    rosterIds: readonly string[],
  ) => void;
  setMark: (studentId: string, status: AttendanceStatus) => void;
  setRemark: (studentId: string, text: string) => void;
  markAll: (studentIds: readonly string[], status: AttendanceStatus) => void;
  advance: (limit: number) => void;
  seek: (index: number) => void;
  /** Back to the learner before, whose mark is taken away. */
  stepBack: (rosterIds: readonly string[]) => void;
  setMode: (mode: AttendanceMode) => void;
  /** Empties the register, which does not count as a change. */
  clearClean: (key: string) => void;
  clear: () => void;
  reset: () => void;
};

const EMPTY: Draft = {
  key: null,
  dirty: false,
  changes: 0,
  marks: {},
  remarks: {},
  saved: { marks: {}, remarks: {} },
  rosterIds: [],
  cursor: 0,
};

/** The attendance being taken, not saved yet. Each change makes new maps, so holders can compare. */
export const useAttendanceDraft = create<AttendanceDraftState>((set, get) => {
  const change = (changed: (draft: Draft) => Partial<Draft>) =>
    set((draft) => ({ ...changed(draft), dirty: true, changes: draft.changes + 1 }));

  return {
    ...EMPTY,
    mode: 'swipe',
    hydrate(key, marks, remarks, rosterIds) {
      if (get().key === key) return;
      const firstUnmarked = rosterIds.findIndex((id) => !marks[id]);
      const cursor = firstUnmarked === -1 ? rosterIds.length : firstUnmarked;
      set({ ...EMPTY, key, marks, remarks, saved: { marks, remarks }, rosterIds, cursor });
    },
    setMark: (studentId, status) =>
      change(({ marks }) => ({ marks: { ...marks, [studentId]: status } })),
    setRemark: (studentId, text) =>
      change(({ remarks }) => ({ remarks: { ...remarks, [studentId]: text } })),
    markAll: (studentIds, status) =>
      change(({ marks }) => ({
        marks: { ...marks, ...Object.fromEntries(studentIds.map((id) => [id, status])) },
      })),
    advance: (limit) => set(({ cursor }) => ({ cursor: Math.min(cursor + 1, limit), dirty: true })),
    seek: (index) => set({ cursor: Math.max(0, index) }),
    stepBack: (rosterIds) =>
      change((draft) => {
        const cursor = Math.max(0, draft.cursor - 1);
        const { [rosterIds[cursor] ?? '']: _taken, ...marks } = draft.marks;
        return { cursor, marks };
      }),
    setMode: (mode) => set({ mode }),
    clearClean: (key) => set(({ rosterIds }) => ({ ...EMPTY, key, rosterIds })),
    clear: () => change(() => ({ marks: {}, remarks: {}, cursor: 0 })),
    reset: () => set(EMPTY),
  };
});

export type MarkTally = ReturnType<typeof tally>;

export function tally(marks: Marks) {
  const statuses = Object.values(marks);
  const count = (status: AttendanceStatus) => statuses.filter((mark) => mark === status).length;
  return {
    counted: statuses.length,
    present: count('present'),
    late: count('late'),
    absent: count('absent'),
    excused: count('excused'),
  };
}
