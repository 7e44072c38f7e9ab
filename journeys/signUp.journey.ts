import type { Page } from '@playwright/test';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import type { startDevServer } from '@/devserver/startDevServer';
import { makeClient, makeTeacherClient } from '@/devserver/testing/testClient';
import { expect, open, test } from './fixtures';
import { isInSight, roomBelow } from './inSight';
import { button, type Press, tap, useKeys } from './pressing';

// Each waits for a code, and some for the server's pause before it.
test.setTimeout(180_000);
test.use({ actionTimeout: 60_000 });

/** How long the first download of the demo teacher's records may take. */
const DOWNLOAD = { timeout: 90_000 };

const MARIA = { email: 'maria.santos@example.com', password: 'Bagong-Guro-7' };
const SCHOOL_CODE = 'SRIHS-305118-7KQ2XD';

const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });
const field = (page: Page, label: string) => page.getByLabel(`${label}, required`, { exact: true });
const pin = (page: Page) => page.getByLabel('6-digit verification code');

type Backend = Awaited<ReturnType<typeof startDevServer>>;

/** The newest code that was mailed to an address. */
const mailedPin = (backend: Backend, email: string) =>
  backend.control.mails({}).find(({ to }) => to === email)?.pin ?? '';

/** What the page has written anywhere in the browser, and every address it has had. */
async function watchForSecrets(page: Page) {
  const seen: string[] = [];
  page.on('framenavigated', (frame) => seen.push(frame.url()));
  page.on('console', (message) => seen.push(message.text()));
  page.on('request', (request) => seen.push(request.url()));
  return async () => {
    const state = await page.evaluate(() => JSON.stringify(history.state));
    // The running app still writes to its files.
    await page.goto('/metadata.json');
    const stored = await page.evaluate(async () => {
      const texts = [JSON.stringify(localStorage), JSON.stringify(sessionStorage)];
      async function read(folder: FileSystemDirectoryHandle) {
        for await (const entry of (
          folder as unknown as { values(): AsyncIterable<unknown> }
        ).values()) {
          const handle = entry as FileSystemDirectoryHandle | FileSystemFileHandle;
          if (handle.kind === 'directory') await read(handle);
          else texts.push(await (await handle.getFile()).text());
        }
      }
      await read(await navigator.storage.getDirectory());
      return texts;
    });
    return [...seen, state, ...stored].join('\n');
  };
}

async function proveEmail(page: Page, backend: Backend, email: string) {
  await page.goto('/sign-up');
  await field(page, 'Email Address').fill(email);
  await button(page, 'Continue').tap();
  await expect(pin(page)).toBeFocused();
  await pin(page).fill(mailedPin(backend, email));
  await expect(heading(page, 'Create Your Password')).toBeVisible();
}

async function choosePassword(page: Page, press: Press = tap) {
  await field(page, 'Password').fill(MARIA.password);
  await field(page, 'Confirm Password').fill(MARIA.password);
  await press(button(page, 'Confirm Password'));
}

async function tellNames(page: Page, press: Press = tap) {
  await field(page, 'First Name').fill('Maria');
  await field(page, 'Last Name').fill('Santos');
  await press(button(page, /^Title, /));
  await press(page.getByRole('radio', { name: 'Ms.' }));
  await expect(button(page, /^Title, /)).toContainText('Ms.');
  await press(button(page, 'Save Profile'));
}

async function giveSchoolCode(page: Page) {
  await page.getByLabel('Join Code, required').fill(SCHOOL_CODE);
  await expect(page.getByText('San Roque Integrated High School')).toBeVisible();
  await button(page, 'Join School').tap();
}

/** Goes on from the password until the account is there. */
async function finish(page: Page) {
  await choosePassword(page);
  await tellNames(page);
  await page.getByRole('radio', { name: /^Just me/ }).tap();
  await button(page, 'Agree & Continue').tap();
}

async function openApp(page: Page, press: Press = tap) {
  await press(button(page, 'Continue'));
  await press(page.getByRole('link', { name: 'Skip' }));
  await expect(heading(page, 'Class Performance')).toBeVisible(DOWNLOAD);
}

async function onAnotherPhone(backendUrl: string) {
  const client = makeClient(backendUrl);
  const { data, error } = await client.auth.signInWithPassword(MARIA);
  if (error) throw error;
  const profile = await client.from('profiles').select().eq('id', data.user.id).single();
  const schoolId = profile.data?.personal_school_id;
  const school = await client.from('schools').select('name').eq('id', schoolId).single();
  const requests = await client.from('join_requests').select('status');
  return {
    metadata: data.user.user_metadata,
    photo: profile.data?.avatar_url,
    workspace: school.data?.name,
    requests: requests.data,
  };
}

for (const [way, press] of Object.entries({ touch: tap, keys: useKeys })) {
  test(`a new teacher creates an account by ${way}, with a photo and a school’s code`, async ({
    page,
    backend,
  }) => {
    const secrets = await watchForSecrets(page);
    await page.goto('/');
    await press(button(page, 'Create Account'));

    await press(button(page, 'Continue'));
    await expect(page.getByText('Enter your email address.')).toBeVisible();
    await field(page, 'Email Address').fill(` ${MARIA.email} `);
    await press(button(page, 'Continue'));
    await expect(page.getByText('Resend in 01:00')).toBeVisible();
    const first = mailedPin(backend, MARIA.email);
    const wrong = first === '111111' ? '222222' : '111111';
    for (const digit of wrong) {
      if (press === tap) await button(page, digit).tap();
      else await page.keyboard.press(digit);
    }
    await expect(page.getByText('That code is not right. Check it and try again.')).toBeVisible();

    // Back to the address and on to the same code, until the server sends another.
    await press(button(page, /^Change the email address/));
    backend.control.setClock({ now: Date.parse('2026-09-15T06:45:00+08:00') + 56_000 });
    await press(button(page, 'Continue'));
    await expect(page.getByText(/^Resend in 00:/)).toBeVisible();
    await expect(pin(page)).toHaveValue('');
    expect(mailedPin(backend, MARIA.email)).toBe(first);
    const resend = page.getByRole('link', { name: 'Resend code' });
    await resend.waitFor({ timeout: 70_000 });
    await press(resend);
    await expect(page.getByText('Resend in 01:00')).toBeVisible();
    await pin(page).fill(mailedPin(backend, MARIA.email));

    await press(button(page, 'Confirm Password'));
    await expect(page.getByText('Choose a password.')).toBeVisible();
    await field(page, 'Password').fill(MARIA.password);
    await press(button(page, 'Confirm Password'));
    await expect(page.getByText('The two passwords do not match.')).toBeVisible();
    await choosePassword(page, press);

    await press(button(page, 'Save Profile'));
    await expect(page.getByText('Enter your first name.')).toBeVisible();
    await expect(page.getByText('Choose how you are addressed.')).toBeVisible();
    const chooser = page.waitForEvent('filechooser');
    await press(button(page, 'Add A Profile Photo'));
    await (await chooser).setFiles('assets/mascots/motion/greeting-still.webp');
    await expect(button(page, 'Change Your Profile Photo')).toBeVisible();
    await page.getByLabel('Nickname, optional').fill('Marie');
    await tellNames(page, press);

    await press(page.getByRole('radio', { name: /^Join my school/ }));
    await page.getByLabel('Join Code, required').fill('AAAA-111111-AAAAAA');
    await expect(page.getByText(/^No school matches that code/)).toBeVisible();
    await page.getByLabel('Join Code, required').fill(SCHOOL_CODE.replace('-7K', '- 7k'));
    await expect(page.getByText('San Roque Integrated High School')).toBeVisible();
    await press(button(page, 'Join School'));
    await press(button(page, 'Agree & Continue'));

    await expect(heading(page, 'Your account is ready.')).toBeVisible();
    await expect(page.getByText(/^Your request was sent to San Roque/)).toBeVisible();
    await openApp(page, press);
    await expect(page.getByText(/Marie!/)).toBeVisible();

    const photo = expect.stringMatching(/\.webp$/);
    expect(await onAnotherPhone(backend.url)).toMatchObject({
      metadata: { full_name: 'Maria Santos', nickname: 'Marie', avatar_path: photo },
      photo,
      workspace: "Maria Santos's Workspace",
      requests: [{ status: 'pending' }],
    });
    expect(await secrets()).not.toContain(MARIA.password);
  });
}

test('a phone that ends the app while the PIN is read takes that PIN afterwards', async ({
  page,
  backend,
  network,
}) => {
  const askForPin = async () => {
    await page.goto('/');
    await button(page, 'Create Account').tap();
    await field(page, 'Email Address').fill(MARIA.email);
    await button(page, 'Continue').tap();
    await expect(page.getByText(/^Resend in/)).toBeVisible();
  };
  await askForPin();
  const code = mailedPin(backend, MARIA.email);
  // The mail app needed the memory: ELOM starts anew.
  await askForPin();
  expect(mailedPin(backend, MARIA.email)).toBe(code);

  const mistyped = code.slice(0, -1) + (code.endsWith('0') ? '1' : '0');
  for (const digit of mistyped) await button(page, digit).tap();
  await expect(page.getByText('That code is not right. Check it and try again.')).toBeVisible();
  await button(page, 'Delete').tap();
  await network.cut();
  await button(page, code.slice(-1)).tap();
  await expect(page.getByText('No connection. Check your signal and try again.')).toBeVisible();
  await network.restore();
  await page.getByRole('link', { name: 'Try Again' }).tap();

  await finish(page);
  await openApp(page);
  expect(await onAnotherPhone(backend.url)).toMatchObject({
    workspace: "Maria Santos's Workspace",
  });
});

test('an address that has an account leads to its sign-in, and its other phones stay signed in', async ({
  page,
  backend,
}) => {
  const phone = await makeTeacherClient(backend.url);
  await page.goto('/forgot-password');
  await field(page, 'Email Address').fill(DEMO_ACCOUNT.email);
  await button(page, 'Send Reset Link').tap();
  await expect(page.getByText(/a link to set a new password is on its way/)).toBeVisible();
  await page.goto('/sign-up');
  await field(page, 'Email Address').fill(DEMO_ACCOUNT.email);
  await button(page, 'Continue').tap();
  // The server lets the address wait because of the link: no PIN is under way.
  await expect(
    page.getByText(/^For security, you can ask for another code in \d+ s/),
  ).toBeVisible();
  await button(page, 'Try Again').tap();
  backend.control.setClock({ now: Date.parse('2026-09-15T06:47:00+08:00') });
  await button(page, 'Continue').tap();
  await expect(pin(page)).toBeFocused();
  await pin(page).fill(mailedPin(backend, DEMO_ACCOUNT.email));
  await expect(heading(page, 'You already have an account')).toBeVisible();
  await button(page, 'Sign In Instead').tap();
  await expect(field(page, 'Email Address')).toHaveValue(DEMO_ACCOUNT.email);
  expect((await phone.auth.getUser()).error).toBeNull();
});

test('a sign-up that is interrupted anywhere leads on to a finished account', async ({
  page,
  backend,
}) => {
  await proveEmail(page, backend, MARIA.email);
  const resume = async () => {
    await page.reload();
    await expect(heading(page, 'Create Your Password')).toBeVisible();
  };
  const titles = ['Your Password', 'Your Profile', 'Your Workplace', 'Join a School', 'Legal'];
  const steps = [
    choosePassword,
    tellNames,
    () => page.getByRole('radio', { name: /^Join my school/ }).tap(),
    giveSchoolCode,
  ];
  for (const [reached, title] of titles.entries()) {
    for (const goOn of steps.slice(0, reached)) await goOn(page);
    await expect(heading(page, title)).toBeVisible();
    await resume();
  }

  // The started flag arrives; name and password don't.
  const call = 'PUT /auth/v1/user';
  backend.control.answerNext({ call });
  backend.control.answerNext({ call, status: 500, delayMs: 1500 });
  await finish(page);
  await expect(heading(page, 'Stay on this screen…')).toBeVisible();
  await expect
    .poll(() => backend.control.requests({ path: '/auth/v1/user' }).length)
    .toBeGreaterThan(1);
  await resume();

  // Name and password arrive; the end doesn't.
  for (let done = 0; done < 2; done += 1) backend.control.answerNext({ call });
  backend.control.answerNext({ call, status: 500 });
  await finish(page);
  await expect(heading(page, 'Something went wrong')).toBeVisible();
  await page.reload();
  await expect(heading(page, 'Your account is ready.')).toBeVisible();
  await page.reload();
  await expect(heading(page, 'Class Performance')).toBeVisible(DOWNLOAD);
  expect(await onAnotherPhone(backend.url)).toMatchObject({
    metadata: { first_name: 'Maria', elom_onboarded: true },
    workspace: "Maria Santos's Workspace",
  });
});

test('a teacher who comes by Google may do without a password', async ({ page, backend }) => {
  const google = { email: MARIA.email, name: ' Maria  Clara Santos ' };
  const client = makeClient(backend.url);
  const token = backend.control.googleToken(google);
  const { data } = await client.auth.signInWithIdToken({ provider: 'google', token });
  await page.goto('/metadata.json');
  const session = JSON.stringify(data.session);
  await page.evaluate((text) => localStorage.setItem('sb-127-auth-token', text), session);
  await page.goto('/');
  await expect(button(page, 'Confirm Password')).toBeVisible();
  await open(page, `/sign-up?google=1&email=${google.email}&fullName=${google.name}&avatarUrl=`);
  await page.getByRole('link', { name: 'Skip for now' }).tap();
  await expect(field(page, 'First Name')).toHaveValue('Maria Clara');
  await expect(field(page, 'Last Name')).toHaveValue('Santos');
  await tellNames(page);
  await page.getByRole('radio', { name: /^Just me/ }).tap();
  await button(page, 'Agree & Continue').tap();
  await openApp(page);
  const { user } = (await client.auth.getUser()).data;
  expect(user?.user_metadata).toMatchObject({ full_name: 'Maria Santos', elom_onboarded: true });
  expect(user?.user_metadata).not.toHaveProperty('has_password');
});

test('whoever leaves the creation is signed out, also without a connection', async ({
  page,
  backend,
  network,
}) => {
  await proveEmail(page, backend, MARIA.email);
  backend.control.answerNext({ call: 'PUT /auth/v1/user', delayMs: 8000 });
  await finish(page);
  await expect(heading(page, 'Stay on this screen…')).toBeVisible();
  // By then the app has loaded what it needs to store the records.
  await expect
    .poll(() => backend.control.requests({ path: '/auth/v1/user' }).length)
    .toBeGreaterThan(0);
  await button(page, 'Sign Out').tap();
  await expect(heading(page, 'Stop setting up your account?')).toBeVisible();
  // Outside the sheet nothing is decided. Until it can have been seen, it takes no taps.
  await page.waitForTimeout(500);
  await page.touchscreen.tap(100, 40);
  await expect(heading(page, 'Stop setting up your account?')).toBeHidden();
  await button(page, 'Sign Out').tap();
  await network.cut();
  await button(page, 'Sign Out').last().tap();
  await expect(button(page, 'Create Account')).toBeVisible();
  await network.restore();
  await page.waitForTimeout(8000);
  await page.reload();
  await expect(button(page, 'Create Account')).toBeVisible();
});

test('a second teacher signs up on a phone with records, and neither finds anything of the other', async ({
  newPhonePage: page,
  backend,
}) => {
  await expect(heading(page, 'Class Performance')).toBeVisible(DOWNLOAD);
  backend.control.endSessions({ email: DEMO_ACCOUNT.email });
  await open(page, '/sync-account');
  await button(page, 'Sign In Again').tap();
  await button(page, 'Back To Welcome').tap();
  await expect(page.getByText(DEMO_ACCOUNT.email)).toBeVisible();

  await proveEmail(page, backend, MARIA.email);
  await choosePassword(page);
  await tellNames(page);
  await page.getByRole('radio', { name: /^Join my school/ }).tap();
  await giveSchoolCode(page);
  await button(page, 'Agree & Continue').tap();
  await button(page, 'Continue').tap();
  await button(page, 'Allow').tap();
  await expect(heading(page, 'Class Performance')).toBeVisible(DOWNLOAD);
  // What was allowed outlasts the first opening of the records.
  const reminders = await page.evaluate(() => localStorage.getItem('elom.reminders'));
  expect(JSON.parse(reminders ?? '{}')).toMatchObject({ enabled: true });
  await open(page, '/classes');
  await expect(page.getByText('No classes yet')).toBeVisible();

  backend.control.endSessions({ email: MARIA.email });
  await open(page, '/sync-account');
  await button(page, 'Sign In Again').tap();
  await button(page, 'Back To Welcome').tap();
  await button(page, 'Use a Different Account').tap();
  await button(page, /^Andrea Villanueva/).tap();
  await page.getByLabel('Password, required').fill(DEMO_ACCOUNT.password);
  await button(page, 'Sign In').tap();
  await page.getByRole('radio', { name: /Personal Workspace/ }).tap();
  await expect(heading(page, 'Class Performance')).toBeVisible(DOWNLOAD);
  await open(page, '/classes');
  await expect(button(page, /^Science/).first()).toBeVisible();
});

test('with large type the field that is typed into stands above the button', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.addInitScript(() => localStorage.setItem('elom.dev.font-scale', '1.4'));
  await page.goto('/sign-up');
  await button(page, 'Continue').tap();
  await expect(field(page, 'Email Address')).toBeFocused();
  await expect.poll(() => isInSight(page)).toBe(true);
  // So does what is wrong with it.
  const message = page.getByText('Enter your email address.');
  await expect.poll(() => roomBelow(message, button(page, 'Continue'))).toBeGreaterThan(0);
});
