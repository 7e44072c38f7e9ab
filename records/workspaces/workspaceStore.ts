import { createContext, use } from 'react';
import { create } from 'zustand';
import { secureStore } from '@/platform/secureStore';
import { makeWriteChain } from '@/platform/writeChain';

const KEY = 'elom.workspace.active';

type WorkspaceState = {
  activeId: string | null;
  /** The stored choice has not been read yet. */
  loading: boolean;
  hydrated: boolean;
  /** Rises with every clearing, so that work begun before one can tell. */
  generation: number;
  /** A screen needed the workspace; the teacher hasn't chosen it. */
  isVisit: boolean;
  setActive: (id: string) => void;
  /** Opens a workspace for the screen in front. Those beneath stay in theirs. */
  visit: (id: string) => void;
  /** Fills in a choice that the teacher has not made, for the generation it was worked out for. */
  chooseInitial: (id: string, generation: number) => void;
  hydrate: () => Promise<void>;
  clear: () => Promise<void>;
};

const writes = makeWriteChain();
/** Counts choices and clearings: a hydration must not undo one that came while it read. */
let changes = 0;
let hydration: { generation: number; done: Promise<void> } | null = null;

/** The workspace that the teacher works in, kept on this phone. */
export const useWorkspaceStore = create<WorkspaceState>((set, get) => {
  async function readStored(generation: number) {
    const changesBefore = changes;
    await writes.settled();
    const stored = await secureStore.get(KEY).catch(() => null);
    if (get().generation !== generation) return;
    set({ loading: false, hydrated: true });
    if (changes === changesBefore) set({ activeId: stored || null });
  }

  function activate(id: string, isVisit: boolean) {
    const { activeId, loading } = get();
    set({ activeId: id, loading: false, isVisit });
    if (activeId === id && !loading) return;
    changes += 1;
    writes.append(() => secureStore.set(KEY, id));
  }

  return {
    activeId: null,
    loading: true,
    hydrated: false,
    generation: 0,
    isVisit: false,
    setActive: (id) => activate(id, false),
    visit(id) {
      if (get().activeId !== id) activate(id, true);
    },
    chooseInitial(id, generation) {
      const state = get();
      const isOpen = state.hydrated && !state.loading && state.activeId === null;
      if (isOpen && state.generation === generation) state.setActive(id);
    },
    async hydrate() {
      const { hydrated, generation } = get();
      if (hydrated) return;
      if (hydration?.generation !== generation) {
        const running = { generation, done: readStored(generation) };
        hydration = running;
        void running.done.finally(() => {
          if (hydration === running) hydration = null;
        });
      }
      await hydration.done;
    },
    async clear() {
      changes += 1;
      set({
        activeId: null,
        loading: true,
        hydrated: false,
        isVisit: false,
        generation: get().generation + 1,
      });
      writes.append(() => secureStore.delete(KEY));
      await writes.settled();
    },
  };
});

/** The workspace in which the teacher left the screen, while others lie above it. */
export const KeptWorkspaceContext = createContext<{ current: string | null } | null>(null);

export function useActiveWorkspaceId(): string | null {
  const kept = use(KeptWorkspaceContext);
  return useWorkspaceStore((state) => (state.isVisit && kept?.current) || state.activeId);
}

export const useSetActiveWorkspace = () => useWorkspaceStore((state) => state.setActive);
