import { TIMEOUT } from '@/backend/withTimeout';
import { onQueryCacheClear } from '@/records/queries/queryCache';
import { same } from '@/records/queries/same';
import { type DeliveryRecord, readDeliveryLedger } from './deliveryRecords';

export type LedgerState = {
  /** Newest first. */
  records: readonly DeliveryRecord[];
  /** How many messages the last good read asked for. */
  limit: number;
  /** When the last good read ended, in epoch milliseconds. */
  refreshedAt: number | null;
  /** The first read is under way. */
  loading: boolean;
  refreshing: boolean;
  error: string | null;
};

/** What is known of the messages of one account in one workspace. */
export type LedgerEntry = {
  state: LedgerState;
  /** The queue calls that had ended when the last good read began. */
  queueCalls: number;
  request: { limit: number; queueCalls: number; done: Promise<void> } | null;
  listeners: Set<() => void>;
};

export const NOTHING_LOADED: LedgerState = {
  records: [],
  limit: 0,
  refreshedAt: null,
  loading: true,
  refreshing: false,
  error: null,
};

const FRESH_MS = 60_000;

const entries = new Map<string, LedgerEntry>();
let queueCallsEnded = 0;

onQueryCacheClear(() => entries.clear());

export function ledgerEntry(key: string): LedgerEntry {
  let entry = entries.get(key);
  if (!entry) {
    entry = { state: NOTHING_LOADED, queueCalls: 0, request: null, listeners: new Set() };
    entries.set(key, entry);
  }
  return entry;
}

/** The server may have changed its queue: whatever was read until now no longer counts as fresh. */
export function outdateLedgers(): void {
  queueCallsEnded += 1;
}

/** The server is about to do something with one of the messages. */
export const hasOpenDelivery = ({ state }: LedgerEntry): boolean =>
  state.records.some(({ status }) => status === 'pending' || status === 'sending');

export function isLedgerFresh(entry: LedgerEntry, limit: number): boolean {
  const { refreshedAt, limit: readLimit, error } = entry.state;
  return (
    refreshedAt !== null &&
    error === null &&
    Date.now() - refreshedAt < FRESH_MS &&
    readLimit >= limit &&
    entry.queueCalls === queueCallsEnded &&
    !hasOpenDelivery(entry)
  );
}

function publishLedger(entry: LedgerEntry, changes: Partial<LedgerState>) {
  entry.state = { ...entry.state, ...changes };
  for (const listener of [...entry.listeners]) listener();
}

/** Reads the messages again, or joins a read that will do. It ends with the read, and never rejects. */
export async function fetchLedger(key: string, schoolId: string, wanted: number): Promise<void> {
  const entry = ledgerEntry(key);
  const isCurrent = () => entries.get(key) === entry;
  const limit = Math.max(wanted, entry.state.limit);
  if (entry.request) {
    const { done, ...running } = entry.request;
    await done;
    const isEnough = running.limit >= limit && running.queueCalls === queueCallsEnded;
    return isEnough || !isCurrent() ? undefined : fetchLedger(key, schoolId, wanted);
  }
  const request = { limit, queueCalls: queueCallsEnded };
  const done = readInto(entry, isCurrent, schoolId, request);
  entry.request = { ...request, done };
  await done;
}

async function readInto(
  entry: LedgerEntry,
  isCurrent: () => boolean,
  schoolId: string,
  request: { limit: number; queueCalls: number },
): Promise<void> {
  const { records, refreshedAt } = entry.state;
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), TIMEOUT.request);
  const isFirst = refreshedAt === null && records.length === 0;
  publishLedger(entry, { loading: isFirst, refreshing: true, error: null });
  const settled = { loading: false, refreshing: false };
  try {
    const read = await readDeliveryLedger(schoolId, request.limit, abort.signal);
    entry.request = null;
    if (!isCurrent()) return;
    entry.queueCalls = request.queueCalls;
    publishLedger(entry, {
      ...settled,
      limit: request.limit,
      records: same(records, read) ? records : read,
      refreshedAt: Date.now(),
    });
  } catch {
    entry.request = null;
    if (!isCurrent()) return;
    publishLedger(entry, {
      ...settled,
      error: 'Delivery status could not be refreshed. Check your connection and try again.',
    });
  } finally {
    clearTimeout(timer);
  }
}
