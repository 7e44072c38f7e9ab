import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

/** Where the address leads to, once the app has settled there. */
async function follow(page: Page, address: string): Promise<string> {
  await page.goto(address);
  await expect(page.getByRole('heading').first()).toBeVisible();
  const { pathname, search } = new URL(page.url());
  return decodeURIComponent(pathname + search);
}

test('old addresses lead to what took their place', async ({ teacherPage: page }) => {
  await page.getByRole('tablist').waitFor({ timeout: 60_000 });
  const moved = {
    '/activities': '/notifications?filter=all',
    '/activities?filter=messages': '/notifications?filter=deliveries',
    '/activities/notifications?filter=unread': '/notifications?filter=unread',
    '/activities/messages?filter=unread': '/messages',
    '/activities/notice/n1': '/notifications/n1',
    '/reports/communications?tab=alerts&flagId=f1': '/messages/send?mode=alert&flagId=f1',
    '/reports/communications?tab=reports&flagId=': '/messages/send?mode=report',
    '/reports/communications?deliveryId=d1': '/messages?deliveryId=d1',
    '/reports/send-message?mode=ALERT': '/messages/send?mode=report',
    '/nowhere/at/all': '/',
  };
  for (const [address, target] of Object.entries(moved)) {
    await expect.poll(() => follow(page, address), { message: address }).toBe(target);
  }
});
