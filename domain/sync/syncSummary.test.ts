import { retryDelay } from './retryDelay';
import type { SyncOutcome } from './syncOutcome';
import { type SyncSummaryInput, syncSummaryState } from './syncSummary';

const failed = (more: object = {}): SyncOutcome => ({
  status: 'failed',
  message: '',
  retryable: true,
  ...more,
});

const calm: SyncSummaryInput = {
  syncing: false,
  scanning: false,
  offline: false,
  connection: 'wifi',
  wifiOnly: true,
  pendingCount: 0,
  lastSyncedAt: 1,
  quarantinedCount: 0,
  reviewCount: 0,
  scanError: null,
  lastOutcome: { status: 'synced' },
};

test.each([
  ['syncing', { syncing: true, scanning: true }],
  ['checking', { scanning: true, offline: true }],
  ['offline', { offline: true, scanError: 'Could not check' }],
  ['failed', { scanError: 'Could not check', lastOutcome: { status: 'signed-out' } }],
  ['signed-out', { lastOutcome: { status: 'signed-out' }, connection: 'cellular' }],
  ['wifi-only', { connection: 'cellular', lastOutcome: failed() }],
  ['failed', { lastOutcome: failed(), pendingCount: 1 }],
  ['pending', { pendingCount: 1, reviewCount: 1 }],
  ['review', { reviewCount: 1, quarantinedCount: 1 }],
  ['held', { quarantinedCount: 1 }],
  ['synced', { reviewCount: undefined }],
  ['first-sync', { lastSyncedAt: null }],
] as const)('%s is more pressing than what else is the matter', (state, matters) => {
  expect(syncSummaryState({ ...calm, ...matters })).toBe(state);
});

test.each([
  ['the first failure', failed(), 0, 5_000],
  ['the fifth', failed(), 4, 120_000],
  ['the sixth', failed(), 5, null],
  ['a server that asks for more', failed({ retryAfterMs: 40_000 }), 0, 40_000],
  ['a server that asks for less', failed({ retryAfterMs: 1 }), 1, 15_000],
  ['a server that asks for too much', failed({ retryAfterMs: 1_200_000 }), 0, 900_000],
  ['a failure that stays', failed({ retryable: false }), 0, null],
  ['no failure', { status: 'offline' } as const, 0, null],
])('waits after %s', (_case, outcome, triesMade, delay) => {
  expect(retryDelay(outcome, triesMade)).toBe(delay);
});
