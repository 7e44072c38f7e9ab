import type { Page } from '@playwright/test';
import { blockRecords, dock, expect, openAbove, test } from './fixtures';

const PULL = 'POST /functions/v1/sync-pull';

test('the app opens, with a connection and without one', async ({ page, network }) => {
  await page.goto('/');
  await expect(page.getByText('ELOM').first()).toBeVisible();

  await network.cut();
  await page.reload();
  await expect(page.getByText('ELOM').first()).toBeVisible();
});

test('one page at a time has the records, and the next opens them as soon as it can', async ({
  teacherPage: first,
  context,
}) => {
  const homeOf = (page: Page) => page.getByRole('tab', { name: 'Home' });
  await expect(homeOf(first)).toBeVisible();

  const second = await context.newPage();
  await second.goto('/');
  await expect(second.getByText(/^ELOM could not open the records/)).toBeVisible();
  await first.close();
  await second.getByRole('button', { name: 'Try again' }).tap();
  await expect(homeOf(second)).toBeVisible();

  const third = await context.newPage();
  await third.goto('/');
  await expect(third.getByLabel('ELOM is starting')).toBeVisible();
  await second.close();
  await expect(homeOf(third)).toBeVisible();
});

test('the question for a workspace outlasts a restart, and waits while a school is joined', async ({
  teacherPage: page,
}) => {
  const tabs = dock(page);
  const question = page.getByRole('heading', { name: 'Choose a workspace' });
  await page.evaluate(() => {
    const { user } = JSON.parse(localStorage.getItem('sb-127-auth-token') ?? '');
    localStorage.setItem('elom.workspace.select-after-sign-in', user.id);
  });
  await page.reload();
  await expect(question).toBeVisible();
  await expect(tabs).toBeHidden();

  await page.getByRole('button', { name: 'Join a School' }).tap();
  await expect(page.getByRole('heading', { name: 'Join a School' }).first()).toBeVisible();
  await expect(question).toBeHidden();
  await page.goBack();
  await page.getByRole('radio', { name: /^San Roque/ }).tap();
  await page.getByRole('button', { name: 'Open Menu' }).tap();
  await expect(page.getByRole('button', { name: /^San Roque.*Switch Workspace$/ })).toBeVisible();
});

test('the keyboard stays out of a page whose records can’t be read', async ({
  teacherPage: page,
}) => {
  await blockRecords(page);
  await openAbove(page, '/join-school');
  const retry = page.getByRole('button', { name: 'Try again' });
  await expect(retry).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(retry).toBeFocused();
});

test.describe('without a connection', () => {
  test.beforeEach(({ network }) => network.cut());

  test('a new phone waits for its records, and later opens with them', async ({
    newPhonePage: page,
    network,
  }) => {
    await expect(page.getByRole('heading', { name: 'Your workspace is waiting' })).toBeVisible();
    await network.restore();
    const home = page.getByRole('tab', { name: 'Home' });
    await expect(home).toBeVisible({ timeout: 60_000 });

    await network.cut();
    await page.reload();
    await expect(home).toHaveAttribute('aria-selected', 'true');
    await page.getByRole('tab', { name: 'Classes' }).tap();
    await expect(page.getByRole('heading', { name: /^My Classes \([1-9]/ }).first()).toBeVisible();
  });
});

test.describe('with a server that refuses', () => {
  test.beforeEach(({ backend }) =>
    backend.control.answerNext({ call: PULL, status: 503, retryAfter: 90 }),
  );

  test('the first download says what is in its way', async ({ backend, newPhonePage: page }) => {
    const heading = (name: string) => page.getByRole('heading', { name });
    const button = (name: string) => page.getByRole('button', { name });
    await expect(heading('Download paused')).toBeVisible();
    await expect(page.getByText('Trying again in about 2 minutes')).toBeVisible();

    backend.control.answerNext({ call: PULL, status: 401, times: 2 });
    await button('Try Again').tap();
    await expect(heading('Sign in to finish setup')).toBeVisible();
    await button('Sign In To Continue').tap();
    await expect(page).toHaveURL('/sync-account');

    const preferences = JSON.stringify({ wifiOnly: true });
    await page.evaluate((text) => localStorage.setItem('elom.syncprefs', text), preferences);
    await page.goto('/');
    await expect(heading('Ready when you’re on Wi-Fi')).toBeVisible();
    await button('Sync Preferences').tap();
    await page.getByRole('switch', { name: 'Wi-Fi Only' }).tap();
    await button('Close Preferences').tap();
    await expect(dock(page)).toBeVisible({ timeout: 60_000 });
  });
});
