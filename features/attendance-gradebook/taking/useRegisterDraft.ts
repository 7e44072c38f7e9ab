import { useEffect, useEffectEvent, useRef } from 'react';
import { useScreenFocus } from '@/platform/screenFocus';
import { type Draft, useAttendanceDraft } from '@/records/drafts/attendanceDraftStore';
import { claimDraft, closeDraft, copyDraft, type SavedRegister } from './registerDraft';

/**
 * Ties the shared draft to the register on screen. Two registers can be open at once, one above the
 * other: each writes to the draft only while it is in front, and keeps a copy of what it wrote.
 * `saved` is null until the saved marks have been read.
 */
export function useRegisterDraft(registerKey: string, saved: SavedRegister | null) {
  const draft = useAttendanceDraft();
  const own = useRef<Draft | null>(null);
  const focus = useScreenFocus();

  useEffect(
    () =>
      useAttendanceDraft.subscribe(({ key }) => {
        if (key === registerKey) own.current = copyDraft();
      }),
    [registerKey],
  );

  const claim = useEffectEvent(() => {
    if (!saved || !focus.isFocused()) return;
    claimDraft(saved, own.current);
    // A draft left earlier is kept as it is, so no change of it was copied.
    own.current = copyDraft();
  });
  // Saved marks can still change: a screen opens with what was read last, and reads again.
  const isRead = saved !== null;
  // biome-ignore lint/correctness/useExhaustiveDependencies: they say when to claim the draft afresh
  useEffect(() => {
    if (!isRead) return;
    claim();
    return focus.subscribe((isFocused) => {
      if (isFocused) claim();
    });
  }, [registerKey, isRead, saved?.marks, saved?.remarks, focus]);

  const isCurrent = draft.key === registerKey;
  return {
    draft,
    isCurrent,
    isUnsaved: isCurrent && draft.dirty,
    /** Whether marks of this register wait to be saved, also while another one holds the draft. */
    hasUnsaved: () => own.current?.key === registerKey && own.current.dirty,
    /** Empties the draft after its marks were saved. By then another register can hold it. */
    finish() {
      if (useAttendanceDraft.getState().key === registerKey) closeDraft();
      own.current = null;
    },
  };
}
