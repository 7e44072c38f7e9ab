import type { SupabaseClient } from '@supabase/supabase-js';
import { backendClient } from '@/backend/client';
import { useSessionStore } from '@/backend/session/sessionStore';
import { TIMEOUT } from '@/backend/withTimeout';
import { startDevServer } from '@/devserver/startDevServer';
import { makeClient } from '@/devserver/testing/testClient';
import { createAccount, type TaskId, type TaskState } from './createAccount';
import type { NewAccount } from './handover';

jest.mock('@/backend/client', () => ({ backendClient: jest.fn() }));
jest.mock('@/backend/accounts/accounts', () => ({ prepareLocalUserData: async () => {} }));
jest.mock('@/platform/secureStore', () => jest.requireActual('@/platform/testing/secureStore'));
jest.setTimeout(60_000);

const EMAIL = 'maria.santos@example.com';
const ACCOUNT: NewAccount = {
  password: 'Bagong-Guro-7',
  firstName: 'Maria',
  lastName: 'Santos',
  honorific: 'Ms.',
  birthDate: '02/29/1996',
  nickname: 'Marie',
  mode: 'school',
  joinCode: 'SRIHS-305118-7KQ2XD',
  photo: { uri: 'data:image/png;base64,iVBORw0KGgo=', mimeType: 'image/png' },
};

let server: Awaited<ReturnType<typeof startDevServer>>;
let phone: SupabaseClient;
let userId: string;
beforeEach(async () => {
  for (const level of ['warn', 'error'] as const) {
    jest.spyOn(console, level).mockImplementation(() => {});
  }
  server = await startDevServer({ port: 0, dataDir: null, seed: 'new' });
  phone = makeClient(server.url);
  jest.mocked(backendClient).mockReturnValue(phone);
  phone.auth.onAuthStateChange((_event, session) => useSessionStore.setState({ session }));
  await phone.auth.signInWithOtp({ email: EMAIL });
  const token = server.control.mails({})[0]?.pin ?? '';
  const { data } = await phone.auth.verifyOtp({ email: EMAIL, token, type: 'email' });
  userId = data.user?.id ?? '';
});
afterEach(async () => {
  jest.restoreAllMocks();
  await server.stop();
});

async function run(account: NewAccount | null = ACCOUNT, isWanted = () => true) {
  const states: Partial<Record<TaskId, TaskState>> = {};
  const schools: string[] = [];
  const problem = await createAccount({
    userId,
    account,
    isWanted,
    mark: (task, state) => {
      states[task] = state;
    },
    onRequested: (name) => schools.push(name),
  });
  return { problem, states, schools };
}

/** What another phone finds after signing in with the new password. */
async function onAnotherPhone() {
  const other = makeClient(server.url);
  const { data, error } = await other.auth.signInWithPassword({
    email: EMAIL,
    password: ACCOUNT.password ?? '',
  });
  if (error) return { error: error.code };
  const profile = await other.from('profiles').select().eq('id', userId).single();
  const school = await other
    .from('schools')
    .select('name')
    .eq('id', profile.data?.personal_school_id)
    .single();
  const requests = await other.from('join_requests').select('status');
  return {
    metadata: data.user.user_metadata,
    name: profile.data?.full_name,
    photo: profile.data?.avatar_url,
    workspace: school.data?.name,
    requests: requests.data?.length,
  };
}

test('sets up all of the account, and again without harm', async () => {
  const first = await run();
  expect(first).toEqual({
    problem: null,
    states: { account: 'done', workspace: 'done', profile: 'done', request: 'done', done: 'done' },
    schools: ['San Roque Integrated High School'],
  });
  expect(await run()).toEqual(first);
  const photo = expect.stringMatching(new RegExp(`^${userId}/[\\w-]+\\.png$`));
  expect(await onAnotherPhone()).toEqual({
    metadata: {
      elom_onboarding_started: true,
      elom_onboarded: true,
      has_password: true,
      full_name: 'Maria Santos',
      first_name: 'Maria',
      last_name: 'Santos',
      nickname: 'Marie',
      honorific: 'Ms.',
      birth_date: '1996-02-29',
      avatar_path: photo,
    },
    name: 'Maria Santos',
    photo,
    workspace: "Maria Santos's Workspace",
    requests: 1,
  });
});

const CALLS = [
  ['PUT /auth/v1/user', 1],
  ['PUT /auth/v1/user', 2],
  ['GET /rest/v1/profiles', 1],
  ['PATCH /rest/v1/schools', 1],
  ['PATCH /rest/v1/profiles', 1],
  ['POST /storage/v1/object/avatars', 1],
  ['PATCH /rest/v1/profiles', 2],
  ['PUT /auth/v1/user', 3],
  ['GET /auth/v1/user', 1],
  ['POST /rest/v1/rpc/find_school_by_join_code', 1],
  ['POST /rest/v1/join_requests', 1],
  ['PUT /auth/v1/user', 4],
] as const;

const FAILURES = {
  'an error': { status: 500 },
  'a cut connection': { drop: true },
  // The server has done it all the same.
  'no answer in time': { delayMs: 500 },
};

describe.each(Object.entries(FAILURES))('%s', (_failure, answer) => {
  const { request } = TIMEOUT;
  beforeEach(() => void Object.assign(TIMEOUT, 'delayMs' in answer && { request: 300 }));
  afterEach(async () => {
    // The late answer still comes; without it the client would ask a server that is gone.
    if ('delayMs' in answer) await new Promise((arrived) => setTimeout(arrived, answer.delayMs));
    Object.assign(TIMEOUT, { request });
  });

  test.each(CALLS)(
    'to %s, the %ith time, leaves an account with name and password',
    async (call, time) => {
      for (let before = 1; before < time; before += 1) server.control.answerNext({ call });
      server.control.answerNext({ call, ...answer });
      // As long as it says what is wrong, the teacher tries again.
      let tries = 1;
      while ((await run()).problem !== null) tries += 1;
      expect(tries).toBeLessThan(6);
      expect(await onAnotherPhone()).toMatchObject({
        metadata: { elom_onboarded: true, first_name: 'Maria', has_password: true },
      });
    },
  );
});

test('a request that waits is told from one for a school that is not there', async () => {
  const call = 'POST /rest/v1/rpc/find_school_by_join_code';
  server.control.answerNext({ call, status: 500 });
  expect(await run()).toMatchObject({ problem: null, states: { request: 'pending' }, schools: [] });
  const unknown = { ...ACCOUNT, joinCode: 'ZZZZ-000000-ZZZZZZ' };
  expect(await run(unknown)).toMatchObject({ problem: null, states: { request: 'failed' } });
});

test('writes nothing once the screen is left, and nothing for another teacher', async () => {
  let asked = 0;
  const left = await run(ACCOUNT, () => {
    asked += 1;
    return asked < 3;
  });
  expect(left.states).toEqual({ account: 'running' });
  await phone.auth.signOut({ scope: 'local' });
  expect((await run()).problem).toBe('You have been signed out. Sign in again to continue.');
  expect(await onAnotherPhone()).toEqual({ error: 'invalid_credentials' });
});

test('a password that was set without an answer holds up no account of Google', async () => {
  const token = server.control.googleToken({ email: 'rowena@example.com', name: 'Rowena Abad' });
  const { data } = await phone.auth.signInWithIdToken({ provider: 'google', token });
  userId = data.user?.id ?? '';
  await phone.auth.updateUser({ password: ACCOUNT.password });
  expect((await run()).problem).toBeNull();
});

test('an interrupted creation is only brought to its end', async () => {
  await phone.auth.updateUser({ data: { first_name: 'Maria' } });
  expect((await run(null)).problem).toBeNull();
  const { data } = await phone.auth.getUser();
  expect(data.user?.user_metadata).toEqual({
    first_name: 'Maria',
    elom_onboarding_started: true,
    elom_onboarded: true,
  });
});
