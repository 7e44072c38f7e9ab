import { z } from 'zod';
import { emailSchema } from '@/domain/people/email';
import { passwordSchema } from '@/domain/people/password';
import type { Backend } from '../backend';
import { json, NOTHING, Refusal } from '../http/answers';
import { readJson } from '../http/apiRequest';
import type { Handler } from '../http/routes';
import { addNotice } from '../messages/accountNotices';
import type { User } from '../store/serverTables';
import { findUser } from './accounts';
import { type Caller, requireCaller } from './caller';
import { requirePause } from './mail';
import { sendLinks } from './mailLinks';
import { hashPassword, isPassword } from './passwords';
import { endSessions, userAnswer } from './sessions';

export const readUser: Handler = (request, backend) =>
  json(userAnswer(requireCaller(request, backend).user));

const changesSchema = z.object({
  data: z.record(z.string(), z.unknown()).nullish(),
  password: z.string().nullish(),
  current_password: z.string().nullish(),
  email: emailSchema.nullish(),
});

export const updateUser: Handler = (request, backend) => {
  const caller = requireCaller(request, backend);
  const { data, password, current_password, email } = readJson(request, changesSchema);
  const changed: User = {
    ...caller.user,
    user_metadata: withoutNulls({ ...caller.user.user_metadata, ...data }),
    updated_at: backend.clock.iso(),
  };
  if (password) changed.password_hash = newHash(caller, password, current_password);
  if (email && email !== changed.email) {
    if (findUser(backend, email)) {
      const message = 'A user with this email address has already been registered';
      throw new Refusal(422, 'email_exists', message);
    }
    requirePause(backend, caller.user.id);
    changed.new_email = email;
  }
  backend.store.write(() => {
    if (changed.new_email && email === changed.new_email) {
      sendLinks(request, backend, changed, 'email_change', [changed.email, email]);
    }
    backend.store.put('users', changed);
    if (password) tellOfPassword(backend, caller);
  });
  return json(userAnswer(changed));
};

const withoutNulls = (metadata: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(metadata).filter(([, value]) => value !== null));

function newHash({ user, session }: Caller, password: string, current?: string | null): string {
  if (!passwordSchema.safeParse(password).success) {
    throw new Refusal(422, 'weak_password', 'Password should contain more kinds of characters.');
  }
  // A login by mail may have a forgotten password replaced: what it says of the current one is ignored.
  const isAsked = user.password_hash && !session.is_by_mail;
  if (isAsked && !current) {
    throw new Refusal(400, 'current_password_required', 'Current password is required.');
  }
  if (isAsked && !isPassword(current ?? '', user.password_hash)) {
    throw new Refusal(400, 'current_password_invalid', 'Current password is not correct.');
  }
  if (isPassword(password, user.password_hash)) {
    const message = 'New password should be different from the old password.';
    throw new Refusal(422, 'same_password', message);
  }
  return hashPassword(password);
}

function tellOfPassword(backend: Backend, { user, session }: Caller): void {
  endSessions(backend, user.id, ({ id }) => id !== session.id);
  // The first password of a new account is no news.
  if (user.user_metadata.elom_onboarded !== true) return;
  addNotice(backend, user.id, user.password_hash ? 'password_changed' : 'password_set', {});
}

export const signOut: Handler = (request, backend) => {
  const { user, session } = requireCaller(request, backend);
  const scope = request.query.get('scope') ?? 'global';
  endSessions(
    backend,
    user.id,
    ({ id }) => scope === 'global' || (id === session.id) === (scope === 'local'),
  );
  return NOTHING;
};
