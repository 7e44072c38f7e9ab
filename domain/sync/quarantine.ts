import { z } from 'zod';
import type { HeldChange } from './heldChanges';
import { storedRowSchema } from './storedRow';

const KEPT_MS = 30 * 24 * 60 * 60 * 1000;

/** An unsent row of records that the account may not write at present. */
const quarantinedChangeSchema = z.object({
  table: z.string(),
  raw: storedRowSchema,
  ownerId: z.string(),
  /** When the work is given up, in epoch milliseconds. */
  expiresAt: z.number(),
});

export type QuarantinedChange = z.infer<typeof quarantinedChangeSchema>;

/** What can be read of the stored list; a value that is no list is an empty one. */
export function parseQuarantine(stored: unknown): QuarantinedChange[] {
  if (!Array.isArray(stored)) return [];
  return stored.flatMap((entry) => quarantinedChangeSchema.safeParse(entry).data ?? []);
}

export const quarantine = (
  table: string,
  raw: QuarantinedChange['raw'],
  ownerId: string,
  nowMs: number,
): QuarantinedChange => ({ table, raw, ownerId, expiresAt: nowMs + KEPT_MS });

/** When the work was quarantined for the first time. */
export const quarantinedAtMs = ({ expiresAt }: QuarantinedChange) => expiresAt - KEPT_MS;

const PARENTS = { student_id: 'students', class_id: 'classes', grade_item_id: 'grade_items' };

/** The records, each as table and id, that a change says something about. */
const parentsOf = ({ raw }: QuarantinedChange) =>
  Object.entries(PARENTS).map(([column, table]) => `${table}:${raw[column]}`);

/** Leaves out work on new records that the teacher has given up: it could never be sent. */
export function withoutDiscarded(
  changes: readonly QuarantinedChange[],
  discarded: readonly HeldChange[],
): QuarantinedChange[] {
  const gone = new Set(
    discarded.flatMap((change) =>
      change.kind === 'upsert' && change.raw._status === 'created'
        ? [`${change.table}:${change.id}`]
        : [],
    ),
  );
  return changes.filter((change) => !parentsOf(change).some((parent) => gone.has(parent)));
}

/**
 * Leaves out what has waited too long. Work on a record that is held for review waits with it: the
 * teacher has yet to decide.
 */
export function withoutExpired(
  changes: readonly QuarantinedChange[],
  held: readonly HeldChange[],
  nowMs: number,
): QuarantinedChange[] {
  const heldRecords = new Set(held.map(({ table, id }) => `${table}:${id}`));
  const waitsWithParent = (change: QuarantinedChange) =>
    parentsOf(change).some((parent) => heldRecords.has(parent));
  return changes.filter((change) => change.expiresAt > nowMs || waitsWithParent(change));
}
