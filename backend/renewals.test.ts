/*
 * Checks how a wrapped fetch treats token renewals: which endings count as a refusal of the login,
 * which count as no answer, and when waiting stops. The fetch underneath is faked in each test.
 * The later tests share the session store, so they set both the session and the refused token
 * before calling.
 */
import type { Session } from '@supabase/supabase-js';
import { makeFakeClock } from '@/platform/fakeClock';
import { noticeRenewals, onUnansweredRenewal } from './renewals';
import { isLoginRefused, useSessionStore } from './session/sessionStore';
import { TIMEOUT } from './withTimeout';

const RENEWAL = 'https://abc.example.com/auth/v1/token?grant_type=refresh_token';

test('a renewal without an answer is given up and told of; other requests may take their time', async () => {
  const clock = makeFakeClock();
  const signals: (AbortSignal | null | undefined)[] = [];
  const call = noticeRenewals((_input, init) => {
    signals.push(init?.signal);
    return new Promise(() => {});
  }, clock);
  const tell = jest.fn();
  const stopListening = onUnansweredRenewal(tell);
  const failed = jest.fn();

  call('https://abc.example.com/functions/v1/sync-pull').catch(failed);
  // The pull gets the full request time and is still pending, because its address has no refresh
  // grant and it is passed straight through.
  await clock.advance(TIMEOUT.request);
  expect(failed).not.toHaveBeenCalled();

  call(RENEWAL).catch(failed);
  // One millisecond short of the limit nothing is told; the next one tips it over.
  await clock.advance(TIMEOUT.request - 1);
  expect(tell).not.toHaveBeenCalled();
  await clock.advance(1);
  expect(tell).toHaveBeenCalledTimes(1);
  expect(failed).toHaveBeenCalledTimes(1);
  // The pull was sent without a signal, the renewal with one that is aborted when time runs out.
  expect(signals.map((signal) => signal?.aborted)).toEqual([undefined, true]);
  stopListening();
});

// Status and body decide together: 401 with JSON and 403 with HTML both stay unanswered.
test.each([
  ['a refusal by the service', 400, '{"error_code":"refresh_token_not_found"}', 'refused'],
  ['a banned account', 403, '{"error_code":"user_banned"}', 'refused'],
  ['the page of a Wi-Fi that wants a password', 403, '<!doctype html>', 'unanswered'],
  ['a gateway that knows no key', 401, '{"message":"No API key"}', 'unanswered'],
  ['too many requests', 429, '{"error_code":"over_request_rate_limit"}', 'unanswered'],
  ['a server in trouble', 500, '{}', 'unanswered'],
])('%s decides about a login as it should', async (_case, status, body, expected) => {
  const session = { refresh_token: 'mine' } as Session;
  useSessionStore.setState({ session, refusedToken: null });
  const call = noticeRenewals(async () => new Response(body, { status }));
  const renewal = call(RENEWAL, { body: JSON.stringify({ refresh_token: 'mine' }) });
  // For whatever fails without an answer, the client keeps the session.
  const seen = await renewal.then(
    () => 'refused',
    () => 'unanswered',
  );
  expect(seen).toBe(expected);
  expect(isLoginRefused(useSessionStore.getState())).toBe(expected === 'refused');
});

// The refusal is stored with the token that was sent, here "earlier", so it doesn't match the
// session that holds "next".
test('a late refusal of an earlier login leaves the next one alone', async () => {
  useSessionStore.setState({ session: { refresh_token: 'next' } as Session, refusedToken: null });
  const call = noticeRenewals(async () => new Response('{}', { status: 400 }));
  await call(RENEWAL, { body: '{"refresh_token":"earlier"}' });
  expect(isLoginRefused(useSessionStore.getState())).toBe(false);
});
