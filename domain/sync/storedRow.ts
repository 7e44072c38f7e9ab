import { z } from 'zod';

/** A row with the marks of the phone's database, as a list in the key-value table keeps it. */
export const storedRowSchema = z
  .object({
    id: z.string(),
    _status: z.enum(['created', 'updated', 'deleted', 'synced']),
    _changed: z.string(),
  })
  .catchall(z.union([z.string(), z.number(), z.boolean(), z.null()]));

export type StoredRow = z.infer<typeof storedRowSchema>;

export const changedColumns = (row: StoredRow): string[] => row._changed.split(',').filter(Boolean);

/**
 * What a row that waited in a list gives to the stored one. An edited row gives its edits alone, so
 * that what others changed since stays; a new one gives all that the phone may write.
 */
export function columnsToGiveBack(row: StoredRow, columns: readonly string[]): string[] {
  const edited = changedColumns(row).filter((column) => columns.includes(column));
  if (row._status === 'updated' && edited.length > 0) return edited;
  return columns.filter((column) => column !== 'created_at' && column !== 'updated_at');
}
