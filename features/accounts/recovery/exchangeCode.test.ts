import { backendClient } from '@/backend/client';
import { makeRecoveryClient } from '@/backend/session/recoveryClient';
import { PUBLISHABLE_KEY } from '@/devserver/auth/caller';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import { startDevServer } from '@/devserver/startDevServer';
import { buildSettings } from '@/platform/buildSettings';
import { exchangeCode } from './exchangeCode';

const mockStored = new Map<string, string>();
jest.mock('@/platform/secureStore', () => ({
  secureStore: {
    get: async (key: string) => mockStored.get(key) ?? null,
    set: async (key: string, value: string) => void mockStored.set(key, value),
    delete: async (key: string) => void mockStored.delete(key),
  },
}));
jest.mock('@/platform/signInCrypto', () => ({ installSignInCrypto: () => {} }));
jest.mock('@/platform/buildSettings', () => ({ buildSettings: {} }));

let server: Awaited<ReturnType<typeof startDevServer>>;
beforeAll(async () => {
  server = await startDevServer({ port: 0, dataDir: null, seed: 'new' });
  Object.assign(buildSettings, { backendUrl: server.url, backendKey: PUBLISHABLE_KEY });
});
afterAll(async () => {
  await backendClient().auth.stopAutoRefresh();
  await server.stop();
});

test('the link to a new address leaves the login of another teacher alone', async () => {
  server.control.addAccount({ email: 'ben@example.com', password: DEMO_ACCOUNT.password });
  const client = backendClient();
  await client.auth.signInWithPassword(DEMO_ACCOUNT);
  await client.auth.updateUser({ email: 'ana@example.com' });
  await client.auth.signOut();
  await client.auth.signInWithPassword({ ...DEMO_ACCOUNT, email: 'ben@example.com' });
  let code = '';
  for (const { link } of server.control.mails({})) {
    const { headers } = await fetch(link ?? '', { redirect: 'manual' });
    code = new URL(headers.get('location') ?? '').searchParams.get('code') ?? '';
  }
  expect(code).not.toBe('');
  expect((await exchangeCode(client, code)).status).toBe('refused');
  expect((await client.auth.getUser()).data.user?.email).toBe('ben@example.com');
});

test('a reset link is good until somebody signs in on the phone', async () => {
  server.control.reset({ seed: 'new' });
  server.control.switch({ mailPause: false });
  server.control.addAccount({ email: 'carla@example.com', password: DEMO_ACCOUNT.password });
  const client = backendClient();
  const openResetLink = async (signIn: () => Promise<unknown>) => {
    await client.auth.signOut();
    await client.auth.resetPasswordForEmail('carla@example.com');
    await signIn();
    const { headers } = await fetch(server.control.mails({})[0]?.link ?? '', {
      redirect: 'manual',
    });
    const code = new URL(headers.get('location') ?? '').searchParams.get('code') ?? '';
    return (await exchangeCode(makeRecoveryClient(), code)).status;
  };
  expect(await openResetLink(async () => undefined)).toBe('exchanged');
  expect(await openResetLink(() => client.auth.signInWithPassword(DEMO_ACCOUNT))).toBe('refused');
});
