import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { z } from 'zod';
import type { Backend } from '../backend';

export const TOKEN_LIFE_S = 3600;

const payloadSchema = z.object({ sub: z.string(), session_id: z.string(), exp: z.number() });
const HEADER = encode({ alg: 'HS256', typ: 'JWT' });

type TokenFor = { userId: string; sessionId: string; email: string };

export function signAccessToken(backend: Backend, { userId, sessionId, email }: TokenFor) {
  // A server whose clock was set back must not hand out tokens that a phone finds expired.
  const now = Math.floor(Math.max(backend.clock.now(), Date.now()) / 1000);
  const expiresAt = now + TOKEN_LIFE_S;
  const content = `${HEADER}.${encode({
    sub: userId,
    session_id: sessionId,
    email,
    aud: 'authenticated',
    role: 'authenticated',
    iat: now,
    exp: expiresAt,
  })}`;
  return { token: `${content}.${signature(backend, content)}`, expiresAt };
}

/** Whose token it is, or null for one that is expired, changed or not ours. */
export function readAccessToken(backend: Backend, token: string) {
  const [header, payload, signed] = token.split('.');
  if (!header || !payload || !signed) return null;
  const expected = Buffer.from(signature(backend, `${header}.${payload}`));
  const given = Buffer.from(signed);
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return null;
  const { sub, session_id, exp } = payloadSchema.parse(
    JSON.parse(Buffer.from(payload, 'base64url').toString('utf8')),
  );
  return exp * 1000 > backend.clock.now() ? { userId: sub, sessionId: session_id } : null;
}

function signature({ store }: Backend, content: string): string {
  let secret = store.find('secrets', 'token');
  if (!secret) {
    secret = { id: 'token', value: randomBytes(32).toString('hex') };
    store.put('secrets', secret);
  }
  return createHmac('sha256', secret.value).update(content).digest('base64url');
}

function encode(part: object): string {
  return Buffer.from(JSON.stringify(part)).toString('base64url');
}
