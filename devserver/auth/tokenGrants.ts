import { z } from 'zod';
import type { Backend } from '../backend';
import { json, Refusal } from '../http/answers';
import { type ApiRequest, readJson } from '../http/apiRequest';
import type { Handler } from '../http/routes';
import { findUser } from './accounts';
import { signInWithGoogle } from './googleAccounts';
import { exchangeCode } from './mailLinks';
import { isPassword } from './passwords';
import { openSession, refreshSession, sessionAnswer } from './sessions';

type Grant = (request: ApiRequest, backend: Backend) => ReturnType<Handler>;

const GRANTS: Record<string, Grant> = {
  password: signInWithPassword,
  refresh_token: refresh,
  id_token: signInWithGoogle,
  pkce: exchangeCode,
};

export const grantToken: Handler = (request, backend) => {
  const grant = GRANTS[request.query.get('grant_type') ?? ''];
  if (!grant) throw new Refusal(400, 'validation_failed', 'Unknown grant type.');
  return grant(request, backend);
};

const passwordSchema = z.object({ email: z.string(), password: z.string() });

function signInWithPassword(request: ApiRequest, backend: Backend) {
  const { email, password } = readJson(request, passwordSchema);
  const user = findUser(backend, email);
  if (!user || !isPassword(password, user.password_hash)) {
    throw new Refusal(400, 'invalid_credentials', 'Invalid login credentials');
  }
  const session = openSession(backend, user, { userAgent: request.headers['user-agent'] });
  return json(sessionAnswer(backend, session, user));
}

function refresh(request: ApiRequest, backend: Backend) {
  const { refresh_token } = readJson(request, z.object({ refresh_token: z.string() }));
  const session = refreshSession(backend, refresh_token);
  const user = session && backend.store.find('users', session.user_id);
  if (!user) {
    const message = 'Invalid Refresh Token: Refresh Token Not Found';
    throw new Refusal(400, 'refresh_token_not_found', message);
  }
  return json(sessionAnswer(backend, session, user));
}
