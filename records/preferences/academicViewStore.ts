import { create } from 'zustand';
import { isObject } from '@/domain/parseJson';
import { makeOrderedWork } from '@/platform/orderedWork';
import { secureStore } from '@/platform/secureStore';
import { forgetStored, readStoredJson } from './storedValue';

const KEY = 'elom.academic-view.v1';
const RECORD_ID = /^[0-9a-f]{8}-[0-9a-f-]{27}$/i;

type AcademicViewState = {
  /** The school year chosen for viewing, by workspace. A workspace without one shows its active year. */
  years: Record<string, string>;
  /** Fails when the choice could not be stored; the former one is then in force again. */
  setYear: (workspaceId: string, schoolYearId: string | null) => Promise<void>;
  hydrate: () => Promise<void>;
  clear: () => Promise<void>;
};

const inTurn = makeOrderedWork();

export const useAcademicViewStore = create<AcademicViewState>((set, get) => ({
  years: {},
  async setYear(workspaceId, schoolYearId) {
    const before = get().years;
    const { [workspaceId]: _former, ...others } = before;
    const years = schoolYearId === null ? others : { ...others, [workspaceId]: schoolYearId };
    set({ years });
    try {
      await inTurn(() => secureStore.set(KEY, JSON.stringify(years)));
    } catch (error) {
      if (get().years === years) set({ years: before });
      throw error;
    }
  },
  async hydrate() {
    const stored = await readStoredJson(KEY);
    const entries = isObject(stored) ? Object.entries(stored) : [];
    const years = entries.filter(
      (entry): entry is [string, string] =>
        RECORD_ID.test(entry[0]) && typeof entry[1] === 'string' && RECORD_ID.test(entry[1]),
    );
    set({ years: Object.fromEntries(years) });
  },
  async clear() {
    set({ years: {} });
    await inTurn(() => forgetStored(KEY));
  },
}));

export function useViewedSchoolYear(workspaceId: string | null): string | null {
  return useAcademicViewStore(({ years }) => (workspaceId && years[workspaceId]) || null);
}
