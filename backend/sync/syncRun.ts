import type { SyncPhase, SyncProgress } from '@/domain/sync/syncOutcome';
import type { Clock } from '@/platform/clock';
import { readSession } from '../session/readSession';
import { SyncError } from '../syncErrors';
import { TIMEOUT, withTimeout } from '../withTimeout';
import { networkError, SIGN_IN_AGAIN_MESSAGE } from './syncRequestError';

const LONGEST_PHASE_MS = 90 * 1000;

type RunOptions = {
  ownerId: string;
  clock: Clock;
  onProgress?: (progress: SyncProgress) => void;
};

/** One run of the synchroniser: whom it serves, how far it got and what the server can do. */
export class SyncRun {
  readonly ownerId: string;
  readonly clock: Clock;
  downloaded = 0;
  uploaded = 0;
  /** Uploads of which the server took nothing. */
  failedUploads = 0;
  setAside = 0;
  hasAppliedSnapshot = false;
  termGrading = false;
  studentAvatars = false;
  /** Duplicates have been folded once: what still conflicts counts as refused. */
  conflictsAreRefusals = false;

  private readonly controller = new AbortController();
  private readonly onProgress: RunOptions['onProgress'];
  private stopPhaseWatch: () => void = () => {};

  constructor({ ownerId, clock, onProgress }: RunOptions) {
    this.ownerId = ownerId;
    this.clock = clock;
    this.onProgress = onProgress;
    this.report('checking');
  }

  get signal(): AbortSignal {
    return this.controller.signal;
  }

  abort(): void {
    this.controller.abort();
  }

  /** Tells what the run does now, and gives it time for that. */
  report(phase: SyncPhase): void {
    this.extendPhase();
    const { downloaded, uploaded } = this;
    this.onProgress?.({ phase, downloaded, uploaded });
  }

  /** Gives the running phase its time anew: a slow line that still moves is no reason to stop. */
  extendPhase(): void {
    this.stopPhaseWatch();
    this.stopPhaseWatch = this.clock.after(LONGEST_PHASE_MS, () => this.abort());
  }

  /** The owner's access token. Fails when the run has to stop or the account is no longer signed in. */
  async requireOwner(): Promise<string> {
    if (this.signal.aborted) {
      throw new SyncError('The sync was interrupted.', { code: 'interrupted', retryable: true });
    }
    const reading = await withTimeout(
      readSession(),
      TIMEOUT.request,
      'The session could not be read in time.',
      this.clock,
    );
    if (reading.status === 'unreachable') throw networkError();
    if (reading.status === 'signed-out' || reading.session.user.id !== this.ownerId) {
      throw new SyncError(SIGN_IN_AGAIN_MESSAGE, { code: 'unauthenticated' });
    }
    return reading.session.access_token;
  }

  /** Nothing that the run began, such as half a download, goes on after it. */
  end(): void {
    this.stopPhaseWatch();
    this.abort();
  }
}
