import type { SyncOutcome, SyncProgress } from '@/domain/sync/syncOutcome';
import { type Clock, systemClock } from '@/platform/clock';
import { readNetwork } from '@/platform/network';
import { database } from '@/records/database';
import { ALL_TABLES } from '@/records/schema/tables';
import { AVATAR_SUPPORT_KEY } from '../avatars/studentAvatarDrafts';
import { useStudentAvatars } from '../avatars/studentAvatarStore';
import { isAvailable } from '../connectivity/isAvailable';
import { RejectedRecordsError, SyncError } from '../syncErrors';
import { TIMEOUT, TimeoutError, withTimeout } from '../withTimeout';
import { acknowledge } from './acknowledge';
import { foldDuplicateCaptures } from './foldDuplicates';
import { pullChanges } from './pullChanges';
import { pushChanges } from './pushChanges';
import { reconcileSnapshotAccess } from './reconcileSnapshotAccess';
import { holdForReview } from './review';
import { LAST_SYNCED_KEY, SNAPSHOT_APPLIED_KEY } from './storedProgress';
import { useSyncPrefsStore } from './syncPrefsStore';
import { SyncRun } from './syncRun';

type Running = { run: SyncRun; outcome: Promise<SyncOutcome> };

let running: Running | null = null;

/** Brings the open account's records and the server's together once. It never rejects. */
export function runSync(
  ownerId: string,
  onProgress?: (progress: SyncProgress) => void,
  clock: Clock = systemClock,
): Promise<SyncOutcome> {
  if (running) {
    return running.run.ownerId === ownerId
      ? running.outcome
      : Promise.resolve({ status: 'signed-out' });
  }
  const run = new SyncRun({ ownerId, clock, onProgress });
  const outcome = synchronise(run)
    .catch((error: unknown) => outcomeOfError(error, run))
    .finally(async () => {
      run.end();
      if (run.hasAppliedSnapshot) await noteSnapshot();
      running = null;
    });
  running = { run, outcome };
  return outcome;
}

/** Interrupts the running run, if there is one, and waits for its end. */
export async function cancelActiveSync(): Promise<void> {
  running?.run.abort();
  await running?.outcome;
}

/**
 * Notes that the phone holds what the account may see. Without the note an account that has no class
 * yet waits for its next download: no reason to call a run failed whose records have arrived.
 */
const noteSnapshot = () =>
  database.keyValues.set(SNAPSHOT_APPLIED_KEY, true).catch(() => undefined);

async function synchronise(run: SyncRun): Promise<SyncOutcome> {
  await run.requireOwner();
  const network = await withTimeout(
    readNetwork(),
    TIMEOUT.request,
    'The connection could not be read in time.',
    run.clock,
  );
  if (isAvailable(network) === false) return { status: 'offline' };
  const isCheap = network.type === 'wifi' || network.type === 'ethernet';
  if (useSyncPrefsStore.getState().wifiOnly && !isCheap) return { status: 'wifi-only' };

  await exchangeUntilSettled(run);
  run.report('confirming');
  await database.keyValues.set(LAST_SYNCED_KEY, run.clock.now());
  const { downloaded, uploaded, setAside } = run;
  return { status: 'synced', downloaded, uploaded, ...(setAside > 0 && { setAside }) };
}

/** Tries again after what can be mended here: refused records each time, other trouble once. */
async function exchangeUntilSettled(run: SyncRun): Promise<void> {
  const mended = new Set<string>();
  for (;;) {
    try {
      await exchange(run);
      return;
    } catch (error) {
      const trouble = troubleOf(error);
      if (trouble === null || mended.has(trouble)) throw error;
      // Fewer refused records are left each time.
      if (trouble !== 'rejected') mended.add(trouble);
      // Even if the run was stopped meanwhile: the next exchange asks whether it may go on.
      await mend(run, error);
    }
  }
}

function troubleOf(error: unknown): 'rejected' | 'conflict' | 'retired' | null {
  if (error instanceof RejectedRecordsError) return 'rejected';
  const code = error instanceof SyncError ? error.code : null;
  return code === 'conflict' || code === 'retired' ? code : null;
}

async function mend(run: SyncRun, error: unknown): Promise<void> {
  if (error instanceof RejectedRecordsError) {
    run.setAside += await holdForReview(error.items, run.ownerId, error.code, run.clock);
  } else if (error instanceof SyncError && error.code === 'conflict') {
    await foldDuplicateCaptures(run.ownerId);
    run.conflictsAreRefusals = true;
  }
}

const exchange = (run: SyncRun) =>
  database.synchronise({
    tables: ALL_TABLES.map(({ name }) => name),
    pull: (request) => pullChanges(run, request),
    reconcile: (block, timestamp) =>
      reconcileSnapshotAccess(block, run.ownerId, [timestamp, run.clock.now()]),
    afterPull: async () => {
      run.hasAppliedSnapshot = true;
      // Another phone may have recorded the same. Nobody is to see its marks in place of their own.
      await foldDuplicateCaptures(run.ownerId);
      await database.keyValues.set(AVATAR_SUPPORT_KEY, run.studentAvatars);
      useStudentAvatars.setState({ supported: run.studentAvatars });
    },
    push: (changes, lastPulledAt, confirm) => pushChanges(run, { changes, lastPulledAt, confirm }),
    acknowledge,
  });

function outcomeOfError(error: unknown, run: SyncRun): SyncOutcome {
  if (error instanceof SyncError && error.code === 'unauthenticated') {
    return { status: 'signed-out' };
  }
  const isInterrupted = error instanceof TimeoutError || run.signal.aborted;
  const known = error instanceof SyncError ? error : null;
  const message = isInterrupted
    ? 'Sync took too long. Your changes remain on this device. Try again when connected.'
    : (known?.message ?? 'Sync could not finish. Your changes remain on this device.');
  return {
    status: 'failed',
    message,
    code: known?.code ?? (isInterrupted ? 'interrupted' : 'sync_failed'),
    retryable: known?.retryable ?? isInterrupted,
    ...(known?.retryAfterMs !== undefined && { retryAfterMs: known.retryAfterMs }),
  };
}
