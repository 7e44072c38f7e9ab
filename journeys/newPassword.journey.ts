import type { Page } from '@playwright/test';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import type { startDevServer } from '@/devserver/startDevServer';
import { makeClient, makeTeacherClient } from '@/devserver/testing/testClient';
import { changeRoom, room } from './changeRoom';
import { loginEnded } from './endedLogin';
import { expect, open, test } from './fixtures';
import { button, tap, useKeys } from './pressing';
import { leaveApp, returnAfter } from './returnAfter';

test.setTimeout(180_000);
test.use({ actionTimeout: 60_000 });

/** How long the first download of the demo teacher's records may take. */
const DOWNLOAD = { timeout: 90_000 };

const NEW_PASSWORD = 'Maligaya-2027';
const BEN = { email: 'ben.cruz@example.com', password: 'Bagong-Guro-7' };

const email = (page: Page) => page.getByLabel('Email Address, required');
const newPassword = (page: Page) => page.getByLabel('New Password, required');
const linkTo = (backend: Awaited<ReturnType<typeof startDevServer>>, address: string) =>
  backend.control.mails({}).find(({ to, link }) => link && to === address)?.browser_link ?? '';

for (const [way, press] of Object.entries({ touch: tap, keys: useKeys })) {
  test(`a forgotten password is replaced by ${way}, through a link that works once`, async ({
    page,
    backend,
  }) => {
    await page.goto('/sign-in');
    await email(page).fill(DEMO_ACCOUNT.email);
    await press(page.getByRole('link', { name: 'Forgot password?' }));
    await expect(page.getByRole('heading', { name: 'Reset Your Password' })).toBeVisible();
    await expect(email(page).last()).toHaveValue(DEMO_ACCOUNT.email);
    await press(button(page, 'Send Reset Link'));
    await expect(page.getByText(/a link to set a new password is on its way/)).toBeVisible();
    // The mail takes its time. What is refused then leaves the link good.
    await page.goBack();
    await press(button(page, 'Send Reset Link'));
    await expect(page.getByText(/^Too many reset requests/)).toBeVisible();

    const link = linkTo(backend, DEMO_ACCOUNT.email);
    await page.goto(link);
    await press(button(page, 'Update Password'));
    await expect(page.getByText('Use at least 8 characters.')).toBeVisible();
    await newPassword(page).fill(DEMO_ACCOUNT.password);
    await press(button(page, 'Update Password'));
    await expect(
      page.getByText('Choose a password you have not used on ELOM before.'),
    ).toBeVisible();
    await press(button(page, 'Try Again'));
    await newPassword(page).fill(NEW_PASSWORD);
    await press(button(page, 'Update Password'));
    await expect(page.getByRole('heading', { name: 'Password updated' })).toBeVisible();
    const stored = await page.evaluate(() => JSON.stringify([localStorage, history.state]));
    expect(stored).not.toContain(NEW_PASSWORD);
    expect(stored).not.toContain('access_token');

    await press(button(page, 'Sign In'));
    await email(page).fill(DEMO_ACCOUNT.email);
    await page.getByLabel('Password, required').fill(NEW_PASSWORD);
    await press(button(page, 'Sign In'));
    await press(page.getByRole('radio', { name: /Personal Workspace/ }));
    await expect(page.getByRole('heading', { name: 'Class Performance' })).toBeVisible(DOWNLOAD);

    await page.goto(link);
    await expect(page.getByRole('heading', { name: 'Link not accepted' })).toBeVisible();
    await press(button(page, 'Request A New Link'));
    await expect(page.getByRole('heading', { name: 'Class Performance' })).toBeVisible(DOWNLOAD);
  });
}

test('a reset link outlasts a broken connection and a look at another app, but no longer absence', async ({
  page,
  backend,
}) => {
  const openLink = async () => {
    await page.goto('/forgot-password');
    await email(page).fill(DEMO_ACCOUNT.email);
    await button(page, 'Send Reset Link').tap();
    await expect(page.getByText(/a link to set a new password is on its way/)).toBeVisible();
    await page.goto(linkTo(backend, DEMO_ACCOUNT.email));
  };
  const seconds = (count: number) => count / 3600;
  backend.control.switch({ mailPause: false });

  await page.route('**/auth/v1/token?grant_type=pkce', (route) => route.abort(), { times: 1 });
  await openLink();
  await expect(page.getByText('No connection. Check your signal and try again.')).toBeVisible();
  await leaveApp(page);
  await returnAfter(page, seconds(90));
  await button(page, 'Try Again').tap();
  await newPassword(page).fill(NEW_PASSWORD);
  await leaveApp(page);
  await returnAfter(page, seconds(25));
  await expect(newPassword(page)).toHaveValue(NEW_PASSWORD);
  await leaveApp(page);
  await returnAfter(page, seconds(35));
  await expect(page.getByText(/^That link is no longer valid\./)).toBeVisible();
  await button(page, 'Request A New Link').tap();
  await expect(page.getByRole('heading', { name: 'Reset Your Password' })).toBeVisible();

  // An app that is ended meanwhile never opens the account.
  await openLink();
  await expect(newPassword(page)).toBeVisible();
  await page.goto('/');
  await expect(button(page, 'Create Account')).toBeVisible();

  await openLink();
  await newPassword(page).fill(NEW_PASSWORD);
  await leaveApp(page);
  await returnAfter(page, seconds(25));
  await button(page, 'Update Password').tap();
  await expect(page.getByRole('heading', { name: 'Password updated' })).toBeVisible();
});

test('a colleague’s reset link leaves the unsent work of another teacher on the phone', async ({
  newPhonePage: page,
  backend,
}) => {
  backend.control.addAccount({ ...BEN, metadata: { full_name: 'Ben Cruz', first_name: 'Ben' } });
  await expect(page.getByRole('heading', { name: 'Class Performance' })).toBeVisible(DOWNLOAD);
  backend.control.endSessions({ email: DEMO_ACCOUNT.email });
  const address = await changeRoom(page);

  await expect(loginEnded(page)).toBeVisible();
  await button(page, 'Use a Different Account').tap();
  await button(page, 'Sign In With Another Account').tap();
  await email(page).fill(BEN.email);
  await page.getByRole('link', { name: 'Forgot password?' }).tap();
  await button(page, 'Send Reset Link').tap();
  await expect(page.getByText(/a link to set a new password is on its way/)).toBeVisible();
  await page.goto(linkTo(backend, BEN.email));
  await newPassword(page).fill(NEW_PASSWORD);
  await button(page, 'Update Password').tap();
  await button(page, 'Sign In').tap();
  // Whoever had none before can change it from now on.
  const ben = { email: BEN.email, password: NEW_PASSWORD };
  const { data } = await makeClient(backend.url).auth.signInWithPassword(ben);
  expect(data.user?.user_metadata).toMatchObject({ has_password: true });

  await expect(page.getByLabel(/^Signing in as Andrea Villanueva/)).toBeVisible();
  await page.getByLabel('Password, required').fill(DEMO_ACCOUNT.password);
  await button(page, 'Continue').tap();
  await page.getByRole('radio', { name: /Personal Workspace/ }).tap();
  await expect(page.getByRole('heading', { name: 'Class Performance' })).toBeVisible(DOWNLOAD);
  await open(page, address);
  await expect(room(page)).toHaveValue('Greenhouse');
});

test('a new address is confirmed by both links, whichever is opened first', async ({
  newPhonePage: page,
  backend,
}) => {
  await expect(page.getByRole('heading', { name: 'Class Performance' })).toBeVisible(DOWNLOAD);
  const phone = await makeTeacherClient(backend.url);
  await phone.auth.updateUser({ email: BEN.email }, { emailRedirectTo: 'elom://auth-callback' });
  // As the phone that asked for the change: it awaits the address, and has forgotten the verifier.
  await page.evaluate((address) => {
    const key = 'sb-127-auth-token';
    const session = JSON.parse(localStorage.getItem(key) ?? '{}');
    session.user.new_email = address;
    localStorage.setItem(key, JSON.stringify(session));
  }, BEN.email);
  const [toNew, toOld] = backend.control.mails({}).map(({ link }) => link ?? '');
  const app = encodeURIComponent(new URL(page.url()).origin);
  await page.goto(`${toOld}&app=${app}`);
  await page.waitForURL('/email-address');
  await page.goto(`${toNew}&app=${app}`);
  await page.waitForURL('/email-address');
  const moved = { email: BEN.email, password: DEMO_ACCOUNT.password };
  expect((await makeClient(backend.url).auth.signInWithPassword(moved)).error).toBeNull();
});
