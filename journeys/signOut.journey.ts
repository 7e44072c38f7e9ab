import type { Page } from '@playwright/test';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import { expect, open, test } from './fixtures';
import { button, type Press, tap, useKeys } from './pressing';
import { classAddress, readServer } from './serverRecords';

const sheet = (page: Page) => page.getByRole('dialog', { name: 'Sign Out' });
const answer = (page: Page, name: string) => sheet(page).getByRole('button', { name, exact: true });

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
    await expect(page.getByText(DEMO_ACCOUNT.email)).toBeVisible({ timeout: 30_000 });
    await expect.poll(() => isOnPhone(page, name)).toBe(false);
  });
}
