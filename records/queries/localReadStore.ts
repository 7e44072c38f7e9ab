import { create } from 'zustand';

export type LocalReadFailure = { message: string; retry: () => void };

type LocalReadState = {
  /** The failed reads of focused screens, each under the id of its reporter, oldest first. */
  failures: ReadonlyMap<string, LocalReadFailure>;
  /** Sets the failure of one reporter, or withdraws it with null. */
  report: (id: string, failure: LocalReadFailure | null) => void;
};

/** What the focused screen could not read from this phone. */
export const useLocalReadStore = create<LocalReadState>((set, get) => ({
  failures: new Map(),
  report: (id, failure) => {
    const known = get().failures.get(id);
    if (known?.message === failure?.message) return;
    const failures = new Map(get().failures);
    if (failure) failures.set(id, failure);
    else failures.delete(id);
    set({ failures });
  },
}));
