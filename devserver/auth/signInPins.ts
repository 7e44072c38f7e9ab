import { randomInt } from 'node:crypto';
import { z } from 'zod';
import { emailSchema } from '@/domain/people/email';
import { json, Refusal } from '../http/answers';
import { readJson } from '../http/apiRequest';
import type { Handler } from '../http/routes';
import { createAccount, findUser } from './accounts';
import { ownerOf } from './googleAccounts';
import { requirePause, sendMail } from './mail';
import { openSession, sessionAnswer } from './sessions';

const PIN_LIFE_MS = 60 * 60 * 1000;

const requestSchema = z.object({
  email: emailSchema,
  data: z.record(z.string(), z.unknown()).default({}),
  create_user: z.boolean().default(true),
});

/** Mails a PIN; an address that is new here gets an account. */
export const sendPin: Handler = (request, backend) => {
  const { email, data, create_user } = readJson(request, requestSchema);
  const known = findUser(backend, email);
  if (!known && !create_user) {
    throw new Refusal(422, 'otp_disabled', 'Signups not allowed for otp');
  }
  // Nobody learns that an address opens somebody's account through Google, not even who waits for the PIN.
  if (!known && ownerOf(backend, email)) return json({});
  const pin = String(randomInt(1_000_000)).padStart(6, '0');
  requirePause(backend, email);
  backend.store.write(() => {
    sendMail(backend, { to: email, kind: 'sign_in', pin, link: null, browser_link: null });
    const user = known ?? createAccount(backend, { email, metadata: data });
    const sent_at = backend.clock.iso();
    backend.store.put('sign_in_pins', { id: email, user_id: user.id, pin, sent_at });
  });
  return json({});
};

const verifySchema = z.object({ email: emailSchema, token: z.string(), type: z.literal('email') });

export const verifyPin: Handler = (request, backend) => {
  const { email, token } = readJson(request, verifySchema);
  const { store, clock } = backend;
  const sent = store.find('sign_in_pins', email);
  const user = sent && store.find('users', sent.user_id);
  const isValid = sent?.pin === token && clock.now() < Date.parse(sent.sent_at) + PIN_LIFE_MS;
  if (!user || !isValid) {
    throw new Refusal(403, 'otp_expired', 'Token has expired or is invalid');
  }
  store.delete('sign_in_pins', email);
  const userAgent = request.headers['user-agent'];
  const session = openSession(backend, user, { userAgent, isByMail: true });
  return json(sessionAnswer(backend, session, user));
};
