import { useEffect, useEffectEvent } from 'react';
import type { StoreApi, UseBoundStore } from 'zustand';
import { useScreenFocus } from '@/platform/screenFocus';
import { forgetDraft, type KeptKind, keepDraft, recallDraft } from './keptDrafts';

export type DraftState = {
  /** What the draft belongs to; null while there is none. */
  key: string | null;
  /** The teacher has changed something. */
  dirty: boolean;
  /** How often the teacher has changed what a save takes. A sync may change the draft too. */
  changes: number;
  reset: () => void;
};

/** A store that holds one draft at a time, and how it goes along with what is saved. */
export type DraftKind<State extends DraftState, Saved> = KeptKind<State> & {
  useStore: UseBoundStore<StoreApi<State>>;
  /** Whether the draft began with what is saved now. */
  isAsSaved: (draft: State, saved: Saved) => boolean;
  /** Fills the store, which is empty, with what is saved. */
  fill: (saved: Saved) => void;
  /** What the teacher has changed, and all else as it is saved now. */
  follow: (draft: State, saved: Saved) => Partial<State>;
  /** What counts as saved in the draft once another state of it has been stored. */
  savedOnce: (draft: State, stored: State) => Partial<State>;
};

/**
 * Makes the store's draft that of `saved`, whose screen opens or comes back to the front. What the
 * teacher left unsaved is put back; all else is as saved, also by another phone meanwhile.
 */
export function claimDraft<State extends DraftState, Saved extends { key: string }>(
  kind: DraftKind<State, Saved>,
  saved: Saved,
): void {
  const { getState, setState } = kind.useStore;
  const unsaved = getState().key === saved.key ? null : recallDraft(kind, saved.key);
  if (unsaved) setState(unsaved);
  const draft = getState();
  const isOpen = draft.key === saved.key;
  if (isOpen && kind.isAsSaved(draft, saved)) return;
  if (isOpen && draft.dirty) {
    setState(kind.follow(draft, saved));
  } else {
    draft.reset();
    kind.fill(saved);
  }
}

/**
 * Ties a store's draft to the screen that shows the register or score sheet of `key`. Several can be
 * open, one above the other: each has the store while it is in front, and finds its draft again when
 * it returns, also after a restart.
 *
 * `saved` is what is stored, read live, and null until it has been read. The write block that saves
 * the draft runs in `writeDraft`.
 */
export function useScreenDraft<State extends DraftState, Saved extends { key: string }>(
  kind: DraftKind<State, Saved>,
  key: string,
  saved: Saved | null,
) {
  const isCurrent = kind.useStore((draft) => draft.key === key);
  const isUnsaved = kind.useStore((draft) => draft.key === key && draft.dirty);
  const focus = useScreenFocus();

  useEffect(
    () =>
      kind.useStore.subscribe((state, before) => {
        // A draft that takes the place of another one is as it was left.
        if (state.key !== key || before.key !== key) return;
        if (state.dirty) keepDraft(kind, key, state);
        else forgetDraft(kind, key);
      }),
    [kind, key],
  );

  const claim = useEffectEvent(() => {
    if (saved && focus.isFocused()) claimDraft(kind, saved);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it tells when to claim the draft afresh
  useEffect(claim, [saved]);
  useEffect(() => focus.subscribe((isFocused) => isFocused && claim()), [focus]);

  return {
    /** The store's state belongs to this screen. */
    isCurrent,
    isUnsaved,
    /** Whether this screen's draft has something to save, also while another one has the store. */
    hasUnsaved(): boolean {
      const kept = recallDraft(kind, key);
      return kept !== null && kind.isWork({ ...kind.useStore.getState(), ...kept });
    },
    /**
     * Takes what has just been stored for saved. Else what the teacher has meanwhile set back to how it
     * was before would count as no change, and give way to it.
     */
    noteStored(stored: State): void {
      const state = kind.useStore.getState();
      const isOpen = state.key === key;
      const kept = isOpen ? state : recallDraft(kind, key);
      if (!kept) return;
      const latest = { ...stored, ...kept };
      const saved = kind.savedOnce(latest, stored);
      if (isOpen) kind.useStore.setState(saved);
      // The open one too: once its screen has been left, nobody else keeps what changes in the store.
      if (latest.dirty) keepDraft(kind, key, { ...latest, ...saved });
    },
    /**
     * Whether the teacher has gone on since the draft was as given and left something to save, also
     * when another screen has the store by now.
     */
    isChangedSince(before: State): boolean {
      const state = kind.useStore.getState();
      const latest = state.key === key ? state : recallDraft(kind, key);
      if (latest === null || latest.changes === before.changes) return false;
      return kind.isWork({ ...before, ...latest });
    },
    /** Lets the draft go, once it was saved or when the teacher discards it. */
    drop() {
      forgetDraft(kind, key);
      const { key: held, reset } = kind.useStore.getState();
      if (held === key) reset();
    },
  };
}
