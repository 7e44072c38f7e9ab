import type { SyncOutcome, SyncPhase } from '@/domain/sync/syncOutcome';
import type { SyncSummaryState } from '@/domain/sync/syncSummary';
import type { IconName } from '@/presentation/Icon';

type SyncTone = 'neutral' | 'success' | 'warning' | 'error';

type SyncCopy = { title: string; body: string; icon: IconName; tone: SyncTone };

/** How each state of synchronisation is told. */
export const SYNC_COPY: Record<SyncSummaryState, SyncCopy> = {
  checking: {
    title: 'Checking this device',
    body: 'Reading saved changes before reporting the sync status.',
    icon: 'offline-data',
    tone: 'neutral',
  },
  syncing: {
    title: 'Syncing your records',
    body: 'You can leave this screen and keep using ELOM.',
    icon: 'syncing',
    tone: 'neutral',
  },
  offline: {
    title: 'Saved here. Ready when online.',
    body: 'Keep recording offline. ELOM will retry when you reconnect and the app is open.',
    icon: 'offline',
    tone: 'error',
  },
  'wifi-only': {
    title: 'Waiting for Wi-Fi',
    body: 'Your connection preference is keeping these records on this device for now.',
    icon: 'online',
    tone: 'warning',
  },
  'signed-out': {
    title: 'Reconnect your account',
    body: 'Your saved records are still here. Sign in with the same account to resume sync.',
    icon: 'privacy',
    tone: 'warning',
  },
  failed: {
    title: 'Sync needs attention',
    body: 'Your changes remain saved on this device. Review the next step below.',
    icon: 'sync-error',
    tone: 'error',
  },
  pending: {
    title: 'Ready to send your changes',
    body: 'ELOM syncs automatically while open. You can also start now.',
    icon: 'sync-pending',
    tone: 'warning',
  },
  'first-sync': {
    title: 'Bring your records to this device',
    body: 'The first sync downloads the records your account can access.',
    icon: 'download',
    tone: 'neutral',
  },
  synced: {
    title: 'Your saved changes are synced',
    body: 'No uploads are waiting. Sync again to check for newer records online.',
    icon: 'synced',
    tone: 'success',
  },
  review: {
    title: 'Some changes need review',
    body: 'Your other work is synced. Check the saved records below and correct any duplicate student identifiers before retrying.',
    icon: 'sync-error',
    tone: 'warning',
  },
  held: {
    title: 'Some changes are awaiting access',
    body: 'Available records are synced. Held edits stay on this device until access returns or their retention period ends.',
    icon: 'privacy',
    tone: 'warning',
  },
};

export const SYNC_STAGES: readonly { phase: SyncPhase; label: string; icon: IconName }[] = [
  { phase: 'checking', label: 'Check connection', icon: 'online' },
  { phase: 'downloading', label: 'Download records', icon: 'download' },
  { phase: 'applying', label: 'Update this device', icon: 'offline-data' },
  { phase: 'uploading', label: 'Upload saved changes', icon: 'upload' },
  { phase: 'confirming', label: 'Confirm sync', icon: 'check' },
];

type FailureAdvice = { codes: readonly string[]; title: string; advice: string };

const ADVICE: readonly FailureAdvice[] = [
  {
    codes: [
      'term_grading_unsupported',
      'term_grading_unavailable',
      'protocol_mismatch',
      'update_required',
      'http_426',
    ],
    title: 'Server update needed',
    advice:
      'An administrator needs to update the sync service. Keep your pending records on this device; retry after the update.',
  },
  {
    codes: ['forbidden', 'http_403'],
    title: 'Class access needs review',
    advice:
      'Ask your school administrator to check your class assignment. Retrying cannot grant access.',
  },
  {
    codes: ['conflict', 'http_409'],
    title: 'A record needs review',
    advice:
      'An existing record online conflicts with a saved change. Contact support before changing or deleting either record.',
  },
];

export type SyncFailure = Extract<SyncOutcome, { status: 'failed' }>;

/** What went wrong with the last run, and whom to ask. */
export function failureAdvice(failure: SyncFailure | null): { title: string; advice: string } {
  const known = ADVICE.find(({ codes }) => failure?.code && codes.includes(failure.code));
  if (known) return known;
  return {
    title: 'What needs attention',
    advice: failure?.retryable
      ? 'ELOM retries temporary connection and service problems automatically while open.'
      : 'You can keep working offline. Retry after correcting the issue, or contact support.',
  };
}
