import { z } from 'zod';
import { normaliseJoinCode } from '@/domain/school/joinCode';
import { callerOf } from '../auth/caller';
import { endSessions } from '../auth/sessions';
import type { Backend } from '../backend';
import { json, Refusal } from '../http/answers';
import { type ApiRequest, readJson } from '../http/apiRequest';
import type { Handler } from '../http/routes';

const NO_SUCH_PROCEDURE = new Refusal(404, 'PGRST202', 'Could not find the function');

/** Finds a school for a visitor too, who is signing up and has no account yet. */
export const findSchoolByJoinCode: Handler = (request, backend) => {
  callerOf(request, backend);
  const { p_code } = readJson(request, z.object({ p_code: z.string() }), NO_SUCH_PROCEDURE);
  const code = backend.store.find('join_codes', normaliseJoinCode(p_code));
  const school = code && backend.store.find('schools', code.school_id);
  return json(school ? [{ school_id: school.id, school_name: school.name }] : []);
};

export const mySessions: Handler = (request, backend) => {
  const { user } = requireAccount(request, backend);
  const sessions = backend.store.where('sessions', (row) => row.user_id === user.id);
  return json(
    sessions.map(({ id, user_agent, created_at, last_active_at }) => ({
      id,
      user_agent,
      created_at,
      last_active_at,
    })),
  );
};

/** Answers whether there was such a session to end. */
export const endMySession: Handler = (request, backend) => {
  const { user } = requireAccount(request, backend);
  const schema = z.object({ p_session_id: z.string() });
  const { p_session_id } = readJson(request, schema, NO_SUCH_PROCEDURE);
  const session = backend.store.find('sessions', p_session_id);
  if (session?.user_id !== user.id) return json(false);
  endSessions(backend, user.id, ({ id }) => id === session.id);
  return json(true);
};

export const refuseProcedure: Handler = () => {
  throw NO_SUCH_PROCEDURE;
};

function requireAccount(request: ApiRequest, backend: Backend) {
  const caller = callerOf(request, backend);
  if (!caller) throw new Refusal(401, '42501', 'permission denied for function');
  return caller;
}
