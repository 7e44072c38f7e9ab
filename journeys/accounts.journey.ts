import type { Page } from '@playwright/test';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import { changeRoom, room } from './changeRoom';
import { loginEnded, signInAgain } from './endedLogin';
import { expect, open, test } from './fixtures';
import { button, type Press, tap, useKeys } from './pressing';
import { leaveApp, returnAfter } from './returnAfter';
import { classAddress, readServer } from './serverRecords';

// Each goes through several downloads.
test.setTimeout(240_000);

const password = (page: Page) => page.getByLabel('Password, required');

/** The account's one workspace of its own opens. */
async function openWorkspace(page: Page, press: Press) {
  await press(page.getByRole('radio', { name: /Personal Workspace/ }));
  await expect(page.getByRole('heading', { name: 'Class Performance' })).toBeVisible();
}

/** The server takes the change. */
const arrival = (page: Page) =>
  page.waitForResponse(
    (answer) =>
      answer.ok() &&
      answer.url().endsWith('/sync-push') &&
      answer.request().postData()?.includes('Greenhouse') === true,
  );

for (const [way, press] of Object.entries({ touch: tap, keys: useKeys })) {
  test(`two accounts on one phone keep their records apart by ${way}, and unsent work waits for its owner`, async ({
    teacherPage: page,
    backend,
    network,
  }) => {
    const ben = { email: 'ben.cruz@example.com', password: 'Bagong-Guro-7' };
    backend.control.addAccount({ ...ben, metadata: { full_name: 'Ben Cruz' } });
    await network.cut();
    backend.control.endSessions({ email: DEMO_ACCOUNT.email });
    const address = await changeRoom(page);
    // The phone can't know yet. Straight after a reload the waiting work is told too.
    await page.goto('/sync-account');
    await expect(page.getByText(/^1 change is saved on this phone/)).toBeVisible();
    await press(button(page, 'Sign In Again'));
    await expect(page.getByText(/^Could not prepare sign-in/)).toBeVisible();
    await open(page, '/classes');
    await network.restore();

    await expect(loginEnded(page)).toBeVisible();
    await press(button(page, 'Use a Different Account'));
    await press(button(page, 'Sign In With Another Account'));
    await page.getByLabel('Email Address, required').fill(ben.email);
    await password(page).last().fill(ben.password);
    await press(button(page, 'Sign In'));
    await openWorkspace(page, press);
    await open(page, '/classes');
    await expect(page.getByText('No classes yet')).toBeVisible();

    await open(page, '/sync-account');
    await press(button(page, 'Sign In Again'));
    await press(button(page, 'Back To Welcome'));
    await expect(page.getByText(ben.email)).toBeVisible();
    await expect(loginEnded(page)).toBeHidden();
    await press(button(page, 'Use a Different Account'));
    await expect(button(page, /^Ben Cruz.*Nothing waiting to send/)).toBeVisible();
    await press(button(page, /^Andrea Villanueva.*1 change waiting to send/));
    await expect(page.getByText(DEMO_ACCOUNT.email)).toBeVisible();
    const arrived = arrival(page);
    await signInAgain(page, { press });
    await arrived;
    await open(page, address);
    await expect(room(page)).toHaveValue('Greenhouse');
  });
}

type Network = { cut: () => Promise<void> };

const leaveRegister = async (page: Page, network: Network) => {
  await network.cut();
  await button(page, 'Back To Class').tap();
  await button(page, 'Leave').tap();
  await expect(button(page, 'Edit Class')).toBeVisible();
};
/** The signal goes while nothing of the app runs that could hear of it. */
const endApp = async (page: Page, network: Network) => {
  // By then the app has written the marks.
  await page.waitForTimeout(1000);
  await page.goto('/metadata.json');
  await network.cut();
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Class Performance' })).toBeVisible();
};

for (const [end, leave] of Object.entries({
  'that is left': leaveRegister,
  'Android ends the app': endApp,
})) {
  test(`a phone signed out from another one keeps its register until ${end} and there is a signal, and gives it back`, async ({
    teacherPage: page,
    otherPhone: other,
    backend,
    network,
  }) => {
    const marks = async () => (await readServer(backend.url, 'attendance')).length;
    const before = await marks();
    const register = `${await classAddress(backend.url, 'Mathematics')}/attendance`;
    await open(page, register);
    await button(page, /^Mark .* Late$/).tap();

    await open(other, '/devices');
    await button(other, 'Sign Out of Other Devices').tap();
    await other.getByRole('dialog').getByRole('button', { name: 'Sign Out', exact: true }).tap();
    await expect(other.getByText('No other devices are signed in to your account.')).toBeVisible();

    // The phone learns of it in the middle of the lesson.
    const refusal = page.waitForResponse(
      (answer) => answer.url().includes('grant_type=refresh_token') && answer.status() === 400,
    );
    await leaveApp(page);
    await returnAfter(page, 2);
    await refusal;
    await page.waitForTimeout(1000);
    await button(page, /^Mark .* Absent$/).tap();
    await expect(page.getByText(/^2 of \d+ marked$/)).toBeVisible();
    // Without a signal nobody could sign in again.
    await leave(page, network);
    await page.waitForTimeout(1000);
    await expect(loginEnded(page)).toBeHidden();
    await network.restore();

    await expect(loginEnded(page)).toBeVisible();
    await page.reload();
    await expect(loginEnded(page)).toBeVisible();
    await signInAgain(page);
    await expect(loginEnded(page)).toBeHidden();
    await open(page, register);
    await expect(page.getByText(/^2 of \d+ marked$/)).toBeVisible();
    await button(page, 'Save Attendance').tap();
    await button(page, 'Save Anyway').tap();
    await expect.poll(marks).toBe(before + 2);
  });
}

test('a school that ends a membership takes its register, whose marks wait for the teacher’s return', async ({
  teacherPage: page,
  backend,
}) => {
  const { email } = DEMO_ACCOUNT;
  const lost = page.getByText(/^Your selected workspace is unavailable\./);
  const register = `${await classAddress(backend.url, 'Values Education')}/attendance`;
  await open(page, register);
  await button(page, /^Mark .* Late$/).tap();

  backend.control.setMemberships({ email, isActive: false });
  await leaveApp(page);
  await returnAfter(page, 0.1);
  await expect(lost).toBeVisible();
  await page.reload();
  await expect(lost).toBeVisible();
  await page.getByRole('radio', { name: /Personal Workspace/ }).tap();
  await expect(page.getByRole('heading', { name: 'Class Performance' })).toBeVisible();
  await open(page, '/classes');
  await expect(page.getByRole('heading', { name: /^My Classes \([1-9]/ }).first()).toBeVisible();

  backend.control.setMemberships({ email, isActive: true });
  await open(page, '/sync');
  await button(page, 'Sync Now').tap();
  await expect(page.getByText('Your saved changes are synced')).toBeVisible();
  await open(page, register);
  await expect(page.getByText(/^1 of \d+ marked$/)).toBeVisible();
});

test('a login that was ended elsewhere leaves a form open until it is saved', async ({
  teacherPage: page,
  backend,
}) => {
  await open(page, `${await classAddress(backend.url, 'Mathematics')}/students/new`);
  await page.getByLabel(/^First Name/).fill('Maria');
  await page.getByLabel(/^Last Name/).fill('Reyes');
  const refusal = page.waitForResponse(
    (answer) => answer.url().includes('grant_type=refresh_token') && answer.status() === 400,
  );
  backend.control.endSessions({ email: DEMO_ACCOUNT.email });
  await leaveApp(page);
  await returnAfter(page, 2);
  await refusal;
  await page.waitForTimeout(1000);
  await page.getByLabel(/^LRN/).fill('136728140999');
  await button(page, 'Add Student').tap();
  await expect(loginEnded(page)).toBeVisible();
  await signInAgain(page);
  const lrns = async () => (await readServer(backend.url, 'students')).map(({ lrn }) => lrn);
  await expect.poll(lrns).toContain('136728140999');
});
