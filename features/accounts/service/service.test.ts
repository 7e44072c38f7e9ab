import type { SupabaseClient } from '@supabase/supabase-js';
import { backendClient } from '@/backend/client';
import { makeRecoveryClient } from '@/backend/session/recoveryClient';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import { startDevServer } from '@/devserver/startDevServer';
import { makeClient, makeTeacherClient } from '@/devserver/testing/testClient';
import { accessTokenSessionId } from '@/domain/messages/accessTokenSessionId';
import { checkCurrentPassword } from './checkCurrentPassword';
import { endSession, listMySessions, signOutOtherDevices } from './deviceSessions';
import { markOnboardingComplete, markOnboardingStarted } from './onboardingFlags';
import { renewSession } from './renewSession';
import { requestEmailChange } from './requestEmailChange';

jest.mock('@/backend/client', () => ({ backendClient: jest.fn() }));
jest.mock('@/backend/session/recoveryClient', () => ({ makeRecoveryClient: jest.fn() }));

let server: Awaited<ReturnType<typeof startDevServer>>;
let phone: SupabaseClient;
beforeEach(async () => {
  server = await startDevServer({ port: 0, dataDir: null, seed: 'new' });
  phone = await makeTeacherClient(server.url);
  jest.mocked(backendClient).mockReturnValue(phone);
});
afterEach(() => server.stop());

test('lists this phone first and ends the sessions of others', async () => {
  const tablet = await makeTeacherClient(server.url);
  await makeTeacherClient(server.url);
  const listed = await listMySessions();
  if (listed.status !== 'ok') throw new Error(listed.status);
  expect(listed.sessions.map(({ current }) => current)).toEqual([true, false, false]);

  const [own, other] = listed.sessions;
  expect(own?.lastActiveAt).toBeGreaterThan(Date.now() - 60_000);
  expect(await endSession(other?.id ?? '')).toEqual({ ok: true });
  expect(await endSession(other?.id ?? '')).toEqual({
    ok: false,
    message: 'That device is already signed out.',
  });
  expect(await signOutOtherDevices()).toEqual({ ok: true });
  expect(await listMySessions()).toMatchObject({ status: 'ok', sessions: [{ id: own?.id }] });
  expect((await tablet.auth.getUser()).error).not.toBeNull();
});

test('a login that began with a PIN has to know the current password, too, whatever address it has by now', async () => {
  const { email, password } = DEMO_ACCOUNT;
  const laptop = await makeTeacherClient(server.url);
  await phone.auth.signInWithOtp({ email });
  const token = server.control.mails({})[0]?.pin ?? '';
  await phone.auth.verifyOtp({ email, token, type: 'email' });
  jest.mocked(makeRecoveryClient).mockImplementation(() => makeClient(server.url));
  expect(await checkCurrentPassword('Wrong-1234')).toMatchObject({ code: 'invalid_credentials' });
  expect(await checkCurrentPassword(password)).toBeNull();

  await laptop.auth.updateUser({ email: 'ana.reyes@example.com' });
  for (const { link } of server.control.mails({})) {
    if (link) await fetch(link, { redirect: 'manual' });
  }
  expect(await checkCurrentPassword(password)).toBeNull();
});

test('a phone whose own login has ended signs out no others', async () => {
  const { data } = await phone.auth.getSession();
  const tablet = await makeTeacherClient(server.url);
  const p_session_id = accessTokenSessionId(data.session?.access_token);
  await tablet.rpc('end_my_session', { p_session_id });
  expect(await signOutOtherDevices()).toMatchObject({ ok: false });
  expect((await tablet.auth.getUser()).error).toBeNull();
});

test('tells what the service could not do with the devices', async () => {
  const list = 'POST /rest/v1/rpc/my_sessions';
  server.control.answerNext({ call: list, status: 404, code: 'PGRST202' });
  expect(await listMySessions()).toEqual({ status: 'unavailable' });
  server.control.answerNext({ call: list, status: 400 });
  expect(await listMySessions()).toMatchObject({ status: 'error' });
  server.control.answerNext({ call: 'POST /rest/v1/rpc/end_my_session', status: 400 });
  expect(await endSession('any')).toMatchObject({ ok: false });
  server.control.answerNext({ call: 'POST /auth/v1/logout', status: 500 });
  expect(await signOutOtherDevices()).toMatchObject({ ok: false });
  jest.spyOn(phone.auth, 'getSession').mockRejectedValueOnce(new Error('The keystore is locked.'));
  expect(await listMySessions()).toMatchObject({ status: 'error' });
});

test('asks for another address only when there is one', async () => {
  const ask = (typed: string) =>
    requestEmailChange(phone.auth, typed, DEMO_ACCOUNT.email, 'elom://auth-callback');
  await expect(ask(' ')).rejects.toThrow('Enter your email address.');
  await expect(ask('ana@')).rejects.toThrow('Enter a valid email address.');
  await expect(ask(` ${DEMO_ACCOUNT.email.toUpperCase()} `)).rejects.toThrow(
    'Enter a different email address.',
  );
  expect(server.control.mails({})).toEqual([]);
  expect(await ask(' Ana.Reyes@Example.com ')).toEqual({
    email: 'ana.reyes@example.com',
    confirmed: false,
  });
});

test('a session is renewed as soon as the server answers again, unless it has ended', async () => {
  server.control.answerNext({ call: 'GET /rest/v1/profiles', drop: true });
  await expect(renewSession()).rejects.toThrow(/fetch failed/);
  expect(await renewSession()).toMatchObject({ email: DEMO_ACCOUNT.email });
  server.control.endSessions({ email: DEMO_ACCOUNT.email });
  await expect(renewSession()).rejects.toMatchObject({ status: 400 });
});

test('marks how far the set-up has come, and keeps the rest of the metadata', async () => {
  const { id } = server.control.addAccount({
    email: 'new@example.com',
    password: 'Mabuhay-2026',
    metadata: { elom_onboarded: false, nickname: 'Nan' },
  });
  await phone.auth.signInWithPassword({ email: 'new@example.com', password: 'Mabuhay-2026' });
  await markOnboardingStarted();
  expect(await markOnboardingComplete()).toEqual({ error: null });
  expect((await phone.auth.getUser()).data.user).toMatchObject({
    id,
    user_metadata: { elom_onboarding_started: true, elom_onboarded: true, nickname: 'Nan' },
  });
  server.control.answerNext({ call: 'PUT /auth/v1/user', status: 400, message: 'Not now.' });
  expect(await markOnboardingComplete()).toEqual({ error: 'Not now.' });
});
