import type { Page } from '@playwright/test';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import { expect } from './fixtures';
import { button, type Press, tap } from './pressing';

/** Why a phone asks for the password whose login was ended elsewhere. */
export const loginEnded = (page: Page) =>
  page.getByText(/^Your session ended, so ELOM cannot send your changes\./);

/** The teacher whom the phone greets signs in, and opens the workspace of their own. */
export async function signInAgain(
  page: Page,
  { press = tap, password = DEMO_ACCOUNT.password }: { press?: Press; password?: string } = {},
) {
  await page.getByLabel('Password, required').fill(password);
  await press(button(page, 'Sign In'));
  await press(page.getByRole('radio', { name: /Personal Workspace/ }));
  await expect(page.getByRole('heading', { name: 'Class Performance' })).toBeVisible();
}
