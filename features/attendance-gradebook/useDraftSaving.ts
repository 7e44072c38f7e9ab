import { useSession } from '@/backend/session/sessionStore';
import { useToast } from '@/shell/toasts/toastStore';
import { toastDrawn, whileSaving } from './savingStore';

type DraftSaving<Parts> = {
  /** The key of the draft that is saved. */
  key: string;
  /**
   * Stores the draft, and gives the parts of it that are stored now with the toast that tells so. Gives
   * null where the draft can't be stored as it is, and has told why.
   */
  write: (userId: string) => Promise<{ stored: Parts; tell: () => void } | null>;
  tellFailure: (reason: unknown) => void;
  isChangedSince: (stored: Parts) => boolean;
  drop: () => void;
  onSaved: () => void;
};

/** Saves a register or a score sheet, once at a time, and lets its draft go. */
export function useDraftSaving<Parts>(saving: DraftSaving<Parts>): () => Promise<void> {
  const { key, write, tellFailure, isChangedSince, drop, onSaved } = saving;
  const toast = useToast();
  const userId = useSession()?.user?.id;

  async function save(written: () => void) {
    if (!userId) {
      toast('You are signed out. Sign in again to save this.');
      return;
    }
    const outcome = await write(userId).catch(tellFailure);
    if (!outcome) return;
    written();
    outcome.tell();
    await toastDrawn();
    // What was changed while the save was waiting is not in it, so the page stays open for that.
    if (isChangedSince(outcome.stored)) return;
    drop();
    onSaved();
  }

  return () => whileSaving(key, save);
}
