import { useNavigation } from 'expo-router';
import { usePreventRemove } from 'expo-router/react-navigation';
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { guardPageExit } from '@/platform/pageExit';
import { ConfirmModal } from './ConfirmModal';

export type UnsavedChangesGuard = {
  /** Call it once the edits are saved, just before leaving the screen. */
  allowExit: () => void;
  /** The question, to be drawn anywhere in the screen. */
  confirmation: ReactNode;
};

type HeldExit = Parameters<Parameters<typeof usePreventRemove>[1]>[0]['data']['action'];

/**
 * Keeps the teacher on a screen while it has unsaved edits (`dirty`) until they agree to discard
 * them, and in any case while a save is running (`busy`).
 */
export function useUnsavedChanges(dirty: boolean, busy = false): UnsavedChangesGuard {
  const navigation = useNavigation();
  const exitAllowed = useRef(false);
  const [heldExit, setHeldExit] = useState<HeldExit | null>(null);

  usePreventRemove(dirty || busy, ({ data: { action } }) => {
    if (exitAllowed.current) navigation.dispatch(action);
    else if (!busy) setHeldExit(action);
  });

  useEffect(() => {
    // The teacher stayed after a save and edits again.
    if (dirty) exitAllowed.current = false;
  }, [dirty]);

  const isHeld = useEffectEvent(() => dirty && !exitAllowed.current);
  useEffect(() => guardPageExit(() => isHeld()), []);

  return {
    allowExit: () => {
      exitAllowed.current = true;
    },
    confirmation: (
      <ConfirmModal
        visible={heldExit !== null}
        title="Discard unsaved changes?"
        message="These edits have not been saved on this device."
        confirmLabel="Discard Changes"
        cancelLabel="Keep Editing"
        onCancel={() => setHeldExit(null)}
        onConfirm={() => {
          setHeldExit(null);
          if (heldExit) navigation.dispatch(heldExit);
        }}
      />
    ),
  };
}
