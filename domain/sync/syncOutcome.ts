import { z } from 'zod';

const count = z.int().min(0);

/** How a sync run ended. */
const syncOutcomeSchema = z.discriminatedUnion('status', [
  z.object({
    status: z.literal('synced'),
    /** Rows in the last snapshot. */
    downloaded: count.optional(),
    /** Changes in the last accepted upload. */
    uploaded: count.optional(),
    /** Changes held for review during the run; absent when there were none. */
    setAside: count.optional(),
  }),
  z.object({ status: z.literal('offline') }),
  z.object({ status: z.literal('signed-out') }),
  z.object({ status: z.literal('wifi-only') }),
  z.object({
    status: z.literal('failed'),
    /** What went wrong, in the words that the teacher reads. */
    message: z.string(),
    code: z.string().optional(),
    retryable: z.boolean().optional(),
    /** How long the server asked to wait. */
    retryAfterMs: count.optional(),
  }),
]);

export type SyncOutcome = z.infer<typeof syncOutcomeSchema>;

export type SyncPhase = 'checking' | 'downloading' | 'applying' | 'uploading' | 'confirming';

export type SyncProgress = { phase: SyncPhase; downloaded: number; uploaded: number };

export const HISTORY_LENGTH = 8;

const epochMs = z.number().min(0);

const syncHistoryEntrySchema = z.object({
  id: z.string(),
  startedAt: epochMs,
  finishedAt: epochMs,
  outcome: syncOutcomeSchema,
  downloaded: count,
  uploaded: count,
});

export type SyncHistoryEntry = z.infer<typeof syncHistoryEntrySchema>;

/** The last runs, newest first. */
export const syncHistorySchema = z.array(syncHistoryEntrySchema);
