import { useSegments } from 'expo-router';
import { useEffect } from 'react';
import { noteEndedLogin } from '@/backend/accounts/accounts';
import { useIsOffline } from '@/backend/connectivity/connectivityStore';
import { isLoginRefused, useSessionStore } from '@/backend/session/sessionStore';
import { forgetSession } from '@/features/accounts/service/endSessionHere';
import { useHasUnsavedEdits } from '@/screenkit/questions/unsavedEditsStore';

/** Where a teacher enters marks and scores in the middle of a lesson. */
const SHEETS = ['(app)/classes/[classId]/attendance', '(app)/classes/[classId]/items/[itemId]'];

/**
 * Closes a login that was ended elsewhere, as soon as neither a register, a score sheet nor unsaved edits
 * are in front and the teacher can sign in again.
 */
export function useRefusedLogin(): void {
  const refusedId = useSessionStore((state) =>
    isLoginRefused(state) ? state.session?.user.id : undefined,
  );
  const isOffline = useIsOffline();
  const isAtSheet = SHEETS.includes(useSegments().join('/'));
  const isEditing = useHasUnsavedEdits();
  useEffect(() => {
    if (!refusedId) return;
    void noteEndedLogin(refusedId);
    if (!isOffline && !isAtSheet && !isEditing) void forgetSession();
  }, [refusedId, isAtSheet, isEditing, isOffline]);
}
