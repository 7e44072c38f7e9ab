import { type Marks, useAttendanceDraft } from '@/records/drafts/attendanceDraftStore';
import { same } from '@/records/queries/same';

export type SavedRegister = {
  key: string;
  marks: Marks;
  remarks: Record<string, string>;
  rosterIds: readonly string[];
};

type DraftState = ReturnType<typeof useAttendanceDraft.getState>;

export type DraftCopy = Pick<DraftState, 'key' | 'dirty' | 'marks' | 'remarks' | 'cursor'>;

/** The one draft that all registers share, as it is now. */
export function copyDraft(): DraftCopy {
  const { key, dirty, marks, remarks, cursor } = useAttendanceDraft.getState();
  return { key, dirty, marks, remarks, cursor };
}

/**
 * Makes the shared draft that of a register, whose screen opens or comes back to the front. What
 * the teacher left unsaved is put back: from the draft itself, or from the screen's own copy when
 * another register was opened above it. Anything else begins with the saved marks.
 */
export function claimDraft(saved: SavedRegister, own: DraftCopy | null): void {
  const draft = useAttendanceDraft.getState();
  if (draft.key === saved.key) {
    const isOutdated = !same([draft.marks, draft.remarks], [saved.marks, saved.remarks]);
    if (draft.dirty || !isOutdated) return;
  } else if (own?.key === saved.key && own.dirty) {
    useAttendanceDraft.setState(own);
    return;
  }
  draft.reset();
  draft.hydrate(saved.key, saved.marks, saved.remarks, saved.rosterIds);
}
