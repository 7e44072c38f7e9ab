import { isObject, parseJson } from '@/domain/parseJson';
import { useSessionStore } from './session/sessionStore';

/** The auth service has ended the session that the call was made with. */
async function isSessionGone(answer: Response): Promise<boolean> {
  if (answer.status !== 401 && answer.status !== 403) return false;
  const body = parseJson(await answer.clone().text());
  return isObject(body) && [body.code, body.error_code].includes('session_not_found');
}

/**
 * Notes a login that was ended elsewhere as soon as a call about the account tells of it. Until the
 * next sync the phone would else stay half signed in, with a teacher who was told to sign in again.
 */
export function noticeEndedLogins(call: typeof fetch): typeof fetch {
  return async (input, init) => {
    const answer = await call(input, init);
    if (!String(input).includes('/auth/v1/user') || !(await isSessionGone(answer))) return answer;
    const { session } = useSessionStore.getState();
    const caller = new Headers(init?.headers).get('authorization');
    if (session && caller === `Bearer ${session.access_token}`) {
      useSessionStore.setState({ refusedToken: session.refresh_token });
    }
    return answer;
  };
}
