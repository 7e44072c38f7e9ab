import { z } from 'zod';
import { backendClient } from '@/backend/client';
import { TIMEOUT, withTimeout } from '@/backend/withTimeout';

/** What becomes of a message, as far as we know. */
export type DeliveryStatus = 'pending' | 'sending' | 'sent' | 'failed' | 'cancelled';

/** A row of the server's queue. A newer server may know more channels and statuses than we do. */
const queueRow = z.object({
  id: z.string(),
  student_id: z.string().nullable(),
  channel: z.string(),
  recipient: z.string(),
  template: z.string(),
  status: z.string(),
  attempts: z.number(),
  max_attempts: z.number(),
  scheduled_for: z.iso.datetime({ offset: true }),
  sent_at: z.iso.datetime({ offset: true }).nullable(),
  last_error: z.string().nullable(),
  provider_message_id: z.string().nullable(),
  created_at: z.iso.datetime({ offset: true }),
});

const COLUMNS = Object.keys(queueRow.shape).join();

const deliverySchema = queueRow.transform((row) => ({
  id: row.id,
  studentId: row.student_id,
  channel: row.channel,
  /** Screens show it only through `maskRecipient`. */
  recipient: row.recipient,
  /** What kind of message it is, such as "quarterly_report". */
  template: row.template,
  status: row.status,
  attempts: row.attempts,
  maxAttempts: row.max_attempts,
  scheduledFor: row.scheduled_for,
  /** When the provider took it. */
  sentAt: row.sent_at,
  lastError: row.last_error,
  providerMessageId: row.provider_message_id,
  createdAt: row.created_at,
}));

/** A message to a parent or guardian, as it stands in the server's queue. Times are ISO texts. */
export type DeliveryRecord = z.output<typeof deliverySchema>;

const PAGE_SIZE = 100;

const LEDGER_FAILED =
  'The delivery ledger could not be loaded. Check your connection and try again.';
const RECORD_FAILED = 'This delivery could not be opened. Check your connection and try again.';

/** Ends the work after the usual time, with the request that it waits for. */
async function limited<Result>(
  refusal: string,
  work: (signal: AbortSignal) => Promise<Result>,
): Promise<Result> {
  const abort = new AbortController();
  try {
    return await withTimeout(work(abort.signal), TIMEOUT.request, refusal);
  } finally {
    abort.abort();
  }
}

const queueOf = (schoolId: string) =>
  backendClient().from('notification_queue').select(COLUMNS).eq('school_id', schoolId);

/** The newest messages of a school, newest first. Fewer than the limit means: there are no more. */
export function readDeliveryLedger(schoolId: string, limit = PAGE_SIZE): Promise<DeliveryRecord[]> {
  return limited(LEDGER_FAILED, async (signal) => {
    // Messages that are queued between two pages push some rows onto the second page again.
    const records = new Map<string, DeliveryRecord>();
    let offset = 0;
    while (records.size < limit) {
      const size = Math.min(PAGE_SIZE, limit - records.size);
      const { data, error } = await queueOf(schoolId)
        .order('created_at', { ascending: false })
        .order('id', { ascending: false })
        .range(offset, offset + size - 1)
        .abortSignal(signal);
      if (error) throw new Error(LEDGER_FAILED);
      for (const row of data) {
        const record = deliverySchema.safeParse(row).data;
        if (record) records.set(record.id, record);
      }
      if (data.length < size) break;
      offset += size;
    }
    return [...records.values()];
  });
}

/** One message of a school, or none when the school has no such message. */
export function readDeliveryRecord(
  schoolId: string,
  queueId: string,
): Promise<DeliveryRecord | null> {
  return limited(RECORD_FAILED, async (signal) => {
    const { data, error } = await queueOf(schoolId).eq('id', queueId).limit(1).abortSignal(signal);
    const row = data?.[0];
    const record = row ? deliverySchema.safeParse(row).data : null;
    if (error || record === undefined) throw new Error(RECORD_FAILED);
    return record;
  });
}
