import type { Page } from '@playwright/test';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import { changeRoom, room } from './changeRoom';
import { expect, open, test } from './fixtures';
import { button, type Press, tap, useKeys } from './pressing';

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
  test(`a session that ended elsewhere is taken up again by ${way}, with the unsent work`, async ({
    teacherPage: page,
    backend,
    network,
  }) => {
    backend.control.endSessions({ email: DEMO_ACCOUNT.email });
    await changeRoom(page);

    await open(page, '/sync');
    await press(button(page, 'Sign In To Sync'));
    await expect(page.getByText(/^1 change is saved on this phone/)).toBeVisible();
    await network.cut();
    await press(button(page, 'Sign In Again'));
    await expect(page.getByText(/^Could not prepare sign-in/)).toBeVisible();
    await expect(page.getByText(/^1 change is saved on this phone/)).toBeVisible();

    await network.restore();
    await press(button(page, 'Sign In Again'));
    await expect(page.getByLabel(/^Signing in as Andrea Villanueva/)).toBeVisible();
    await password(page).fill(DEMO_ACCOUNT.password);
    const arrived = arrival(page);
    await press(button(page, 'Continue'));
    await openWorkspace(page, press);
    await arrived;
  });

  test(`two accounts on one phone keep their records apart by ${way}, and unsent work waits for its owner`, async ({
    teacherPage: page,
    backend,
  }) => {
    const ben = { email: 'ben.cruz@example.com', password: 'Bagong-Guro-7' };
    backend.control.addAccount({ ...ben, metadata: { full_name: 'Ben Cruz' } });
    backend.control.endSessions({ email: DEMO_ACCOUNT.email });
    const address = await changeRoom(page);

    // Straight after a reload the waiting work is told too.
    await page.goto('/sync-account');
    await expect(page.getByText(/^1 change is saved on this phone/)).toBeVisible();
    await press(button(page, 'Sign In Again'));
    await press(page.getByRole('link', { name: 'Use a different account' }));
    await page.getByLabel('Email Address, required').fill(ben.email);
    await password(page).fill(ben.password);
    await press(button(page, 'Sign In'));
    await openWorkspace(page, press);
    await open(page, '/classes');
    await expect(page.getByText('No classes yet')).toBeVisible();

    await open(page, '/sync-account');
    await press(button(page, 'Sign In Again'));
    await press(button(page, 'Back To Welcome'));
    await expect(page.getByText(ben.email)).toBeVisible();
    await press(button(page, 'Use a Different Account'));
    await expect(button(page, /^Ben Cruz.*Nothing waiting to send/)).toBeVisible();
    await press(button(page, /^Andrea Villanueva.*1 change waiting to send/));
    await expect(page.getByText(DEMO_ACCOUNT.email)).toBeVisible();
    await password(page).fill(DEMO_ACCOUNT.password);
    const arrived = arrival(page);
    await press(button(page, 'Sign In'));
    await openWorkspace(page, press);
    await arrived;
    await open(page, address);
    await expect(room(page)).toHaveValue('Greenhouse');
  });
}
