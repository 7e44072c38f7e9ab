import { create } from 'zustand';
import { secureStore } from '@/platform/secureStore';
import { makeWriteChain } from '@/platform/writeChain';

const KEY = 'elom.workspace.select-after-sign-in';

type WorkspaceSelectionState = {
  /** The user who is to choose a workspace before anything else shows. */
  pendingFor: string | null;
  hydrated: boolean;
  request: (userId: string) => void;
  resolve: () => void;
  /** Reads a request that an earlier start of the app has left. */
  hydrate: () => Promise<void>;
};

const writes = makeWriteChain();

/** Whether the teacher still has to choose a workspace after signing in. */
export const useWorkspaceSelectionStore = create<WorkspaceSelectionState>((set, get) => ({
  pendingFor: null,
  hydrated: false,
  request(userId) {
    set({ pendingFor: userId, hydrated: true });
    writes.append(() => secureStore.set(KEY, userId));
  },
  resolve() {
    set({ pendingFor: null, hydrated: true });
    writes.append(() => secureStore.delete(KEY));
  },
  async hydrate() {
    if (get().hydrated) return;
    await writes.settled();
    // An unreadable request is asked again at the next sign-in.
    const stored = await secureStore.get(KEY).catch(() => null);
    if (!get().hydrated) set({ pendingFor: stored || null, hydrated: true });
  },
}));

/** Asks who just signed in to choose a workspace. */
export function requireWorkspaceSelection(userId: string | null | undefined): void {
  if (userId) useWorkspaceSelectionStore.getState().request(userId);
}
