import type { Page } from '@playwright/test';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import { makeClient, makeTeacherClient } from '@/devserver/testing/testClient';
import { buildSettings } from '@/platform/buildSettings';
import { loginEnded, signInAgain } from './endedLogin';
import { expect, open, test } from './fixtures';
import { roomBelow } from './inSight';
import { button, tap, useKeys } from './pressing';

test.setTimeout(180_000);

const NEW_PASSWORD = 'Maligaya-2027';
const NEW_EMAIL = 'ana.reyes@example.com';
const CODE = 'BLNHS-301942-M4T9WE';
const SCHOOL = 'Bukang Liwayway National High School';

const field = (page: Page, label: string) => page.getByLabel(`${label}, required`, { exact: true });

/** Taps once the page has scrolled to the news that the request was sent. */
async function checkStatus(page: Page) {
  await page.waitForTimeout(1000);
  await button(page, 'Check Request Status').tap();
}

test('a new password signs out the other phone, which keeps its unsent work', async ({
  teacherPage: page,
  otherPhone: other,
}) => {
  await open(other, '/classes');
  await button(other, /Science/)
    .first()
    .tap();
  await other.waitForURL(/\/classes\/[0-9a-f-]{36}$/);
  const address = `${new URL(other.url()).pathname}/edit`;
  await open(other, address);
  const room = other.getByLabel('Room or Location, optional');
  await room.fill('Greenhouse');

  await open(page, '/login-security');
  await button(page, 'Update Password').tap();
  await field(page, 'Current Password').fill('Wrong-1234');
  await field(page, 'New Password').fill(NEW_PASSWORD);
  await field(page, 'Confirm Password').fill(NEW_PASSWORD);
  await button(page, 'Change Password').tap();
  await expect(page.getByText('That is not your current password.')).toBeVisible();
  await field(page, 'Current Password').fill(NEW_PASSWORD);
  await button(page, 'Change Password').tap();
  await expect(page.getByText('Choose a password different from your current one.')).toBeVisible();
  await field(page, 'Current Password').fill(DEMO_ACCOUNT.password);
  await useKeys(button(page, 'Change Password'));
  await expect(page.getByText('Password changed.')).toBeVisible();
  await page.waitForURL('/login-security');

  await button(other, 'Save Changes').tap();
  await expect(button(other, 'Save Changes')).toBeHidden();
  await expect(loginEnded(other)).toBeVisible();
  // On a small phone, too, what is wrong stands above the button.
  await other.setViewportSize({ width: 360, height: 640 });
  for (const [password, problem] of [
    ['', 'Enter your password.'],
    [DEMO_ACCOUNT.password, /^We could not sign you in\./],
  ] as const) {
    await field(other, 'Password').fill(password);
    await button(other, 'Sign In').tap();
    const message = other.getByText(problem);
    await expect.poll(() => roomBelow(message, button(other, 'Sign In'))).toBeGreaterThan(0);
  }
  await signInAgain(other, { password: NEW_PASSWORD });
  await open(other, address);
  await expect(room).toHaveValue('Greenhouse');
});

for (const [way, press] of Object.entries({ touch: tap, keys: useKeys })) {
  test(`other devices are signed out by ${way}, once there is a connection`, async ({
    teacherPage: page,
    backend,
    network,
  }) => {
    const tablet = await makeTeacherClient(backend.url);
    const laptop = await makeTeacherClient(backend.url);
    const isSignedIn = async (client: typeof tablet) => !(await client.auth.getUser()).error;
    await open(page, '/login-security');
    await press(button(page, /^Logged In Devices/));
    await expect(page.getByRole('heading', { name: 'Other devices · 4' })).toBeVisible();
    const device = button(page, /Sign out this device\.$/).first();
    const others = button(page, 'Sign Out of Other Devices');
    const confirm = page.getByRole('dialog').getByRole('button', { name: 'Sign Out', exact: true });

    await network.cut();
    await expect(others).toBeDisabled();
    await press(device);
    await press(confirm);
    await expect(page.getByText(/^That device could not be signed out\./)).toBeVisible();
    await network.restore();

    await press(device);
    await press(confirm);
    await expect(page.getByText('Device signed out.')).toBeVisible();
    await expect(page.getByRole('heading', { name: 'Other devices · 3' })).toBeVisible();
    await press(others);
    await press(confirm);
    await expect(page.getByText('No other devices are signed in to your account.')).toBeVisible();
    await expect(others).toBeHidden();
    expect([await isSignedIn(tablet), await isSignedIn(laptop)]).toEqual([false, false]);
  });
}

test('an account moves to a new address once both links have been opened, on any of its phones', async ({
  teacherPage: page,
  otherPhone: other,
  backend,
  network,
}) => {
  await open(page, '/email-address');
  await field(page, 'New email address').fill(NEW_EMAIL);
  await useKeys(button(page, 'Send confirmation'));
  await expect(page.getByText(`A change to ${NEW_EMAIL} is awaiting`)).toBeVisible();
  const app = encodeURIComponent(new URL(page.url()).origin);
  const linkTo = (address: string) =>
    `${backend.control.mails({}).find(({ to, link }) => link && to === address)?.link}&app=${app}`;

  await page.goto(linkTo(DEMO_ACCOUNT.email));
  await page.waitForURL('/email-address');
  await network.cut();
  await button(page, 'Check confirmation').tap();
  await expect(page.getByText(/^No connection\./)).toBeVisible();
  await network.restore();
  await useKeys(button(page, 'Check confirmation'));
  await expect(page.getByText(/^Confirmation is still pending\./)).toBeVisible();
  await other.route('**/rest/v1/profiles*', (route) => route.abort());
  await other.goto(linkTo(NEW_EMAIL));
  await expect(other.getByText(/^No connection\./)).toBeVisible();
  await other.unroute('**/rest/v1/profiles*');
  await button(other, 'Try Again').tap();
  await other.waitForURL('/email-address');
  await expect(other.getByText(NEW_EMAIL, { exact: true })).toBeVisible();
  await expect(other.getByText('Email address updated.')).toBeVisible();
  await useKeys(button(page, 'Check confirmation'));
  await expect(page.getByText('Email address updated.')).toBeVisible();
  await expect(page.getByText('Check your email')).toBeHidden();
  await page.goto(linkTo(NEW_EMAIL));
  await button(page, 'Back To Home').tap();
  await page.waitForURL('/');
  const moved = { email: NEW_EMAIL, password: DEMO_ACCOUNT.password };
  expect((await makeClient(backend.url).auth.signInWithPassword(moved)).error).toBeNull();
});

test('a school refuses a request, approves the next one, and its workspace opens', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const { email } = DEMO_ACCOUNT;
  await open(page, '/join-school');
  await button(page, 'Check School Code').tap();
  await expect(page.getByText(/^Enter the complete code/)).toBeInViewport();
  await field(page, 'School Code').fill('BLNHS-301942-M4T9WX');
  await button(page, 'Check School Code').tap();
  await expect(page.getByText(/^No school matches that code\./)).toBeVisible();
  await field(page, 'School Code').fill(CODE.toLowerCase());
  await button(page, 'Check School Code').tap();
  await page.getByLabel('Message to Administrator, optional').fill('Ms. Cruz invited me');
  await button(page, 'Send Join Request').tap();
  await expect(page.getByText(`Request sent to ${SCHOOL}`)).toBeInViewport();

  backend.control.resolveJoinRequest({ email, approve: false });
  await checkStatus(page);
  await expect(page.getByText('Request not approved')).toBeVisible();

  await field(page, 'School Code').fill(CODE);
  await useKeys(button(page, 'Check School Code'));
  await useKeys(button(page, 'Send Join Request'));
  await expect(page.getByText('Waiting for approval')).toBeVisible();
  // A sync is under way, with the server's answer from before the school agreed.
  await page.route(
    '**/functions/v1/sync-pull',
    async (route) => {
      const response = await route.fetch();
      backend.control.resolveJoinRequest({ email, approve: true });
      await button(page, 'Check Request Status').tap();
      await route.fulfill({ response });
    },
    { times: 1 },
  );
  await network.cut();
  await network.restore();
  await expect(page.getByText('School workspace ready')).toHaveCount(2);
  await expect(page.getByText(`Request sent to ${SCHOOL}`)).toBeHidden();
  await button(page, 'Open School Workspace').first().tap();
  await page.waitForURL('/classes');
  // The school has what its new teacher needs for a class.
  await button(page, 'Add Class').first().tap();
  await page.getByRole('radio', { name: /^Science/ }).tap();
  await button(page, 'Continue').tap();
  await page.getByRole('radio', { name: 'Grade 8' }).tap();
  await expect(page.getByRole('radio', { name: 'Sampaguita' })).toBeVisible();
});

test('a school that was joined from the choice of a workspace opens at once', async ({
  page,
  backend,
}) => {
  await page.goto('/sign-in');
  await field(page, 'Email Address').fill(DEMO_ACCOUNT.email);
  await field(page, 'Password').fill(DEMO_ACCOUNT.password);
  await button(page, 'Sign In').tap();
  await button(page, 'Join a School').tap({ timeout: 60_000 });
  await field(page, 'School Code').fill(CODE);
  await button(page, 'Check School Code').tap();
  await button(page, 'Send Join Request').tap();
  await expect(page.getByText('Waiting for approval')).toBeVisible();
  backend.control.resolveJoinRequest({ email: DEMO_ACCOUNT.email, approve: true });
  await checkStatus(page);
  await expect(page.getByText('School workspace ready')).toHaveCount(2);
  await button(page, 'Open School Workspace').first().tap();
  await page.waitForURL('/classes');
  await expect(page.getByRole('heading', { name: /^Choose a/ })).toBeHidden();
  await expect(page.getByRole('tab', { name: 'Classes', exact: true })).toBeVisible();
});

test('feedback goes to the mail app with every character', async ({ teacherPage: page }) => {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Page.enable');
  const mail = new Promise<string>((resolve) => {
    devTools.on('Page.frameRequestedNavigation', ({ url }) => resolve(url));
  });
  await open(page, '/feedback');
  await page.getByRole('checkbox', { name: 'Sync problems' }).tap();
  await useKeys(page.getByRole('checkbox', { name: 'Poor experience' }));
  await field(page, 'What Happened').fill('Marks & scores – gone.\nTwice!');
  await button(page, /^Where it happened/).tap();
  await page.getByRole('radio', { name: 'My Classes' }).tap();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, 'Open Mail App').tap();
  expect(await mail).toBe(
    `mailto:${buildSettings.supportEmail}?subject=ELOM%20feedback%20(1.0.0)` +
      '&body=Problem%3A%20Poor%20experience%2C%20Sync%20problems%0AWhere%3A%20My%20Classes%0A%0A' +
      'Marks%20%26%20scores%20%E2%80%93%20gone.%0ATwice!%0A%0A%E2%80%94%0AELOM%201.0.0%20%C2%B7%20android',
  );
});
