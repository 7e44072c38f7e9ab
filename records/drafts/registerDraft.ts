import { z } from 'zod';
import { attendanceStatusSchema } from '@/domain/school/attendance';
import { same } from '../queries/same';
import {
  type AttendanceDraftState,
  type DayMarks,
  useAttendanceDraft,
} from './attendanceDraftStore';
import { keepChanges } from './keepChanges';
import type { DraftKind } from './useScreenDraft';

export type SavedRegister = DayMarks & { key: string; rosterIds: readonly string[] };

export const registerKey = (classId: string, date: string) => `${classId}:${date}`;

const marks = z.record(z.string(), attendanceStatusSchema);
const remarks = z.record(z.string(), z.string());

const noteOf = (remarks: DayMarks['remarks'], id: string) => (remarks[id] ?? '').trim();

/**
 * The marks that the teacher has changed, or their notes. A note without a mark is none of them: saving
 * takes the marks there are, each with its note.
 */
export function changedMarks({ marks, remarks, saved }: AttendanceDraftState): DayMarks {
  const changed = Object.entries(marks).filter(
    ([id, status]) =>
      status !== saved.marks[id] || noteOf(remarks, id) !== noteOf(saved.remarks, id),
  );
  return {
    marks: Object.fromEntries(changed),
    remarks: Object.fromEntries(changed.map(([id]) => [id, noteOf(remarks, id)])),
  };
}

/** Where the learner in focus stands in the new roster, or else the next one who is still in it. */
function followLearner(
  { rosterIds, cursor }: AttendanceDraftState,
  now: readonly string[],
): number {
  const next = rosterIds.slice(cursor).find((id) => now.includes(id));
  return next === undefined ? now.length : now.indexOf(next);
}

/** The attendance of a class on one day. */
export const registerDraft: DraftKind<AttendanceDraftState, SavedRegister> = {
  name: 'register',
  useStore: useAttendanceDraft,
  content: z.object({
    key: z.string(),
    dirty: z.literal(true),
    changes: z.number().default(0),
    marks,
    remarks,
    saved: z.object({ marks, remarks }),
    rosterIds: z.array(z.string()),
    cursor: z.number(),
  }),
  isWork: (draft) => Object.keys(changedMarks(draft).marks).length > 0,
  savedOnce({ saved }, stored) {
    const { marks, remarks } = changedMarks(stored);
    return {
      saved: {
        marks: { ...saved.marks, ...marks },
        remarks: { ...saved.remarks, ...remarks },
      },
    };
  },
  isAsSaved: ({ saved, rosterIds }, now) =>
    same([saved.marks, saved.remarks, rosterIds], [now.marks, now.remarks, now.rosterIds]),
  fill: ({ key, marks, remarks, rosterIds }) =>
    useAttendanceDraft.getState().hydrate(key, marks, remarks, rosterIds),
  follow: (draft, { marks, remarks, rosterIds }) => ({
    marks: keepChanges(draft.marks, draft.saved.marks, marks),
    remarks: keepChanges(draft.remarks, draft.saved.remarks, remarks),
    saved: { marks, remarks },
    rosterIds,
    cursor: followLearner(draft, rosterIds),
  }),
};
