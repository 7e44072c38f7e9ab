import type { Route } from '@playwright/test';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import { drag } from './finger';
import { expect, open, test } from './fixtures';
import { button } from './pressing';

test.setTimeout(180_000);

const NEW_PASSWORD = 'Maligaya-2027';
const NEW_EMAIL = 'ana.reyes@example.com';
const CODE = 'BLNHS-301942-M4T9WE';

const FAILURES = {
  'an error': (route: Route) =>
    route.fulfill({
      status: 500,
      headers: { 'access-control-allow-origin': '*' },
      json: { message: 'Out of order.' },
    }),
  'a broken connection': (route: Route) => route.abort('connectionreset'),
};

for (const [way, fail] of Object.entries(FAILURES)) {
  test(`each call of the account’s pages gets over ${way}`, async ({ teacherPage: page }) => {
    /** Does something that fails, reads why, and does it again, or else what the page offers. */
    async function tryTwice(
      call: string,
      act: () => Promise<void>,
      failure: string | RegExp,
      success: string | RegExp,
      again = act,
    ) {
      const [method, path] = call.split(' ');
      const isCall = ({ pathname }: URL) => pathname === path;
      await page.route(isCall, (route) =>
        route.request().method() === method ? fail(route) : route.fallback(),
      );
      await act();
      await expect(page.getByText(failure)).toBeInViewport();
      await page.unroute(isCall);
      await again();
      await expect(page.getByText(success).first()).toBeVisible();
      await expect(page.getByText(failure)).toBeHidden();
    }
    const press = (name: string) => () => button(page, name).tap();
    const field = (label: string) => page.getByLabel(label, { exact: true });

    const confirm = page.getByRole('dialog').getByRole('button', { name: 'Sign Out', exact: true });
    await tryTwice(
      'POST /rest/v1/rpc/my_sessions',
      () => open(page, '/devices'),
      'Your devices could not be loaded. Check your connection and try again.',
      'Other devices · 2',
      async () => {
        await drag(page, [180, 300], [180, 600]);
        // The list moves up again under the next tap.
        await page.waitForTimeout(1000);
      },
    );
    await tryTwice(
      'POST /rest/v1/rpc/end_my_session',
      async () => {
        await button(page, /Sign out this device\.$/)
          .first()
          .tap();
        await confirm.tap();
      },
      'That device could not be signed out. Check your connection and try again.',
      'Other devices · 1',
    );
    await tryTwice(
      'POST /auth/v1/logout',
      async () => {
        await press('Sign Out of Other Devices')();
        await confirm.tap();
      },
      'Other devices could not be signed out. Check your connection and try again.',
      'No other devices are signed in to your account.',
    );

    const cause = /^(ELOM could not reach the server|No connection)\./;
    await open(page, '/email-address');
    await field('New email address, required').fill(NEW_EMAIL);
    await tryTwice('PUT /auth/v1/user', press('Send confirmation'), cause, /is awaiting/);
    await tryTwice(
      'GET /rest/v1/profiles',
      press('Check confirmation'),
      cause,
      /^Confirmation is still pending\./,
    );

    await open(page, '/set-password');
    await field('Current Password, required').fill(DEMO_ACCOUNT.password);
    await field('New Password, required').fill(NEW_PASSWORD);
    await field('Confirm Password, required').fill(NEW_PASSWORD);
    await tryTwice(
      'PUT /auth/v1/user',
      press('Change Password'),
      cause,
      'Password changed.',
      async () => {
        await press('Try Again')();
        await press('Change Password')();
      },
    );

    await tryTwice(
      'GET /rest/v1/join_requests',
      () => open(page, '/join-school'),
      'Could not refresh your school requests.',
      'Your Schools',
      press('Try Again'),
    );
    await field('School Code, required').fill(CODE);
    await tryTwice(
      'POST /rest/v1/rpc/find_school_by_join_code',
      press('Check School Code'),
      'Could not check that code. Try again in a moment.',
      'Is this the school you meant to join?',
    );
    await field('Message to Administrator, optional').fill('Ms. Cruz invited me');
    await tryTwice(
      'POST /rest/v1/join_requests',
      press('Send Join Request'),
      'Could not send the request. Try again in a moment.',
      /^Request sent to/,
    );
    await tryTwice(
      'GET /rest/v1/join_requests',
      press('Check Request Status'),
      'Could not refresh your school requests.',
      'Waiting for approval',
    );
  });
}
