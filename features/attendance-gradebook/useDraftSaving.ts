import { useSession } from '@/backend/session/sessionStore';
import { toastDrawn, whileSaving } from './savingStore';

type DraftSaving = {
  /** The key of the draft that is saved. */
  key: string;
  /**
   * Stores the draft, and gives how many changes it had with the toast that tells so. Gives null where
   * the draft can't be stored as it is, and has told why.
   */
  write: (userId: string) => Promise<{ changes: number; tell: () => void } | null>;
  tellFailure: (reason: unknown) => void;
  isChangedSince: (changes: number) => boolean;
  drop: () => void;
  onSaved: () => void;
};

/** Saves a register or a score sheet, once at a time, and lets its draft go. */
export function useDraftSaving(saving: DraftSaving): () => Promise<void> {
  const { key, write, tellFailure, isChangedSince, drop, onSaved } = saving;
  const userId = useSession()?.user?.id;

  async function save(written: () => void) {
    if (!userId) {
      tellFailure(new Error('You are signed out. Sign in again to save this.'));
      return;
    }
    const outcome = await write(userId).catch(tellFailure);
    if (!outcome) return;
    written();
    outcome.tell();
    await toastDrawn();
    // What was changed while the save was waiting is not in it, so the page stays open for that.
    if (isChangedSince(outcome.changes)) return;
    drop();
    onSaved();
  }

  return () => whileSaving(key, save);
}
