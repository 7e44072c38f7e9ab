import type { SyncOutcome } from './syncOutcome';

/** "wifi" stands for a cable too. */
export type ConnectionKind = 'wifi' | 'cellular' | 'offline' | 'unknown';

export type SyncSummaryState =
  | 'syncing'
  | 'checking'
  | 'offline'
  | 'failed'
  | 'signed-out'
  | 'wifi-only'
  | 'pending'
  | 'review'
  | 'held'
  | 'synced'
  | 'first-sync';

export type SyncSummaryInput = {
  syncing: boolean;
  scanning: boolean;
  offline: boolean;
  connection: ConnectionKind;
  wifiOnly: boolean;
  pendingCount: number;
  lastSyncedAt: number | null;
  quarantinedCount: number;
  reviewCount?: number;
  scanError: string | null;
  lastOutcome: SyncOutcome | null;
};

/** The state of synchronisation in one word: the most pressing one. */
export function syncSummaryState(input: SyncSummaryInput): SyncSummaryState {
  const outcome = input.lastOutcome?.status;
  if (input.syncing) return 'syncing';
  if (input.scanning) return 'checking';
  if (input.offline) return 'offline';
  if (input.scanError) return 'failed';
  if (outcome === 'signed-out') return 'signed-out';
  if (input.wifiOnly && input.connection !== 'wifi') return 'wifi-only';
  if (outcome === 'failed') return 'failed';
  if (input.pendingCount > 0) return 'pending';
  if ((input.reviewCount ?? 0) > 0) return 'review';
  if (input.quarantinedCount > 0) return 'held';
  return input.lastSyncedAt === null ? 'first-sync' : 'synced';
}
