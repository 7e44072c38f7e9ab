import { create } from 'zustand';
import type { ListViewMode, SortDirection } from './listView';

export type StudentSortKey = 'last' | 'first' | 'section' | 'flags';

type StudentView = { sort: StudentSortKey; direction: SortDirection; view: ListViewMode };

type StudentViewState = StudentView & {
  setSort: (sort: StudentSortKey) => void;
  setDirection: (direction: SortDirection) => void;
  setView: (view: ListViewMode) => void;
  reset: () => void;
};

const DEFAULTS: StudentView = { sort: 'last', direction: 'asc', view: 'cards' };

/** How the students tab sorts and lays out its learners, until the app is closed. */
export const useStudentViewStore = create<StudentViewState>((set) => ({
  ...DEFAULTS,
  setSort: (sort) => set({ sort }),
  setDirection: (direction) => set({ direction }),
  setView: (view) => set({ view }),
  reset: () => set(DEFAULTS),
}));
