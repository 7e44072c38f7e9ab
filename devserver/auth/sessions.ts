import { randomBytes, randomUUID } from 'node:crypto';
import type { Backend, Records } from '../backend';
import { addNotice } from '../messages/accountNotices';
import type { Session, User } from '../store/serverTables';
import { makeAccessToken, TOKEN_LIFE_S } from './accessTokens';

export function openSession(
  records: Records,
  user: User,
  { userAgent = '', isByMail = false }: { userAgent?: string; isByMail?: boolean },
): Session {
  const now = records.clock.iso();
  const session: Session = {
    id: randomUUID(),
    user_id: user.id,
    user_agent: userAgent,
    refresh_token: newRefreshToken(),
    previous_refresh_token: null,
    is_by_mail: isByMail,
    created_at: now,
    last_active_at: now,
  };
  records.store.write(() => {
    tellOfNewDevice(records, session);
    records.store.put('sessions', session);
  });
  return session;
}

function tellOfNewDevice(records: Records, { id, user_id, user_agent }: Session): void {
  const others = records.store.where('sessions', (row) => row.user_id === user_id);
  if (others.length > 0 && !others.some((row) => row.user_agent === user_agent)) {
    addNotice(records, user_id, 'sign_in', { session_id: id, user_agent });
  }
}

/**
 * Each refresh token has one successor. Its predecessor gives the same successor again, for a phone
 * that never got the answer.
 */
export function refreshSession(backend: Backend, refreshToken: string): Session | null {
  const [session] = backend.store.where(
    'sessions',
    (row) => row.refresh_token === refreshToken || row.previous_refresh_token === refreshToken,
  );
  if (!session) return null;
  const renewed: Session = { ...session, last_active_at: backend.clock.iso() };
  if (session.refresh_token === refreshToken) {
    renewed.previous_refresh_token = refreshToken;
    renewed.refresh_token = newRefreshToken();
  }
  backend.store.put('sessions', renewed);
  return renewed;
}

export function endSessions(
  { store }: Backend,
  userId: string,
  matches: (session: Session) => boolean,
): void {
  store.write(() => {
    for (const session of store.where('sessions', (row) => row.user_id === userId)) {
      if (matches(session)) store.delete('sessions', session.id);
    }
  });
}

export function sessionAnswer(backend: Backend, session: Session, user: User) {
  const { token, expiresAt } = makeAccessToken(backend, session, user);
  return {
    access_token: token,
    token_type: 'bearer',
    expires_in: TOKEN_LIFE_S,
    expires_at: expiresAt,
    refresh_token: session.refresh_token,
    user: userAnswer(user),
  };
}

export function userAnswer(user: User) {
  return {
    id: user.id,
    aud: 'authenticated',
    role: 'authenticated',
    email: user.email,
    ...(user.new_email && { new_email: user.new_email }),
    email_confirmed_at: user.created_at,
    app_metadata: { provider: user.identities[0]?.provider ?? 'email' },
    user_metadata: user.user_metadata,
    identities: user.identities.map((identity) => ({
      id: user.id,
      user_id: user.id,
      identity_id: `${identity.provider}-${user.id}`,
      ...identity,
      updated_at: identity.last_sign_in_at,
    })),
    created_at: user.created_at,
    updated_at: user.updated_at,
  };
}

function newRefreshToken(): string {
  return randomBytes(12).toString('base64url');
}
