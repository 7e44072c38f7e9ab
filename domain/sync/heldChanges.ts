import { z } from 'zod';
import { lrnSchema } from '@/domain/people/lrn';
import { isLive, type SyncRow } from './changeSet';
import { overtakenBy } from './duplicateFolds';
import { changedColumns, columnsToGiveBack, type StoredRow, storedRowSchema } from './storedRow';

const holding = {
  table: z.string(),
  id: z.string(),
  ownerId: z.string(),
  /** The server's code for the reason of its refusal. */
  code: z.string(),
  heldAt: z.number(),
};

/** A change that the server refused, held until the teacher has looked at it. */
const heldChangeSchema = z.discriminatedUnion('kind', [
  z.object({ ...holding, kind: z.literal('upsert'), raw: storedRowSchema }),
  z.object({ ...holding, kind: z.literal('deleted') }),
]);

export type HeldChange = z.infer<typeof heldChangeSchema>;
type HeldRow = Extract<HeldChange, { kind: 'upsert' }>;

/** What can be read of the stored list; a value that is no list is an empty one. */
export function parseHeldChanges(stored: unknown): HeldChange[] {
  if (!Array.isArray(stored)) return [];
  return stored.flatMap((entry) => heldChangeSchema.safeParse(entry).data ?? []);
}

/** The change without the columns that were edited again; none when nothing is left of it. */
function withoutLaterEdits(change: HeldRow, laterEdits: readonly string[]): HeldRow | null {
  const { id: _id, _status, _changed, ...values } = change.raw;
  const given = columnsToGiveBack(change.raw, Object.keys(values));
  const left = given.filter((column) => !laterEdits.includes(column));
  if (left.length === given.length) return change;
  if (left.length === 0) return null;
  return { ...change, raw: { ...change.raw, _status: 'updated', _changed: left.join() } };
}

/** The held changes without what the teacher has saved again since, in one of the given rows. */
export function withoutOvertaken(
  held: readonly HeldChange[],
  saved: readonly { table: string; row: StoredRow }[],
): HeldChange[] {
  const isSavedAgain = overtakenBy(saved);
  const laterEdits = new Map(
    saved.map(({ table, row }) => [`${table}:${row.id}`, changedColumns(row)]),
  );
  return held.flatMap((change) => {
    if (change.kind === 'deleted') return change;
    if (isSavedAgain(change.table, change.raw)) return [];
    return withoutLaterEdits(change, laterEdits.get(`${change.table}:${change.id}`) ?? []) ?? [];
  });
}

/** A refused edit, with those that an earlier refusal has left of the same record. */
function withEarlierEdits(change: HeldChange, earlier: HeldChange | undefined): HeldChange {
  if (change.kind === 'deleted' || earlier?.kind !== 'upsert') return change;
  if (change.raw._status !== 'updated' || earlier.raw._status !== 'updated') return change;
  const columns = changedColumns(earlier.raw);
  const values = Object.fromEntries(columns.map((name) => [name, earlier.raw[name] ?? null]));
  const _changed = [...changedColumns(change.raw), ...columns].join();
  return { ...change, raw: { ...change.raw, ...values, _changed } };
}

/** The rows of held changes, deletions aside. */
export const heldRows = (held: readonly HeldChange[]) =>
  held.flatMap((change) =>
    change.kind === 'upsert' ? [{ table: change.table, row: change.raw }] : [],
  );

/** The list with the changes that were refused now: of each mark and each value the latest waits. */
export function withRefused(
  held: readonly HeldChange[],
  refused: readonly HeldChange[],
): HeldChange[] {
  const keyOf = ({ table, id }: HeldChange) => `${table}:${id}`;
  const list = new Map(
    withoutOvertaken(held, heldRows(refused)).map((change) => [keyOf(change), change]),
  );
  for (const change of refused) {
    list.set(keyOf(change), withEarlierEdits(change, list.get(keyOf(change))));
  }
  return [...list.values()];
}

const isStudentOf = (ownerId: string, change: HeldChange | undefined): change is HeldRow =>
  change?.table === 'students' && change.kind === 'upsert' && change.ownerId === ownerId;

export type ReviewedStudent = { id: string; schoolId: string; name: string; lrn: string };

export function reviewedStudents(held: readonly HeldChange[], ownerId: string): ReviewedStudent[] {
  return held
    .filter((change) => isStudentOf(ownerId, change))
    .map(({ id, raw }) => ({
      id,
      schoolId: String(raw.school_id ?? ''),
      name: [raw.first_name, raw.last_name].filter(Boolean).join(' '),
      lrn: String(raw.lrn ?? ''),
    }));
}

/** Whether another learner of the school waits for review under this identifier. */
export function reviewedIdentifierInUse(
  held: readonly HeldChange[],
  ownerId: string,
  schoolId: string,
  lrn: string,
  editedStudentId: string | null,
): boolean {
  return reviewedStudents(held, ownerId).some(
    (student) =>
      student.id !== editedStudentId && student.schoolId === schoolId && student.lrn === lrn,
  );
}

const CHANGE_GONE = 'That saved change is no longer available to this account.';
const IDENTIFIER_TAKEN =
  'Another student in this workspace already uses that identifier. Enter the correct identifier for this learner.';

function withIdentifier(change: HeldRow, text: string): HeldRow {
  const parsed = lrnSchema.safeParse(text);
  if (!parsed.success) {
    throw new Error(parsed.error.issues[0]?.message || 'Enter a valid student identifier.');
  }
  const lrn = parsed.data;
  const { raw } = change;
  // A changed row gives back only its changed columns, so this one must be among them.
  const addsColumn = raw._status === 'updated' && lrn !== raw.lrn;
  const changed = new Set([...changedColumns(raw), 'lrn']);
  return {
    ...change,
    raw: { ...raw, lrn, _changed: addsColumn ? [...changed].join(',') : raw._changed },
  };
}

/** Gives held learners the identifiers that the teacher corrected, by the id of the learner. */
export function correctStudentIdentifiers(
  held: readonly HeldChange[],
  ownerId: string,
  corrections: ReadonlyMap<string, string>,
  students: readonly SyncRow[],
): HeldChange[] {
  const corrected = held.map((change) => {
    const text = corrections.get(change.id);
    if (text === undefined) return change;
    if (!isStudentOf(ownerId, change)) throw new Error(CHANGE_GONE);
    return withIdentifier(change, text);
  });
  for (const id of corrections.keys()) {
    const change = corrected.find((candidate) => candidate.id === id);
    if (!isStudentOf(ownerId, change)) throw new Error(CHANGE_GONE);
    const { school_id: schoolId, lrn } = change.raw;
    const isTaken =
      students.some(
        (student) =>
          student.id !== id &&
          isLive(student) &&
          student.school_id === schoolId &&
          student.lrn === lrn,
      ) || reviewedIdentifierInUse(corrected, ownerId, String(schoolId), String(lrn), id);
    if (isTaken) throw new Error(IDENTIFIER_TAKEN);
  }
  return corrected;
}
