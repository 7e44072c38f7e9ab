import { backendClient } from '@/backend/client';
import { TIMEOUT } from '@/backend/withTimeout';
import type { DeliveryChannel } from '@/domain/messages/queueRequests';

export type DeliveryStatus = 'pending' | 'sending' | 'sent' | 'failed' | 'cancelled';

/** A message to a parent or guardian, as it stands in the server's queue. Times are ISO texts. */
export type DeliveryRecord = {
  id: string;
  studentId: string | null;
  channel: DeliveryChannel;
  /** Screens show it only through `maskRecipient`. */
  recipient: string;
  /** What kind of message it is, such as "quarterly_report". */
  template: string;
  status: DeliveryStatus;
  attempts: number;
  maxAttempts: number;
  scheduledFor: string;
  /** When the provider took it. */
  sentAt: string | null;
  lastError: string | null;
  providerMessageId: string | null;
  createdAt: string;
};

const COLUMNS =
  'id,student_id,channel,recipient,template,status,attempts,max_attempts,scheduled_for,sent_at,last_error,provider_message_id,created_at';

type QueueRow = {
  id: string;
  student_id: string | null;
  channel: DeliveryChannel;
  recipient: string;
  template: string;
  status: DeliveryStatus;
  attempts: number;
  max_attempts: number;
  scheduled_for: string;
  sent_at: string | null;
  last_error: string | null;
  provider_message_id: string | null;
  created_at: string;
};

const PAGE_SIZE = 100;

const toDeliveryRecord = (row: QueueRow): DeliveryRecord => ({
  id: row.id,
  studentId: row.student_id,
  channel: row.channel,
  recipient: row.recipient,
  template: row.template,
  status: row.status,
  attempts: row.attempts,
  maxAttempts: row.max_attempts,
  scheduledFor: row.scheduled_for,
  sentAt: row.sent_at,
  lastError: row.last_error,
  providerMessageId: row.provider_message_id,
  createdAt: row.created_at,
});

/** Gives the work a signal that ends it after the usual time, unless the caller has its own. */
async function limited<Result>(
  signal: AbortSignal | undefined,
  work: (signal: AbortSignal) => Promise<Result>,
): Promise<Result> {
  if (signal) return work(signal);
  const limit = new AbortController();
  const timer = setTimeout(() => limit.abort(), TIMEOUT.request);
  try {
    return await work(limit.signal);
  } finally {
    clearTimeout(timer);
  }
}

const queueOf = (schoolId: string) =>
  backendClient().from('notification_queue').select(COLUMNS).eq('school_id', schoolId);

/** The newest messages of a school, newest first. */
export function readDeliveryLedger(
  schoolId: string,
  limit = PAGE_SIZE,
  signal?: AbortSignal,
): Promise<DeliveryRecord[]> {
  return limited(signal, async (abort) => {
    const rows: QueueRow[] = [];
    for (let offset = 0; offset < limit; offset += PAGE_SIZE) {
      const size = Math.min(PAGE_SIZE, limit - offset);
      const { data, error } = await queueOf(schoolId)
        .order('created_at', { ascending: false })
        .order('id', { ascending: false })
        .range(offset, offset + size - 1)
        .abortSignal(abort)
        .overrideTypes<QueueRow[], { merge: false }>();
      if (error) {
        throw new Error(
          'The delivery ledger could not be loaded. Check your connection and try again.',
        );
      }
      rows.push(...data);
      if (data.length < size) break;
    }
    // Messages that are queued between two pages push some rows onto the second page again.
    return [...new Map(rows.map((row) => [row.id, row])).values()].map(toDeliveryRecord);
  });
}

/** One message of a school, or none when the school has no such message. */
export function readDeliveryRecord(
  schoolId: string,
  queueId: string,
  signal?: AbortSignal,
): Promise<DeliveryRecord | null> {
  return limited(signal, async (abort) => {
    const { data, error } = await queueOf(schoolId)
      .eq('id', queueId)
      .limit(1)
      .abortSignal(abort)
      .overrideTypes<QueueRow[], { merge: false }>();
    if (error) {
      throw new Error('This delivery could not be opened. Check your connection and try again.');
    }
    return data[0] ? toDeliveryRecord(data[0]) : null;
  });
}
