import { TERM_SYNC_REQUIRED_MESSAGE } from '@/domain/sync/serverCapabilities';
import { type Clock, systemClock } from '@/platform/clock';
import { SyncError, type SyncErrorCode } from '../syncErrors';

export const SIGN_IN_AGAIN_MESSAGE =
  'Sign in again to resume sync. Your saved records remain available.';
export const AVATAR_UPDATE_MESSAGE =
  'Student profile changes need a ELOM server update. Your saved work remains on this device.';

const LONGEST_WAIT_MS = 15 * 60 * 1000;

const MESSAGES_BY_CODE: Record<string, string> = {
  term_grading_unavailable: TERM_SYNC_REQUIRED_MESSAGE,
  student_avatars_unavailable: AVATAR_UPDATE_MESSAGE,
  retired: 'A record changed on the server while you were offline. Sync again to refresh it.',
};

const NEEDS_CORRECTION = 'Some saved changes need correction before they can sync.';

const MESSAGES_BY_STATUS: Record<number, string> = {
  400: NEEDS_CORRECTION,
  401: SIGN_IN_AGAIN_MESSAGE,
  403: 'Some changes need an access review. Your work is still saved on this device.',
  409: 'A record already exists online. Review the pending changes before retrying.',
  422: NEEDS_CORRECTION,
  426: 'The app and server need the same ELOM sync version.',
};

export const networkError = () =>
  new SyncError('Could not reach ELOM. Your saved records remain available.', {
    code: 'network',
    retryable: true,
  });

/** The answer that a failed call got, if it got one. */
function answerOf(callError: unknown): Response | null {
  const answer = (callError as { context?: Partial<Response> } | null)?.context;
  return typeof answer?.status === 'number' ? (answer as Response) : null;
}

async function serverCodeOf(answer: Response): Promise<unknown> {
  try {
    const body: { error?: { code?: unknown } } | null = await answer.clone().json();
    return body?.error?.code;
  } catch {
    // Proxies answer with pages of their own.
    return null;
  }
}

function codeOf(status: number, serverCode: unknown): SyncErrorCode {
  if (status === 401) return 'unauthenticated';
  const isCode = typeof serverCode === 'string' && /^[a-z0-9_]{1,64}$/.test(serverCode);
  return isCode ? serverCode : `http_${status}`;
}

function waitOf(answer: Response, nowMs: number): number | undefined {
  const text = answer.headers.get('retry-after');
  if (text === null) return undefined;
  const seconds = Number(text);
  const waitMs = Number.isNaN(seconds) ? Date.parse(text) - nowMs : seconds * 1000;
  if (Number.isNaN(waitMs)) return undefined;
  return Math.round(Math.min(Math.max(waitMs, 0), LONGEST_WAIT_MS));
}

/** What a failed call of a sync function means to the teacher and to the next run. */
export async function syncRequestError(
  callError: unknown,
  clock: Clock = systemClock,
): Promise<SyncError> {
  const answer = answerOf(callError);
  if (!answer) return networkError();

  const { status } = answer;
  const code = codeOf(status, await serverCodeOf(answer));
  const message =
    MESSAGES_BY_CODE[code] ??
    MESSAGES_BY_STATUS[status] ??
    'ELOM could not finish syncing. Your work is still saved on this device.';
  return new SyncError(message, {
    code,
    // Another phone was quicker: the next download brings what it changed.
    retryable: status === 408 || status === 429 || status >= 500 || code === 'retired',
    retryAfterMs: waitOf(answer, clock.now()),
  });
}
