import { useId, useRef, useState } from 'react';
import { failureMessage } from '@/domain/messages/failureMessage';
import { usePresentation } from '@/presentation/usePresentation';
import { type ToastTone, useToastStore } from '@/shell/toasts/toastStore';

/** What the teacher is told of a failure, in English. Without a tone of its own it is an error. */
export type Telling = { message: string; description?: string; tone?: ToastTone };

/** Work that has left the screen says so: nothing may begin there again while it slides away. */
type Work = (() => Promise<void>) | (() => Promise<'left' | undefined>);

type SavingOptions = {
  /** The screen shows `failure` in its page, so no toast repeats it. */
  inPage?: boolean;
};

/**
 * Does one piece of work at a time and tells when it fails. Toasts lie beneath sheets and dialogs:
 * where one stays open, it shows `failure` too.
 */
export function useSaving({ inPage = false }: SavingOptions = {}) {
  const { text } = usePresentation();
  const { show: toast, dismissKey } = useToastStore.getState();
  const toastKey = useId();
  const isRunning = useRef(false);
  const [busy, setBusy] = useState(false);
  const [failure, setFailure] = useState<Telling | null>(null);

  function tell(told: Telling) {
    setFailure(told);
    if (inPage) return;
    const { message, description, tone = 'error' } = told;
    toast(message, { tone, description, key: toastKey });
  }

  function clearFailure() {
    setFailure(null);
    // It would still say that nothing was saved beside the news that all is.
    dismissKey(toastKey);
  }

  return {
    busy,
    failure:
      failure &&
      [failure.message, failure.description]
        .filter(Boolean)
        .map((part) => text(part))
        .join('\n'),
    /** Takes away what an earlier try has told, as `save` does itself. */
    clearFailure,
    /**
     * Tells whether the work was done. A sentence stands in for a failure without words of its own; a
     * function words every failure.
     */
    async save(work: Work, failed: string | ((reason: unknown) => Telling)): Promise<boolean> {
      // State would arrive too late for two presses in one instant.
      if (isRunning.current) return false;
      isRunning.current = true;
      setBusy(true);
      clearFailure();
      let isDone = false;
      try {
        if ((await work()) === 'left') return true;
        isDone = true;
      } catch (reason) {
        tell(
          typeof failed === 'string' ? { message: failureMessage(reason, failed) } : failed(reason),
        );
      }
      isRunning.current = false;
      setBusy(false);
      return isDone;
    },
  };
}
