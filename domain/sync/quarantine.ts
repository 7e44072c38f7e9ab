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

const PARENTS = { student_id: 'students', class_id: 'classes', grade_item_id: 'grade_items' };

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
  const waitsWithParent = ({ raw }: QuarantinedChange) =>
    Object.entries(PARENTS).some(([column, table]) => heldRecords.has(`${table}:${raw[column]}`));
  return changes.filter((change) => change.expiresAt > nowMs || waitsWithParent(change));
}
