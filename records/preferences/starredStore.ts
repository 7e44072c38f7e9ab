import { create } from 'zustand';
import { secureStore } from '@/platform/secureStore';
import { forgetStored, readStoredJson } from './storedValue';

const KEY = 'elom.starred';

export type StarId = `class:${string}` | `student:${string}`;

export function starId(kind: 'class' | 'student', id: string): StarId {
  return `${kind}:${id}`;
}

export function isStarId(value: unknown): value is StarId {
  return typeof value === 'string' && /^(class|student):./s.test(value);
}

type StarredState = {
  /** What is starred, the oldest star first. */
  ids: StarId[];
  loading: boolean;
  toggle: (id: StarId) => void;
  hydrate: () => Promise<void>;
  clear: () => Promise<void>;
};

export const useStarredStore = create<StarredState>((set, get) => ({
  ids: [],
  loading: true,
  toggle(id) {
    const { ids } = get();
    const next = ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id];
    set({ ids: next });
    // The star holds for today even when the phone can't store it.
    secureStore.set(KEY, JSON.stringify(next)).catch(() => undefined);
  },
  async hydrate() {
    const stored = await readStoredJson(KEY);
    const ids = Array.isArray(stored) ? stored.filter(isStarId) : [];
    set({ ids: [...new Set(ids)], loading: false });
  },
  async clear() {
    set({ ids: [], loading: false });
    await forgetStored(KEY);
  },
}));

export const useStarredIds = () => useStarredStore((state) => state.ids);

export const useIsStarred = (id: StarId) => useStarredStore((state) => state.ids.includes(id));
