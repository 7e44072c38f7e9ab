import { z } from 'zod';
import { attendanceStatusSchema } from '@/domain/school/attendance';
import { same } from '../queries/same';
import {
  type AttendanceDraftState,
  type DayMarks,
  useAttendanceDraft,
} from './attendanceDraftStore';
import { areSameEntries, keepChanges } from './keepChanges';
import type { DraftKind } from './useScreenDraft';

export type SavedRegister = DayMarks & { key: string; rosterIds: readonly string[] };

export const registerKey = (classId: string, date: string) => `${classId}:${date}`;

const marks = z.record(z.string(), attendanceStatusSchema);
const remarks = z.record(z.string(), z.string());

/**
 * Whether the learner's mark or note is the teacher's change. A note without a mark is none: saving
 * takes the marks there are, each with its note.
 */
export const isMarkChanged = ({ marks, remarks, saved }: AttendanceDraftState, id: string) =>
  marks[id] !== undefined &&
  (marks[id] !== saved.marks[id] ||
    (remarks[id] ?? '').trim() !== (saved.remarks[id] ?? '').trim());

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
  isWork: (draft) => Object.keys(draft.marks).some((id) => isMarkChanged(draft, id)),
  isSameWork: (one, other) =>
    areSameEntries(one.marks, other.marks) && areSameEntries(one.remarks, other.remarks),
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
