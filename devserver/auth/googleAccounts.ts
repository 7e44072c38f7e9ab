import { z } from 'zod';
import type { Backend } from '../backend';
import { json, Refusal } from '../http/answers';
import { type ApiRequest, readJson } from '../http/apiRequest';
import type { Identity, User } from '../store/serverTables';
import { createAccount, findUser } from './accounts';
import { requireCaller } from './caller';
import { openSession, sessionAnswer } from './sessions';
import { readToken, signToken } from './signedTokens';

const googleAccountSchema = z.object({
  iss: z.literal('accounts.google.com'),
  email: z.string(),
  name: z.string(),
  picture: z.string().nullable(),
});

/** Stands in for the token that Google gives a phone once the teacher chose an account. */
export function makeGoogleToken(
  backend: Backend,
  account: { email: string; name: string; picture?: string },
): string {
  return signToken(backend, { iss: 'accounts.google.com', picture: null, ...account });
}

const requestSchema = z.object({
  provider: z.literal('google'),
  id_token: z.string(),
  link_identity: z.boolean().default(false),
});

export function signInWithGoogle(request: ApiRequest, backend: Backend) {
  const { id_token, link_identity } = readJson(request, requestSchema);
  const account = googleAccountSchema.safeParse(readToken(backend, id_token)).data;
  if (!account) throw new Refusal(400, 'bad_id_token', 'Bad ID token');
  const now = backend.clock.iso();
  const identity: Identity = {
    provider: 'google',
    created_at: now,
    last_sign_in_at: now,
    identity_data: account,
  };
  const owner = ownerOf(backend, account.email);
  const userAgent = request.headers['user-agent'];
  if (link_identity) {
    const { user } = requireCaller(request, backend);
    if (owner) {
      const whose = owner.id === user.id ? '' : ' to another user';
      throw new Refusal(422, 'identity_already_exists', `Identity is already linked${whose}`);
    }
    withIdentity(backend, user, identity);
    // The new session still tells of the account as it was before.
    return json(sessionAnswer(backend, openSession(backend, user, { userAgent }), user));
  }
  const known = owner ?? findUser(backend, account.email);
  const metadata = {
    full_name: account.name,
    name: account.name,
    ...(account.picture && { avatar_url: account.picture, picture: account.picture }),
  };
  // What Google tells replaces what the account says, at each sign-in.
  const user = known
    ? withIdentity(
        backend,
        { ...known, user_metadata: { ...known.user_metadata, ...metadata } },
        identity,
      )
    : createAccount(backend, { email: account.email, identity, metadata });
  return json(sessionAnswer(backend, openSession(backend, user, { userAgent }), user));
}

/** The account that a Google account opens. */
export function ownerOf({ store }: Backend, email: string): User | undefined {
  return store.where('users', ({ identities }) =>
    identities.some((one) => one.provider === 'google' && one.identity_data.email === email),
  )[0];
}

function withIdentity({ store }: Backend, user: User, identity: Identity): User {
  const others = user.identities.filter(({ provider }) => provider !== identity.provider);
  const linked = { ...user, identities: [...others, identity] };
  store.put('users', linked);
  return linked;
}
