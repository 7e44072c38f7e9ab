import { useNavigation, usePathname } from 'expo-router';
import { StackActions, usePreventRemove, useRoute } from 'expo-router/react-navigation';
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { guardPageExit } from '@/platform/pageExit';
import { useIsScreenFocused } from '@/platform/screenFocus';
import { AlertModal, type AlertModalProps } from './AlertModal';
import { noteUnsavedEdits } from './unsavedEditsStore';

export type UnsavedChangesGuard = {
  /** Call it once the edits are saved, just before leaving the screen. */
  allowExit: () => void;
  /** The question, to be drawn anywhere in the screen. */
  confirmation: ReactNode;
};

/** Leaves the screen after all. */
type HeldExit = { leave: () => void };

type DiscardQuestion = Pick<AlertModalProps, 'tone' | 'title' | 'message' | 'primaryLabel'>;

const ABOUT_EDITS: DiscardQuestion = {
  tone: 'danger',
  title: 'Discard unsaved changes?',
  message: 'These edits have not been saved on this device.',
  primaryLabel: 'Discard Changes',
};

/**
 * Keeps the teacher on a screen while it has unsaved edits (`dirty`) until they agree to discard
 * them, and in any case while a save is running (`busy`).
 */
export function useUnsavedChanges(
  dirty: boolean,
  busy = false,
  question = ABOUT_EDITS,
): UnsavedChangesGuard {
  const navigation = useNavigation();
  const { key } = useRoute();
  const exitAllowed = useRef(false);
  const [heldExit, setHeldExit] = useState<HeldExit | null>(null);

  function hold(leave: () => void) {
    if (exitAllowed.current) leave();
    else if (!busy) setHeldExit({ leave });
  }

  usePreventRemove(dirty || busy, ({ data: { action } }) => {
    if (navigation.isFocused()) {
      hold(() => navigation.dispatch(action));
      return;
    }
    // A page above, opened by a notification, leads further back. Behind it nobody would see the question.
    const { routes = [], key: target } = navigation.getState() ?? {};
    const above = routes.length - 1 - routes.findIndex((route) => route.key === key);
    // Without a source it counts from the page in front, not from this one.
    navigation.dispatch({ ...action, ...StackActions.pop(above), target, source: undefined });
  });

  useEffect(() => {
    // The teacher stayed after a save and edits again.
    if (dirty) exitAllowed.current = false;
  }, [dirty]);

  const isInFront = useIsScreenFocused();
  useEffect(() => (dirty && isInFront ? noteUnsavedEdits() : undefined), [dirty, isInFront]);

  const path = usePathname();
  const holdsReload = useEffectEvent(() => dirty && !exitAllowed.current);
  // The browser also turns when the app itself has gone back, and then to where the app is.
  const holdsTurn = useEffectEvent(
    (next: string) =>
      (dirty || busy) && !exitAllowed.current && navigation.isFocused() && next !== path,
  );
  const onHeldTurn = useEffectEvent((leave: () => void) =>
    hold(() => {
      exitAllowed.current = true;
      leave();
    }),
  );
  useEffect(
    () =>
      guardPageExit({
        holdsReload: () => holdsReload(),
        holdsTurn: (next) => holdsTurn(next),
        onHeldTurn: (leave) => onHeldTurn(leave),
      }),
    [],
  );

  return {
    allowExit: () => {
      exitAllowed.current = true;
    },
    confirmation: (
      <AlertModal
        {...question}
        destructive
        visible={heldExit !== null}
        secondaryLabel="Keep Editing"
        onSecondary={() => setHeldExit(null)}
        onPrimary={() => {
          setHeldExit(null);
          heldExit?.leave();
        }}
      />
    ),
  };
}
