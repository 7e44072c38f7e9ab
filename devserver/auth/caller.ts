import type { Backend } from '../backend';
import { Refusal } from '../http/answers';
import type { ApiRequest } from '../http/apiRequest';
import type { Session, User } from '../store/serverTables';
import { readAccessToken } from './accessTokens';

export const PUBLISHABLE_KEY = 'local-development-key';

export type Caller = { user: User; session: Session };

/** Who calls: null for an app that is signed out and sends only the publishable key. */
export function callerOf(request: ApiRequest, backend: Backend): Caller | null {
  if (request.headers.apikey !== PUBLISHABLE_KEY) {
    throw new Refusal(401, 'invalid_api_key', 'Invalid API key');
  }
  const token = request.headers.authorization?.replace(/^Bearer /i, '');
  if (!token || token === PUBLISHABLE_KEY) return null;
  const isAuth = request.path.startsWith('/auth/');
  const claims = readAccessToken(backend, token);
  if (!claims) throw new Refusal(isAuth ? 403 : 401, 'bad_jwt', 'The access token is not valid.');
  const session = backend.store.find('sessions', claims.sessionId);
  const user = backend.store.find('users', claims.userId);
  if (!session || !user) {
    const message = 'Session from session_id claim in JWT does not exist';
    throw new Refusal(isAuth ? 403 : 401, 'session_not_found', message);
  }
  return { user, session };
}

export function requireCaller(request: ApiRequest, backend: Backend): Caller {
  const caller = callerOf(request, backend);
  if (!caller) throw new Refusal(401, 'unauthenticated', 'Sign in first.');
  return caller;
}
