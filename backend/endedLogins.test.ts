/*
 * Checks which refused calls mark the stored login as ended: only one about the user, made with
 * the current token and answered with the code for a missing session. The server is a function
 * that returns a fixed response.
 */
import type { Session } from '@supabase/supabase-js';
import { noticeEndedLogins } from './endedLogins';
import { isLoginRefused, useSessionStore } from './session/sessionStore';

const AUTH = 'https://abc.example.com/auth/v1';
const GONE = '{"code":"session_not_found"}';

test.each([
  ['a call about the account', 'user', 'mine', 403, GONE, true],
  ['a call of an earlier login', 'user', 'earlier', 403, GONE, false],
  ['a sign-out, which ends the login itself', 'logout?scope=local', 'mine', 403, GONE, false],
  ['a refused change', 'user', 'mine', 403, '{"code":"reauthentication_needed"}', false],
  ['the page of a Wi-Fi that wants a password', 'user', 'mine', 403, '<!doctype html>', false],
])('%s decides about the login as it should', async (_case, path, token, status, body, ends) => {
  const session = { access_token: 'mine', refresh_token: 'next' } as Session;
  useSessionStore.setState({ session, refusedToken: null });
  const call = noticeEndedLogins(async () => new Response(body, { status }));
  const answer = await call(`${AUTH}/${path}`, { headers: { Authorization: `Bearer ${token}` } });
  expect(isLoginRefused(useSessionStore.getState())).toBe(ends);
  // The body must remain readable for the caller, although the check has read it from a clone.
  expect(await answer.text()).toBe(body);
});
