import { useRef, useState } from 'react';
import { isToastValid, type Toast } from './toastStore';

export type ActionState = 'idle' | 'running' | 'failed';

/** Runs the action of a toast. The toast leaves when it succeeds, and tells when it fails. */
export function useToastAction(toast: Toast, remove: () => void) {
  const [state, setState] = useState<ActionState>('idle');
  const isRunning = useRef(false);

  async function run() {
    if (!toast.action || isRunning.current) return;
    if (!isToastValid(toast)) {
      remove();
      return;
    }
    isRunning.current = true;
    setState('running');
    try {
      await toast.action.onPress();
      remove();
    } catch {
      setState('failed');
    } finally {
      isRunning.current = false;
    }
  }
  return { state, run };
}
