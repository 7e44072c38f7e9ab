import type { Page } from '@playwright/test';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import { expect, test } from './fixtures';
import { button, type Press, tap, useKeys } from './pressing';

const email = (page: Page) => page.getByLabel('Email Address, required');
const password = (page: Page) => page.getByLabel('Password, required');

async function enter(page: Page, press: Press, account: typeof DEMO_ACCOUNT) {
  await email(page).fill(account.email);
  await password(page).fill(account.password);
  await press(button(page, 'Sign In'));
}

for (const [way, press] of Object.entries({ touch: tap, keys: useKeys })) {
  test(`a teacher signs in by ${way}, gets the records and stays in without a connection`, async ({
    page,
    network,
  }) => {
    await page.goto('/');
    await press(button(page, 'Sign In'));
    await press(button(page, 'Sign In'));
    await expect(email(page)).toHaveAccessibleDescription('Enter your email address.');
    await expect(password(page)).toHaveAccessibleDescription('Enter your password.');

    await enter(page, press, { ...DEMO_ACCOUNT, password: 'mabuhay-2026' });
    await expect(page.getByText('That email and password do not match')).toBeVisible();
    await press(button(page, 'Try Again'));

    const counts = page.getByText(/^\d{2},\d{3} records received$/).waitFor();
    await enter(page, press, DEMO_ACCOUNT);
    await counts;
    await press(page.getByRole('radio', { name: /Personal Workspace/ }));
    await expect(page.getByRole('heading', { name: 'Class Performance' })).toBeVisible();

    await network.cut();
    await page.reload();
    await expect(page.getByRole('heading', { name: 'Class Performance' })).toBeVisible();
  });
}

test('an account that is not set up yet does not keep the app, though the server fails', async ({
  page,
  backend,
}) => {
  const account = { email: 'rowena.abad@example.com', password: 'Bagong-Guro-7' };
  backend.control.addAccount({ ...account, metadata: { elom_onboarded: false } });
  await page.goto('/sign-in');
  await enter(page, tap, account);
  await page.waitForURL('/sign-up?resume=1');

  backend.control.answerNext({ call: 'POST /auth/v1/logout', status: 500 });
  await button(page, 'Leave Sign Up').tap();
  await button(page, 'Leave Sign Up').last().tap();
  await button(page, 'Leave').tap();
  await expect(button(page, 'Create Account')).toBeVisible();
  await page.reload();
  await expect(button(page, 'Create Account')).toBeVisible();
});
