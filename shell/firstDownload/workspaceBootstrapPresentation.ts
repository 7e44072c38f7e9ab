import type { SyncOutcome, SyncPhase, SyncProgress } from '@/domain/sync/syncOutcome';

export type WorkspaceBootstrapKind =
  'offline' | 'working' | 'preparing' | 'wifi-only' | 'signed-out' | 'failed';

/** How far the first download is, as the teacher reads it. All texts are English. */
export type WorkspaceBootstrapState = {
  kind: WorkspaceBootstrapKind;
  title: string;
  body: string;
  status: string;
  /** What the button does; none without one. */
  action?: 'retry' | 'preferences' | 'sign-in';
  actionLabel?: string;
  /** Work is visibly going on. */
  busy: boolean;
  /** Records downloaded so far. */
  received: number;
};

type BootstrapInputs = {
  offline: boolean;
  syncing: boolean;
  scanning: boolean;
  outcome: SyncOutcome | null;
  progress: SyncProgress | null;
  scanError: string | null;
};

const PHASE_STATUS: Record<SyncPhase, string> = {
  checking: 'Checking your connection',
  downloading: 'Downloading your records',
  applying: 'Saving to this device',
  uploading: 'Finishing setup',
  confirming: 'Finishing setup',
};

const GETTING_READY = {
  title: 'Getting your workspace ready',
  body: 'Your workspace will open automatically when ready.',
};
const IDLE = { busy: false, received: 0 };

export function workspaceBootstrapPresentation(inputs: BootstrapInputs): WorkspaceBootstrapState {
  const { offline, syncing, scanning, outcome, progress, scanError } = inputs;
  if (offline || (!syncing && outcome?.status === 'offline')) {
    return {
      ...IDLE,
      kind: 'offline',
      title: 'Your workspace is waiting',
      body: 'Connect to the internet to download your workspace. You can work offline after the first download.',
      status: 'No internet connection',
    };
  }
  if (syncing) {
    return {
      ...GETTING_READY,
      kind: 'working',
      status: PHASE_STATUS[progress?.phase ?? 'checking'],
      busy: true,
      received: progress?.downloaded ?? 0,
    };
  }
  if (scanning) {
    return {
      ...IDLE,
      ...GETTING_READY,
      kind: 'preparing',
      status: 'Preparing this device',
      busy: true,
    };
  }
  if (outcome?.status === 'wifi-only') {
    return {
      ...IDLE,
      kind: 'wifi-only',
      title: 'Ready when you’re on Wi-Fi',
      body: 'Wi-Fi Only is on. Connect to Wi-Fi, or change your sync preferences.',
      status: 'Waiting for Wi-Fi',
      action: 'preferences',
      actionLabel: 'Sync Preferences',
    };
  }
  if (outcome?.status === 'signed-out') {
    return {
      ...IDLE,
      kind: 'signed-out',
      title: 'Sign in to finish setup',
      body: 'Renew your session so ELOM can download your workspace securely.',
      status: 'Sign-in required',
      action: 'sign-in',
      actionLabel: 'Sign In To Continue',
    };
  }
  const failure = scanError ?? (outcome?.status === 'failed' ? outcome.message : null);
  if (failure !== null) {
    return {
      ...IDLE,
      kind: 'failed',
      title: 'Download paused',
      body: failure,
      status: 'Setup needs attention',
      action: 'retry',
      actionLabel: 'Try Again',
    };
  }
  return { ...IDLE, ...GETTING_READY, kind: 'preparing', status: 'Preparing your download' };
}

/** Whole seconds until the next try; both times are epoch milliseconds. */
export function bootstrapRetryDelay(retryAt: number | null, now: number): number | null {
  return retryAt === null ? null : Math.max(0, Math.ceil((retryAt - now) / 1000));
}
