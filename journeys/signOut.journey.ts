import type { Page } from '@playwright/test';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import { loginEnded, signInAgain } from './endedLogin';
import { expect, open, test } from './fixtures';
import { button, type Press, tap, useKeys } from './pressing';
import { classAddress, readServer } from './serverRecords';

// A sign-out that isn't answered takes most of a minute.
test.setTimeout(240_000);

const sheet = (page: Page) => page.getByRole('dialog', { name: 'Sign Out' });
const answer = (page: Page, name: string) => sheet(page).getByRole('button', { name, exact: true });
/** What the phone asks for once nobody is signed in. */
const password = (page: Page) => page.getByLabel('Password, required');

async function askToSignOut(page: Page, press: Press) {
  await open(page, '/settings');
  await press(button(page, 'Sign Out'));
}

/** Leaves the register of today with one mark that isn't saved. */
async function leaveMark(page: Page, address: string) {
  await open(page, `${address}/attendance`);
  await button(page, /^Mark .* Late$/).tap();
  await expect(button(page, 'Save Attendance')).toBeVisible();
}

type Folder = { values: () => AsyncIterable<FileSystemHandle> };

/** Whether the phone's databases still hold the text. */
const isOnPhone = (page: Page, name: string) =>
  page.evaluate(async (wanted) => {
    async function contains(folder: FileSystemDirectoryHandle): Promise<boolean> {
      for await (const entry of (folder as unknown as Folder).values()) {
        if (entry instanceof FileSystemDirectoryHandle) {
          if (await contains(entry)) return true;
        } else if (entry instanceof FileSystemFileHandle) {
          const bytes = new Uint8Array(await (await entry.getFile()).arrayBuffer());
          if (new TextDecoder('latin1').decode(bytes).includes(wanted)) return true;
        }
      }
      return false;
    }
    return contains(await navigator.storage.getDirectory());
  }, name);

for (const [way, press] of Object.entries({ touch: tap, keys: useKeys })) {
  test(`signing out by ${way} takes nothing that the server doesn't have`, async ({
    teacherPage: page,
    backend,
    network,
  }) => {
    const [learner] = await readServer(backend.url, 'students');
    const name = String(learner?.last_name);
    expect(await isOnPhone(page, name)).toBe(true);

    await leaveMark(page, await classAddress(backend.url, 'Mathematics'));
    await askToSignOut(page, press);
    await press(answer(page, 'Sign Out'));
    await expect(sheet(page).getByText('1 change has not reached ELOM')).toBeVisible();
    await expect(
      sheet(page).getByText(/^Not saved yet: Mathematics · .*, Sep 15\.$/),
    ).toBeVisible();
    await press(answer(page, 'Stay Signed In'));
    await expect(sheet(page)).toBeHidden();

    await network.cut();
    await press(button(page, 'Sign Out'));
    await expect(sheet(page).getByText('Connect to sign out')).toBeVisible();
    await press(answer(page, 'OK'));
    await network.restore();

    await press(button(page, 'Sign Out'));
    await press(answer(page, 'Sign Out'));
    await press(answer(page, 'Erase and Sign Out'));
    await expect(password(page)).toBeVisible({ timeout: 30_000 });
    await expect.poll(() => isOnPhone(page, name)).toBe(false);
  });
}

test('a refused change keeps the teacher in; once it has arrived, no name stays on the phone', async ({
  teacherPage: page,
  backend,
}) => {
  const [learner] = await readServer(backend.url, 'students');
  const address = await classAddress(backend.url, 'Mathematics');
  const id = String(address.split('/').at(-1));
  backend.control.refuseRows({ ids: [id] });
  await open(page, `${address}/edit`);
  await page.getByRole('checkbox', { name: 'Friday' }).tap();
  await button(page, 'Save Changes').tap();
  await expect(page.getByText('Class updated on this device.')).toBeVisible();

  await askToSignOut(page, tap);
  await answer(page, 'Sign Out').tap();
  await expect(sheet(page).getByText('1 change has not reached ELOM')).toBeVisible();
  await expect(sheet(page).getByText(/^The server refused some records\./)).toBeVisible();
  await answer(page, 'Stay Signed In').tap();

  backend.control.acceptAllRows({});
  await open(page, '/sync-review');
  await button(page, 'Save and retry sync').tap();
  await expect(page.getByText('Your saved changes are synced')).toBeVisible();
  await askToSignOut(page, tap);
  await answer(page, 'Sign Out').tap();
  await expect(password(page)).toBeVisible({ timeout: 30_000 });
  await expect.poll(() => isOnPhone(page, String(learner?.last_name))).toBe(false);
  const saved = (await readServer(backend.url, 'classes')).find((row) => row.id === id);
  expect(saved?.meeting_days).toContain('fri');
});

test('a sign-out without an answer keeps the teacher in, with what they record afterwards', async ({
  teacherPage: page,
  backend,
}) => {
  const address = await classAddress(backend.url, 'Mathematics');
  await askToSignOut(page, tap);
  backend.control.answerNext({ call: 'POST /auth/v1/logout', delayMs: 45_000 });
  await answer(page, 'Sign Out').tap();
  await expect(page.getByText(/^Could not complete sign-out\./)).toBeVisible({ timeout: 60_000 });

  await leaveMark(page, address);
  const before = await readServer(backend.url, 'attendance');
  await page.waitForTimeout(5_000);
  // The server has ended the session meanwhile.
  backend.control.endSessions({ email: DEMO_ACCOUNT.email });
  await open(page, '/sync');
  await button(page, 'Sync Now').tap();
  await expect(loginEnded(page)).toBeVisible();
  await signInAgain(page);

  await open(page, `${address}/attendance`);
  await button(page, 'Save Attendance').tap();
  await page.waitForTimeout(500);
  await button(page, 'Save Anyway').tap();
  await expect
    .poll(async () => (await readServer(backend.url, 'attendance')).length, { timeout: 60_000 })
    .toBeGreaterThan(before.length);
});
