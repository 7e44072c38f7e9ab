import { useRef } from 'react';
import { isToastValid, type Toast, useToastStore } from './toastStore';

/** Runs the action of a toast. The toast leaves when it succeeds, and tells when it fails. */
export function useToastAction(toast: Toast, remove: () => void) {
  const setActionState = useToastStore((state) => state.setActionState);
  const isRunning = useRef(false);

  return async function run() {
    if (!toast.action || isRunning.current) return;
    if (!isToastValid(toast)) {
      remove();
      return;
    }
    isRunning.current = true;
    setActionState(toast.id, toast.actionState === 'idle' ? 'running' : 'retrying');
    try {
      await toast.action.onPress();
      remove();
    } catch {
      setActionState(toast.id, 'failed');
    } finally {
      isRunning.current = false;
    }
  };
}
