import { useSession } from '@/backend/session/sessionStore';
import { toastDrawn, whileSaving } from './savingStore';

type DraftSaving<State> = {
  /** The key of the draft that is saved. */
  key: string;
  /**
   * Stores the draft, and gives it as it was then with the toast that tells so. Gives null where the
   * draft can't be stored as it is, and has told why.
   */
  write: (userId: string) => Promise<{ draft: State; tell: () => void } | null>;
  tellFailure: (reason: unknown) => void;
  noteStored: (stored: State) => void;
  isChangedSince: (before: State) => boolean;
  drop: () => void;
  onSaved: () => void;
};

/** Saves a register or a score sheet, once at a time, and lets its draft go. */
export function useDraftSaving<State>(saving: DraftSaving<State>): () => Promise<void> {
  const { key, write, tellFailure, noteStored, isChangedSince, drop, onSaved } = saving;
  const userId = useSession()?.user?.id;

  async function save(written: () => void) {
    if (!userId) {
      tellFailure(new Error('You are signed out. Sign in again to save this.'));
      return;
    }
    const outcome = await write(userId).catch(tellFailure);
    if (!outcome) return;
    noteStored(outcome.draft);
    written();
    outcome.tell();
    await toastDrawn();
    // What was changed while the save was waiting is not in it, so the page stays open for that.
    if (isChangedSince(outcome.draft)) return;
    drop();
    onSaved();
  }

  return () => whileSaving(key, save);
}
