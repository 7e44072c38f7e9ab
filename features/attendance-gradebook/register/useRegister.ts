import { useIsOffline } from '@/backend/connectivity/connectivityStore';
import { failureMessage } from '@/domain/messages/failureMessage';
import type { AttendanceStatus } from '@/domain/school/attendance';
import { tally, useAttendanceDraft } from '@/records/drafts/attendanceDraftStore';
import { changedMarks, registerDraft, registerKey } from '@/records/drafts/registerDraft';
import { useScreenDraft } from '@/records/drafts/useScreenDraft';
import { useSaving } from '@/screenkit/forms/useSaving';
import { useToast } from '@/shell/toasts/toastStore';
import { useDraftSaving } from '../useDraftSaving';
import type { DayRegister } from './registerBook';
import { toastAllPresent, toastCleared, toastSaved } from './registerToasts';
import type { RegisterRow } from './rosterFilter';
import { clearSavedMarks, saveMarks } from './saveMarks';

type RegisterOptions = {
  classId: string;
  date: string;
  saved: DayRegister & { loading: boolean; error: string | null };
  onSaved: () => void;
};

/** The register of a class and a day while it is being taken: what it shows and what can be done. */
export function useRegister({ classId, date, saved, onSaved }: RegisterOptions) {
  const toast = useToast();
  const isOffline = useIsOffline();
  const clearing = useSaving();

  const key = registerKey(classId, date);
  const { roster } = saved;
  const rosterIds = roster.map(({ id }) => id);
  const isRead = !saved.loading && saved.error === null;
  const draft = useAttendanceDraft();
  const { isCurrent, isUnsaved, hasUnsaved, noteStored, isChangedSince, drop } = useScreenDraft(
    registerDraft,
    key,
    isRead ? { key, marks: saved.marks, remarks: saved.remarks, rosterIds } : null,
  );

  const marks = isCurrent ? draft.marks : saved.marks;
  const remarks = isCurrent ? draft.remarks : saved.remarks;
  const rows: RegisterRow[] = roster.map(({ id, name, lrn }) => ({
    id,
    name,
    lrn,
    status: marks[id] ?? null,
    remark: remarks[id] ?? '',
  }));
  const marked = rows.flatMap(({ id, status }) => (status ? [[id, status] as const] : []));
  const counts = tally(Object.fromEntries(marked));
  const unmarked = rows.filter(({ status }) => status === null);
  const firstUnmarked = rows.findIndex(({ status }) => status === null);
  const cursorOfSaved = firstUnmarked === -1 ? rows.length : firstUnmarked;

  const save = useDraftSaving({
    key,
    async write(userId) {
      // To write the other marks again could take back what another phone has corrected meanwhile.
      const changed = changedMarks(draft);
      const toSave = Object.fromEntries(marked.filter(([id]) => id in changed.marks));
      await saveMarks(classId, date, toSave, userId, changed.remarks);
      const told = { registerKey: key, counts, unmarked: unmarked.length, isOffline };
      return { draft, tell: () => toastSaved(told) };
    },
    tellFailure: (reason) => toast(failureMessage(reason, 'Could not save attendance.')),
    noteStored,
    isChangedSince,
    drop,
    onSaved,
  });

  /** Tells whether the saved marks are gone. */
  const clearSaved = () =>
    clearing.save(
      async () => {
        const cleared = await clearSavedMarks(classId, date);
        draft.clearClean(key);
        toastCleared(key, cleared, isOffline);
      },
      (reason) => ({
        message: failureMessage(reason, 'Could not clear this register.'),
        tone: 'neutral',
      }),
    );

  return {
    key,
    rows,
    counts,
    unmarked: unmarked.length,
    savedCount: Object.keys(saved.marks).length,
    mode: draft.mode,
    cursor: isCurrent ? draft.cursor : cursorOfSaved,
    isOffline,
    isUnsaved,
    hasUnsaved,
    isClearing: clearing.busy,
    setMode: draft.setMode,
    mark: draft.setMark,
    note: draft.setRemark,
    markCurrent(studentId: string, status: AttendanceStatus) {
      draft.setMark(studentId, status);
      draft.advance(rows.length);
    },
    skip: () => draft.advance(rows.length),
    undo() {
      draft.stepBack(rosterIds);
      const latest = useAttendanceDraft.getState();
      const learner = rosterIds[latest.cursor] ?? '';
      const savedMark = latest.saved.marks[learner];
      // It comes back, for no save takes it away.
      if (savedMark) draft.setMark(learner, savedMark);
    },
    startOver: () => draft.seek(0),
    markAllPresent() {
      // As the marks are now: the button may be a moment behind them.
      const { marks } = useAttendanceDraft.getState();
      const left = rosterIds.filter((id) => !marks[id]);
      if (left.length === 0) return;
      draft.markAll(left, 'present');
      toastAllPresent(key, left.length, rows.length);
    },
    save,
    clearSaved,
    clearMarks: () => draft.clearClean(key),
    discard: drop,
  };
}

export type Register = ReturnType<typeof useRegister>;
