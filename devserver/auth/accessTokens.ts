import { z } from 'zod';
import type { Backend } from '../backend';
import type { Session, User } from '../store/serverTables';
import { readToken, signToken } from './signedTokens';

export const TOKEN_LIFE_S = 3600;

const payloadSchema = z.object({
  aud: z.literal('authenticated'),
  sub: z.string(),
  session_id: z.string(),
  exp: z.number(),
});

export function makeAccessToken(backend: Backend, session: Session, { id, email }: User) {
  // A server whose clock was set back must not hand out tokens that a phone finds expired.
  const now = Math.floor(Math.max(backend.clock.now(), Date.now()) / 1000);
  const expiresAt = now + TOKEN_LIFE_S;
  const token = signToken(backend, {
    sub: id,
    session_id: session.id,
    email,
    aud: 'authenticated',
    role: 'authenticated',
    iat: now,
    exp: expiresAt,
  });
  return { token, expiresAt };
}

/** Whose token it is, or null for one that is expired, changed or not ours. */
export function readAccessToken(backend: Backend, token: string) {
  const payload = payloadSchema.safeParse(readToken(backend, token)).data;
  if (!payload || payload.exp * 1000 <= backend.clock.now()) return null;
  return { userId: payload.sub, sessionId: payload.session_id };
}
