import { type DayMarks, useAttendanceDraft } from '@/records/drafts/attendanceDraftStore';
import { keepChanges } from '@/records/drafts/keepChanges';
import { same } from '@/records/queries/same';

export type SavedRegister = DayMarks & { key: string; rosterIds: readonly string[] };

type DraftState = ReturnType<typeof useAttendanceDraft.getState>;

export type DraftCopy = Pick<
  DraftState,
  'key' | 'dirty' | 'marks' | 'remarks' | 'saved' | 'cursor'
>;

/** The one draft that all registers share, as it is now. */
export function copyDraft(): DraftCopy {
  const { key, dirty, marks, remarks, saved, cursor } = useAttendanceDraft.getState();
  return { key, dirty, marks, remarks, saved, cursor };
}

function followSaved({ marks, remarks }: DayMarks): void {
  useAttendanceDraft.setState((draft) => ({
    marks: keepChanges(draft.marks, draft.saved.marks, marks),
    remarks: keepChanges(draft.remarks, draft.saved.remarks, remarks),
    saved: { marks, remarks },
  }));
}

/**
 * Makes the shared draft that of a register, whose screen opens or comes back to the front. What
 * the teacher left unsaved is put back: from the draft itself, or from the screen's own copy when
 * another register was opened above it. All else is as saved, also by another phone meanwhile.
 */
export function claimDraft(saved: SavedRegister, own: DraftCopy | null): void {
  const draft = useAttendanceDraft.getState();
  const isOpen = draft.key === saved.key;
  const unsaved = isOpen ? draft : own;
  if (unsaved?.key === saved.key && unsaved.dirty) {
    if (!isOpen) useAttendanceDraft.setState(unsaved);
    followSaved(saved);
    return;
  }
  if (isOpen && same([draft.marks, draft.remarks], [saved.marks, saved.remarks])) return;
  draft.reset();
  draft.hydrate(saved.key, saved.marks, saved.remarks, saved.rosterIds);
}
