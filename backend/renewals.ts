import { isObject, parseJson } from '@/domain/parseJson';
import { type Clock, systemClock } from '@/platform/clock';
import { useSessionStore } from './session/sessionStore';
import { TIMEOUT, withTimeout } from './withTimeout';

const listeners = new Set<() => void>();

/**
 * Calls the listener when the server that renews expired tokens can't be reached. The client goes on
 * trying for half a minute before it says so itself.
 */
export function onUnansweredRenewal(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** The result of a call that may renew tokens; null as soon as the server that renews them can't be reached. */
export async function unlessUnanswered<Result>(call: Promise<Result>): Promise<Result | null> {
  let stopListening = () => {};
  const unanswered = new Promise<null>((resolve) => {
    stopListening = onUnansweredRenewal(() => resolve(null));
  });
  try {
    return await Promise.race([call, unanswered]);
  } finally {
    stopListening();
  }
}

/**
 * Only a refusal by the auth service ends a login. The client would drop the session for any other
 * answer too, such as the page on which a Wi-Fi asks for its own password.
 */
async function isRefusal(answer: Response): Promise<boolean> {
  if (answer.status !== 400 && answer.status !== 403) return false;
  const body = await answer.clone().text();
  return isObject(parseJson(body));
}

async function renew(answering: Promise<Response>, init?: RequestInit): Promise<Response> {
  const answer = await answering;
  if (answer.ok) return answer;
  if (!(await isRefusal(answer))) throw new Error(`The login was not renewed (${answer.status}).`);
  const asked = parseJson(String(init?.body));
  if (isObject(asked)) useSessionStore.setState({ refusedToken: String(asked.refresh_token) });
  return answer;
}

/**
 * Notes whether a login is renewed, refused or neither. It gives up after the time of a request: Android
 * itself would wait for ever, and all that needs the login would wait with it.
 */
export function noticeRenewals(call: typeof fetch, clock: Clock = systemClock): typeof fetch {
  return async (input, init) => {
    if (!String(input).includes('grant_type=refresh_token')) return call(input, init);
    const cancelled = new AbortController();
    const renewal = renew(call(input, { ...init, signal: cancelled.signal }), init);
    try {
      return await withTimeout(
        renewal,
        TIMEOUT.request,
        'The login was not renewed in time.',
        clock,
      );
    } catch (error) {
      cancelled.abort();
      for (const listener of listeners) listener();
      throw error;
    }
  };
}
