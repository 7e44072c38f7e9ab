import { SCAN_FAILED, useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import type { SyncOutcome } from '@/domain/sync/syncOutcome';
import { countUnsavedWork, type DraftSubject } from '@/records/drafts/keptDrafts';
import { type DraftName, readDraftSubject } from './readDraftSubject';

/** Why work stays behind: a sentence in English, or the sheet that was never saved. */
export type UnsentReason = string | DraftName | null;

type SendResult =
  | { status: 'sent' }
  | { status: 'offline' }
  | { status: 'unsent'; count: number; reason: UnsentReason };

const reasonOf = (outcome: SyncOutcome): string | null => {
  switch (outcome.status) {
    case 'failed':
      return outcome.message;
    case 'wifi-only':
      return 'Wi-Fi Only is on, so nothing was sent on mobile data.';
    case 'signed-out':
      return 'Your session needs signing in again before changes can be sent.';
    default:
      return null;
  }
};

const nameOf = (subject: DraftSubject | null) =>
  subject && readDraftSubject(subject).catch(() => null);

/**
 * Sends what the server doesn't have, and tells what still stays behind on this phone: changes that
 * wait, were refused or lost their class, and registers and score sheets that were never saved.
 */
export async function sendUnsentWork(): Promise<SendResult> {
  const { syncing, sync, refreshPending } = useConnectivityStore.getState();
  let outcome = await sync();
  await refreshPending();
  // A run that was under way may have gathered its changes before the last one was saved, or failed.
  if (syncing && useConnectivityStore.getState().pendingCount > 0) {
    outcome = await sync();
    await refreshPending();
  }
  if (outcome.status === 'offline') return { status: 'offline' };

  const { pendingCount, quarantinedCount, reviewCount, scanError } =
    useConnectivityStore.getState();
  const unsaved = await countUnsavedWork().catch(() => null);
  const count = pendingCount + quarantinedCount + reviewCount + (unsaved?.count ?? 0);
  // After a count that failed, nobody knows that nothing is left.
  const countError = scanError ?? (unsaved ? null : SCAN_FAILED);
  if (outcome.status === 'synced' && count === 0 && !countError) return { status: 'sent' };

  const reason =
    reasonOf(outcome) ??
    countError ??
    (reviewCount > 0
      ? 'The server refused some records. They are set aside on the Sync screen.'
      : quarantinedCount > 0
        ? 'Some changes are waiting for class access to return.'
        : await nameOf(unsaved?.last ?? null));
  return { status: 'unsent', count, reason };
}
