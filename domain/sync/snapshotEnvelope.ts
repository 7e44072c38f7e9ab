import { z } from 'zod';

/** What comes with the rows of a snapshot. */
export const snapshotEnvelopeSchema = z.object({
  protocolVersion: z.literal(2),
  /** The snapshot is complete: what it lacks is gone. */
  experimentalStrategy: z.literal('replacement'),
  timestamp: z.int().positive(),
  capabilities: z
    .object({ termGrading: z.int().optional(), studentAvatars: z.int().optional() })
    .optional(),
});

const receivedRowSchema = z
  .looseObject({ id: z.guid() })
  .refine((row) => !('_status' in row || '_changed' in row));

const tableChangeSchema = z.object({
  created: z.array(receivedRowSchema),
  updated: z.array(receivedRowSchema),
  deleted: z.array(z.guid()),
});

export const snapshotChangesSchema = z.record(z.string(), tableChangeSchema);

/** The whole answer of a download. */
export const syncPullResponseSchema = snapshotEnvelopeSchema.extend({
  changes: snapshotChangesSchema,
});
