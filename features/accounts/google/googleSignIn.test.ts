import type { SupabaseClient } from '@supabase/supabase-js';
import { backendClient } from '@/backend/client';
import { useSessionStore } from '@/backend/session/sessionStore';
import { startDevServer } from '@/devserver/startDevServer';
import { makeClient, makeTeacherClient } from '@/devserver/testing/testClient';
import { googleAccounts } from '@/platform/googleAccounts';
import type { GoogleChoice } from '@/platform/googleAccounts.types';
import { linkGoogleIdentity, signInWithGoogle } from './googleSignIn';

jest.mock('@/backend/client', () => ({ backendClient: jest.fn() }));
jest.mock('@/platform/googleAccounts', () => ({
  googleAccounts: { isConfigured: true, choose: jest.fn() },
}));

const choose = jest.mocked(googleAccounts.choose);
const onboarding = () => useSessionStore.getState().isOnboarding;

let server: Awaited<ReturnType<typeof startDevServer>>;
let phone: SupabaseClient;
let warnings: jest.SpyInstance;
beforeEach(async () => {
  server = await startDevServer({ port: 0, dataDir: null, seed: 'new' });
  phone = makeClient(server.url);
  jest.mocked(backendClient).mockImplementation(() => phone);
  warnings = jest.spyOn(console, 'warn').mockImplementation(() => {});
  useSessionStore.getState().setOnboarding(false);
});
afterEach(() => {
  warnings.mockRestore();
  return server.stop();
});

function chooseAccount(email: string, name: string) {
  const idToken = server.control.googleToken({ email, name });
  choose.mockResolvedValue({ status: 'chosen', idToken });
}

test('a new account stays out of the app from the moment its session is announced', async () => {
  const whenAnnounced: boolean[] = [];
  phone.auth.onAuthStateChange((event) => {
    if (event === 'SIGNED_IN') whenAnnounced.push(onboarding());
  });
  chooseAccount('rowena@example.com', ' Rowena Abad ');
  expect(await signInWithGoogle()).toEqual({
    status: 'signed-in',
    isNewAccount: true,
    profile: { email: 'rowena@example.com', fullName: 'Rowena Abad', avatarUrl: null },
  });
  expect(whenAnnounced).toEqual([true]);
  expect(onboarding()).toBe(true);

  await phone.auth.updateUser({ data: { elom_onboarded: true, full_name: ' ' } });
  expect(await signInWithGoogle()).toMatchObject({
    isNewAccount: false,
    profile: { fullName: 'Rowena Abad' },
  });
});

test('the name that the teacher has chosen here outlives the one at Google', async () => {
  server.control.addAccount({
    email: 'rowena@example.com',
    metadata: { full_name: 'Rowena Abad', first_name: 'Rowena', last_name: 'Abad' },
  });
  chooseAccount('rowena@example.com', 'weng');
  expect(await signInWithGoogle()).toMatchObject({ isNewAccount: false });
  const { data } = await phone.auth.getSession();
  expect(data.session?.user.user_metadata.full_name).toBe('Rowena Abad');
});

test('what the auth service refuses leaves onboarding as it was', async () => {
  choose.mockResolvedValue({ status: 'chosen', idToken: 'forged' });
  for (const before of [false, true]) {
    useSessionStore.getState().setOnboarding(before);
    expect(await signInWithGoogle()).toMatchObject({ status: 'error' });
    expect(onboarding()).toBe(before);
  }
});

type Outcome = [message: string | null, warnings: 0 | 1];

test.each<[string, () => Promise<GoogleChoice>, Outcome]>([
  ['a teacher who turns back', async () => ({ status: 'cancelled' }), [null, 0]],
  [
    'a second choice beside the first',
    async () => ({ status: 'in-progress' }),
    ['A sign-in is already in progress.', 0],
  ],
  [
    'a build that Google does not know',
    async () => ({ status: 'unknown-build' }),
    ['Google sign-in is not set up for this build yet. Use your email and password.', 1],
  ],
  [
    'a missing token',
    async () => ({ status: 'chosen', idToken: null }),
    ['Google sign-in did not complete. Use your email and password instead.', 1],
  ],
  [
    'any other failure',
    () => Promise.reject(new Error('Network request failed')),
    ['No connection. Check your signal and try again.', 1],
  ],
])('answers %s', async (_case, choice, [message, warned]) => {
  choose.mockImplementation(choice);
  const result = message ? { status: 'error', message } : { status: 'cancelled' };
  expect(await signInWithGoogle()).toEqual(result);
  expect(warnings).toHaveBeenCalledTimes(warned);
  expect(onboarding()).toBe(false);
});

test('links a Google account to the one that is signed in, unless somebody has it', async () => {
  phone = await makeTeacherClient(server.url);
  await new Promise<void>((resolve) => {
    phone.auth.onAuthStateChange((_event, session) => {
      useSessionStore.setState({ session });
      resolve();
    });
  });
  chooseAccount('andrea@example.com', 'Andrea');
  // The second time stands for a first whose answer was lost.
  for (const _ of [1, 2]) expect(await linkGoogleIdentity()).toEqual({ status: 'linked' });
  const { data } = await phone.auth.getSession();
  expect(data.session?.user.identities).toHaveLength(2);
  const devices = async () => (await phone.rpc('my_sessions')).data;
  while ((await devices()).length > 1) await new Promise(setImmediate);

  server.control.addAccount({ email: 'ben@example.com', password: 'Mabuhay-2026' });
  phone = makeClient(server.url);
  await phone.auth.signInWithPassword({ email: 'ben@example.com', password: 'Mabuhay-2026' });
  expect(await linkGoogleIdentity()).toEqual({
    status: 'error',
    message: 'That Google account can’t be linked. Choose another one.',
  });
  choose.mockResolvedValue({ status: 'unknown-build' });
  expect(await linkGoogleIdentity()).toEqual({
    status: 'error',
    message: 'Google linking is not configured for this build yet.',
  });
  expect(warnings).not.toHaveBeenCalled();
});
