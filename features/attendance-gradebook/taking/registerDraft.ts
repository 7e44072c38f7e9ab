import {
  type DayMarks,
  type Draft,
  useAttendanceDraft,
} from '@/records/drafts/attendanceDraftStore';
import { keepChanges } from '@/records/drafts/keepChanges';
import { same } from '@/records/queries/same';

export type SavedRegister = DayMarks & { key: string; rosterIds: readonly string[] };

/** The one draft that all registers share, as it is now. */
export function copyDraft(): Draft {
  const { key, dirty, marks, remarks, saved, rosterIds, cursor } = useAttendanceDraft.getState();
  return { key, dirty, marks, remarks, saved, rosterIds, cursor };
}

/** Where the learner in focus stands in the new roster, or else the next one who is still in it. */
function followLearner({ rosterIds, cursor }: Draft, now: readonly string[]): number {
  const next = rosterIds.slice(cursor).find((id) => now.includes(id));
  return next === undefined ? now.length : now.indexOf(next);
}

function followSaved({ marks, remarks, rosterIds }: SavedRegister): void {
  useAttendanceDraft.setState((draft) => ({
    marks: keepChanges(draft.marks, draft.saved.marks, marks),
    remarks: keepChanges(draft.remarks, draft.saved.remarks, remarks),
    saved: { marks, remarks },
    rosterIds,
    cursor: followLearner(draft, rosterIds),
  }));
}

/**
 * Makes the shared draft that of a register, whose screen opens or comes back to the front. What
 * the teacher left unsaved is put back: from the draft itself, or from the screen's own copy when
 * another register was opened above it. All else is as saved, also by another phone meanwhile.
 */
export function claimDraft(saved: SavedRegister, own: Draft | null): void {
  const draft = useAttendanceDraft.getState();
  const isOpen = draft.key === saved.key;
  const unsaved = isOpen ? draft : own;
  if (unsaved?.key === saved.key && unsaved.dirty) {
    if (!isOpen) useAttendanceDraft.setState(unsaved);
    followSaved(saved);
    return;
  }
  const { marks, remarks, rosterIds } = saved;
  if (isOpen && same([draft.marks, draft.remarks, draft.rosterIds], [marks, remarks, rosterIds])) {
    return;
  }
  draft.reset();
  draft.hydrate(saved.key, marks, remarks, rosterIds);
}

/**
 * Empties the draft after its marks were saved. A second screen of the same register may lie
 * beneath: it sees first that nothing is left to save, or it would put its copy back.
 */
export function closeDraft(): void {
  useAttendanceDraft.setState({ dirty: false });
  useAttendanceDraft.getState().reset();
}
