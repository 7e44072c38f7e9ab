import DEMO_ACCOUNT from '../demoAccount.json';
import { type DevServer, startDevServer } from '../startDevServer';
import { makeClient, makeTeacherClient } from '../testing/testClient';

let server: DevServer;
beforeAll(async () => {
  server = await startDevServer({ port: 0, dataDir: null, seed: 'new' });
});
beforeEach(() => server.control.reset({ seed: 'new' }));
afterAll(() => server.stop());

const NEW_EMAIL = 'new.teacher@example.com';
const userIdOf = async (client: ReturnType<typeof makeClient>) =>
  (await client.auth.getUser()).data.user?.id;

async function signInWithPin(email = NEW_EMAIL) {
  const client = makeClient(server.url);
  expect((await client.auth.signInWithOtp({ email })).error).toBeNull();
  const token = server.control.mails({})[0]?.pin ?? '';
  const answer = await client.auth.verifyOtp({ email, token, type: 'email' });
  return { client, token, ...answer };
}

/** What the browser does with a mailed link: it is sent on to an address of the app. */
/** Opens the link in one of the last mails: in the newest, unless told otherwise. */
async function openMailedLink(place = 0): Promise<URL> {
  const link = server.control.mails({})[place]?.link ?? '';
  const answer = await fetch(link, { redirect: 'manual' });
  return new URL(answer.headers.get('location') ?? '');
}

test('signs in with a password, and tells a wrong one', async () => {
  const client = makeClient(server.url);
  const wrong = await client.auth.signInWithPassword({ ...DEMO_ACCOUNT, password: 'Wrong-1234' });
  expect(wrong.error).toMatchObject({ status: 400, code: 'invalid_credentials' });
  const { data } = await client.auth.signInWithPassword(DEMO_ACCOUNT);
  expect(data.user?.email).toBe(DEMO_ACCOUNT.email);
  expect(data.session?.expires_in).toBe(3600);
});

test('refreshes a session, again for a phone that missed the answer, and never for an ended one', async () => {
  const client = await makeTeacherClient(server.url);
  const before = (await client.auth.getSession()).data.session;
  const refresh_token = before?.refresh_token ?? '';
  const first = await client.auth.refreshSession();
  expect(first.data.session?.refresh_token).not.toBe(refresh_token);

  const again = await makeClient(server.url).auth.refreshSession({ refresh_token });
  expect(again.data.session?.refresh_token).toBe(first.data.session?.refresh_token);

  server.control.endSessions({ email: DEMO_ACCOUNT.email });
  const ended = await makeClient(server.url).auth.refreshSession({ refresh_token });
  expect(ended.error).toMatchObject({ status: 400, code: 'refresh_token_not_found' });
});

test.each([
  ['local', [false, true, true]],
  ['others', [true, false, false]],
  ['global', [false, false, false]],
] as const)('signs out with the scope %s', async (scope, expected) => {
  const clients = await Promise.all([1, 2, 3].map(() => makeTeacherClient(server.url)));
  const tokens = await Promise.all(
    clients.map(async (client) => (await client.auth.getSession()).data.session?.access_token),
  );
  expect((await clients[0]?.auth.signOut({ scope }))?.error).toBeNull();
  const works = tokens.map(async (token) => {
    const { error } = await makeClient(server.url).auth.getUser(token);
    return error === null;
  });
  expect(await Promise.all(works)).toEqual(expected);
});

test('a mailed PIN makes an account in which classes can be made, and works once', async () => {
  const { client, token, data } = await signInWithPin();
  expect(data.user?.email).toBe(NEW_EMAIL);
  const profile = await client.from('profiles').select('personal_school_id').single();
  const { data: pulled } = await client.functions.invoke('sync-pull', {
    body: { lastPulledAt: null, schemaVersion: 14, migration: null, protocolVersion: 2 },
  });
  const school_id = profile.data?.personal_school_id;
  expect(pulled.changes.schools.created).toMatchObject([{ id: school_id, is_personal: true }]);
  expect(pulled.changes.school_memberships.created).toMatchObject([
    { school_id, status: 'active' },
  ]);
  expect(pulled.changes.school_years.created).toMatchObject([{ school_id, is_active: true }]);

  const reused = await makeClient(server.url).auth.verifyOtp({
    email: NEW_EMAIL,
    token,
    type: 'email',
  });
  expect(reused.error).toMatchObject({ status: 403, code: 'otp_expired' });
});

test('a second PIN has to wait, unless a test switches that off', async () => {
  const { client } = await signInWithPin();
  const soon = await client.auth.signInWithOtp({ email: NEW_EMAIL });
  expect(soon.error).toMatchObject({ status: 429, code: 'over_email_send_rate_limit' });
  expect(soon.error?.message).toMatch(/after \d+ seconds/);
  server.control.switch({ mailPause: false });
  expect((await client.auth.signInWithOtp({ email: NEW_EMAIL })).error).toBeNull();
});

test('a reset link gives a code that works once, and a new password ends other sessions', async () => {
  const other = await makeTeacherClient(server.url);
  const client = makeClient(server.url);
  const redirectTo = 'elom://reset-password';
  await client.auth.resetPasswordForEmail(DEMO_ACCOUNT.email, { redirectTo });

  const address = await openMailedLink();
  expect(address.href).toMatch(/^elom:\/\/reset-password\?code=/);
  const code = address.searchParams.get('code') ?? '';
  expect((await client.auth.exchangeCodeForSession(code)).error).toBeNull();
  expect((await client.auth.exchangeCodeForSession(code)).error).not.toBeNull();
  expect((await openMailedLink()).searchParams.get('error_code')).toBe('otp_expired');

  const same = await client.auth.updateUser({ password: DEMO_ACCOUNT.password });
  expect(same.error).toMatchObject({ status: 422, code: 'same_password' });
  expect((await client.auth.updateUser({ password: 'short' })).error?.code).toBe('weak_password');
  expect((await client.auth.updateUser({ password: 'Maligaya-2027' })).error).toBeNull();
  expect(await userIdOf(client)).toBeDefined();
  expect(await userIdOf(other)).toBeUndefined();
});

test("a reset link's code is good for five minutes from the request on", async () => {
  const client = makeClient(server.url);
  await client.auth.resetPasswordForEmail(DEMO_ACCOUNT.email);
  server.control.setClock({ now: Date.now() + 6 * 60_000 });
  const code = (await openMailedLink()).searchParams.get('code') ?? '';
  const { error } = await client.auth.exchangeCodeForSession(code);
  server.control.setClock({ now: null });
  expect(error).toMatchObject({ status: 422, code: 'flow_state_expired' });
});

test('the reset mail tells nobody who has an account', async () => {
  const { error } = await makeClient(server.url).auth.resetPasswordForEmail('nobody@example.com');
  expect(error).toBeNull();
  expect(server.control.mails({})).toEqual([]);
});

test('a change of password needs the current one', async () => {
  const client = await makeTeacherClient(server.url);
  const change = (current_password?: string) =>
    client.auth.updateUser({ password: 'Maligaya-2027', current_password });
  expect((await change()).error?.code).toBe('current_password_required');
  expect((await change('Wrong-1234')).error?.code).toBe('current_password_invalid');
  expect((await change(DEMO_ACCOUNT.password)).error).toBeNull();
});

test('a new address waits for the links to both addresses; metadata is merged', async () => {
  const client = await makeTeacherClient(server.url);
  const emailRedirectTo = 'elom://auth-callback';
  await client.auth.updateUser({ data: { nickname: 'Andi' } });
  const asked = await client.auth.updateUser({ email: NEW_EMAIL }, { emailRedirectTo });
  expect(asked.data.user).toMatchObject({ email: DEMO_ACCOUNT.email, new_email: NEW_EMAIL });

  expect(server.control.mails({}).map(({ to }) => to)).toEqual([NEW_EMAIL, DEMO_ACCOUNT.email]);
  expect((await openMailedLink(1)).href).toMatch(
    /^elom:\/\/auth-callback\?message=Confirmation\+link\+accepted\.[^#]+#message=.+&sb=$/,
  );
  expect((await client.auth.getUser()).data.user?.new_email).toBe(NEW_EMAIL);
  expect((await openMailedLink()).href).toMatch(/^elom:\/\/auth-callback\?code=/);
  const { data } = await client.auth.refreshSession();
  expect(data.user).toMatchObject({
    email: NEW_EMAIL,
    user_metadata: { nickname: 'Andi', first_name: 'Andrea' },
  });
  expect(data.user?.new_email).toBeUndefined();
});

test('a new address is confirmed by its own link, not by one that was sent to another', async () => {
  const client = await makeTeacherClient(server.url);
  await client.auth.updateUser({ email: 'mistyped@example.com' });
  const earlier = server.control.mails({})[0]?.link ?? '';
  const change = () => client.auth.updateUser({ email: NEW_EMAIL });
  expect((await change()).error?.message).toMatch(/after \d+ seconds/);
  server.control.setClock({ now: Date.now() + 60_000 });
  expect((await change()).error).toBeNull();
  const answer = await fetch(earlier, { redirect: 'manual' });
  expect(answer.headers.get('location')).toContain('error_code=otp_expired');
  expect((await client.auth.getUser()).data.user?.email).toBe(DEMO_ACCOUNT.email);
  await openMailedLink();
  await openMailedLink(1);
  expect((await client.auth.getUser()).data.user?.email).toBe(NEW_EMAIL);
});

test('an address that got an account of its own meanwhile is not given to a second one', async () => {
  const client = await makeTeacherClient(server.url);
  await client.auth.updateUser({ email: NEW_EMAIL });
  const link = server.control.mails({})[0]?.link ?? '';
  server.control.switch({ mailPause: false });
  await signInWithPin();
  const answer = await fetch(link, { redirect: 'manual' });
  expect(answer.headers.get('location')).toContain('error_code=otp_expired');
  expect((await client.auth.getUser()).data.user?.email).toBe(DEMO_ACCOUNT.email);
});

test('Google makes an account, and is linked to one account alone', async () => {
  const google = { email: 'rowena@example.com', name: 'Rowena Abad' };
  const token = server.control.googleToken(google);
  const { data } = await makeClient(server.url).auth.signInWithIdToken({
    provider: 'google',
    token,
  });
  expect(data.user).toMatchObject({
    email: google.email,
    user_metadata: { full_name: google.name },
  });

  const teacher = await makeTeacherClient(server.url);
  const taken = await teacher.auth.linkIdentity({ provider: 'google', token });
  expect(taken.error).toMatchObject({ status: 422, code: 'identity_already_exists' });
  const own = server.control.googleToken({ ...google, email: 'andrea@example.com' });
  const linked = await teacher.auth.linkIdentity({ provider: 'google', token: own });
  expect(linked.error).toBeNull();
  const user = (await teacher.auth.getUser()).data.user;
  expect(user?.identities?.map(({ provider }) => provider)).toEqual(['email', 'google']);
  expect((await teacher.auth.signInWithOtp({ email: 'andrea@example.com' })).error).toBeNull();
  expect(server.control.mails({})).toEqual([]);
});

test('refuses a token that was changed or is expired', async () => {
  const client = await makeTeacherClient(server.url);
  const token = (await client.auth.getSession()).data.session?.access_token ?? '';
  const [header, payload, signature] = token.split('.');
  const claims = JSON.parse(Buffer.from(payload ?? '', 'base64url').toString());
  const forged = Buffer.from(JSON.stringify({ ...claims, sub: 'somebody' })).toString('base64url');
  const answerTo = (jwt: string) => client.auth.getUser(jwt).then(({ error }) => error?.status);
  expect(await answerTo(`${header}.${forged}.${signature}`)).toBe(403);
  expect(await answerTo(token)).toBeUndefined();
  server.control.setClock({ now: Date.now() + 2 * 60 * 60 * 1000 });
  expect(await answerTo(token)).toBe(403);
  server.control.setClock({ now: null });
});
