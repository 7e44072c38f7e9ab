import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import type { Backend } from '../backend';

const HEADER = encode({ alg: 'HS256', typ: 'JWT' });

export function signToken(backend: Backend, payload: object): string {
  const content = `${HEADER}.${encode(payload)}`;
  return `${content}.${signatureOf(backend, content)}`;
}

/** What a token says, or null for one that was changed or isn't ours. */
export function readToken(backend: Backend, token: string): unknown {
  const [header, payload, signature] = token.split('.');
  if (!payload || !signature) return null;
  const expected = Buffer.from(signatureOf(backend, `${header}.${payload}`));
  const given = Buffer.from(signature);
  const isOurs = given.length === expected.length && timingSafeEqual(given, expected);
  return isOurs ? JSON.parse(Buffer.from(payload, 'base64url').toString('utf8')) : null;
}

function signatureOf({ store }: Backend, content: string): string {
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
