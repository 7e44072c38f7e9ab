import { create } from 'zustand';
import { isObject } from '@/domain/parseJson';
import { secureStore } from '@/platform/secureStore';
import type { ListViewMode, SortDirection } from './listView';
import { forgetStored, readStoredJson } from './storedValue';

const KEY = 'elom.classview';
const SORTS = ['subject', 'section', 'schedule', 'status', 'size'] as const;
const VIEWS = ['cards', 'grid', 'list'] as const satisfies readonly ListViewMode[];

export type ClassSortKey = (typeof SORTS)[number];

type ClassView = {
  sort: ClassSortKey;
  direction: SortDirection;
  view: ListViewMode;
  schoolYearId: string | null;
};

type ClassViewState = ClassView & {
  setSort: (sort: ClassSortKey) => void;
  setDirection: (direction: SortDirection) => void;
  setView: (view: ListViewMode) => void;
  setSchoolYear: (schoolYearId: string | null) => void;
  hydrate: () => Promise<void>;
  clear: () => Promise<void>;
};

const DEFAULTS: ClassView = {
  sort: 'subject',
  direction: 'asc',
  view: 'cards',
  schoolYearId: null,
};

/** How the classes tab sorts and lays out its classes. */
export const useClassViewStore = create<ClassViewState>((set, get) => {
  function choose(change: Partial<ClassView>) {
    set(change);
    const { sort, direction, view, schoolYearId } = get();
    // The choice holds for today even when the phone can't store it.
    secureStore
      .set(KEY, JSON.stringify({ sort, direction, view, schoolYearId }))
      .catch(() => undefined);
  }
  return {
    ...DEFAULTS,
    setSort: (sort) => choose({ sort }),
    setDirection: (direction) => choose({ direction }),
    setView: (view) => choose({ view }),
    setSchoolYear: (schoolYearId) => choose({ schoolYearId }),
    async hydrate() {
      const stored = await readStoredJson(KEY);
      if (!isObject(stored)) return;
      set({
        sort: SORTS.find((sort) => sort === stored.sort) ?? DEFAULTS.sort,
        direction: stored.direction === 'desc' ? 'desc' : 'asc',
        view: VIEWS.find((view) => view === stored.view) ?? DEFAULTS.view,
        schoolYearId: typeof stored.schoolYearId === 'string' ? stored.schoolYearId : null,
      });
    },
    async clear() {
      set(DEFAULTS);
      await forgetStored(KEY);
    },
  };
});
