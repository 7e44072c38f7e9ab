import type { Page } from '@playwright/test';
import { expect, open, test } from './fixtures';
import { button, type Press, tap as touch, useKeys } from './pressing';

test.setTimeout(240_000);
test.use({ actionTimeout: 30_000 });

const REPORTS = '**/functions/v1/generate-report';
const ALERTS = '**/functions/v1/notify-dispatch';
const UNCLEAR = /^The server returned an incomplete queue result/;

const dialog = (page: Page) => page.getByRole('dialog');
const messageCount = async (page: Page) =>
  Number.parseInt(await page.getByText(/^\d+ messages$/).innerText(), 10);

/** The body of the next call of that function. */
const sent = async (page: Page, calls: string) =>
  (
    await page.waitForRequest(
      (request) => request.method() === 'POST' && matches(request.url(), calls),
    )
  ).postDataJSON();
const matches = (url: string, calls: string) => url.endsWith(calls.replace('**', ''));

/** A tap on what has just come up is taken for the second of a hurried hand. */
async function tap(page: Page, name: string | RegExp, press = touch) {
  await button(page, name).last().waitFor();
  await page.waitForTimeout(500);
  await press(button(page, name).last());
}

async function choose(page: Page, field: RegExp, choice: RegExp, press: Press) {
  await tap(page, field, press);
  await page.waitForTimeout(500);
  await press(page.getByRole('radio', { name: choice }));
  await expect(dialog(page)).toHaveCount(0);
}

for (const [way, press] of Object.entries({ touch, keys: useKeys })) {
  test(`by ${way}, the parents of one class are sent the report that the last step shows`, async ({
    teacherPage: page,
  }) => {
    await open(page, '/messages');
    const before = await messageCount(page);
    await tap(page, 'Send Message', press);
    await tap(page, 'Send Report', press);
    await choose(page, /^Class Scope: /, /^Mathematics · /, press);
    await tap(page, 'Continue', press);
    await choose(page, /^Reporting Period: /, /^Quarter 1$/, press);
    await expect(button(page, 'Reporting Period: Quarter 1')).toBeVisible();
    await tap(page, 'Continue', press);
    await choose(page, /^Delivery Schedule: /, /^Next Delivery Window/, press);
    await tap(page, 'Continue', press);

    // A parent who has not agreed is looked up, and the draft is as it was.
    await tap(page, 'Review Recipient Details', press);
    await tap(page, /^Review Contact Details/, press);
    await tap(page, 'Return to Send Report', press);
    await expect(button(page, 'Edit Reporting Period: Quarter 1')).toBeVisible();
    await expect(button(page, /^Edit Class Scope: Mathematics · /)).toBeVisible();
    await expect(button(page, 'Edit Delivery: Email · Next Delivery Window')).toBeVisible();
    const readiness = await page.getByText(/^\d+ eligible channel selections/).innerText();
    const [ready = 0, skipped = 0] = (readiness.match(/\d+/g) ?? []).map(Number);
    expect(ready).toBeGreaterThan(0);

    await tap(page, 'Review & Queue', press);
    await expect(dialog(page).getByText('Queue Quarter 1 reports?')).toBeVisible();
    const request = sent(page, REPORTS);
    await tap(page, 'Queue Eligible Reports', press);
    expect(await request).toEqual({
      action: 'queue_period_reports',
      classIds: [expect.any(String)],
      period: { kind: 'quarter', value: 1 },
      include: { attendance: true, grades: true },
      channels: ['email'],
      schedule: 'next_window',
    });
    await expect(dialog(page).getByText(`${ready} messages · `)).toBeVisible();
    const counts = await dialog(page)
      .getByRole('img', { name: /: \d+$/ })
      .evaluateAll((lines) => lines.map((line) => line.ariaLabel?.split(': ')[1]));
    expect(counts).toHaveLength(3);
    expect(counts.reduce((sum, count) => sum + Number(count), 0)).toBe(skipped);

    await tap(page, 'View Messages', press);
    await expect(page.getByText(`${before + ready} messages`)).toBeVisible();
    await tap(page, 'Go Back', press);
    await expect(page).not.toHaveURL(/messages/);
  });
}

test('another type of report tells which classes it goes to, and leads back to choose one', async ({
  teacherPage: page,
}) => {
  await open(page, '/messages');
  await tap(page, 'Send Message');
  await tap(page, 'Send Report');
  await expect(page.getByText('Showing classes that use four quarters.')).toBeVisible();
  await choose(page, /^Class Scope: /, /^Mathematics · /, touch);
  await tap(page, 'Continue');
  await expect(button(page, /^Edit Class Scope: Mathematics · /)).toBeVisible();
  await choose(page, /^Report Type: /, /^Term Report$/, touch);
  await tap(page, 'Edit Class Scope: All 3 classes selected');
  await expect(page.getByText('Showing classes that use three terms.')).toBeVisible();
  await choose(page, /^Class Scope: /, /^English · /, touch);
  await tap(page, 'Continue');
  await expect(button(page, /^Edit Class Scope: English · /)).toBeVisible();
});

test.describe('on a phone with the time of New York', () => {
  test.use({ timezoneId: 'America/New_York' });

  test('alerts go out once, at the Philippine time that was chosen, whatever fails', async ({
    teacherPage: page,
    backend,
    network,
  }) => {
    await open(page, '/messages');
    const before = await messageCount(page);
    await tap(page, 'Send Message');
    await tap(page, 'Send Alert');
    const findings = page.getByRole('checkbox');
    await findings.first().waitFor();
    await page.waitForTimeout(500);
    await findings.nth(0).tap();
    await findings.nth(1).tap();
    await expect(page.getByText('2 selected')).toBeVisible();
    await tap(page, 'Continue');
    await tap(page, /^Delivery Schedule: /);
    await page.waitForTimeout(500);
    await page.getByRole('radio', { name: /^Custom Date & Time/ }).tap();
    await tap(page, 'Apply Schedule');
    await expect(dialog(page)).toHaveCount(0);
    await tap(page, 'Continue');
    const delivery = /^Edit Delivery: Email · SMS · Sep 16, 2026.* 8:00\sAM · Philippine Time$/i;
    await expect(button(page, delivery)).toBeVisible();

    await tap(page, 'Review & Queue');
    await network.cut();
    await tap(page, 'Queue Eligible Alerts');
    await expect(dialog(page)).toHaveCount(0);
    await expect(page.getByText(/^Reconnect to verify consent/)).toBeVisible();
    await expect(button(page, 'Review & Queue')).toBeDisabled();
    // The review begins at its top, although the bar below it grows.
    await tap(page, 'Previous Step');
    await tap(page, 'Continue');
    await page.waitForTimeout(700);
    await expect(page.getByText('Review your alert')).toBeInViewport({ ratio: 1 });
    await network.restore();
    await expect(button(page, 'Review & Queue')).toBeEnabled({ timeout: 60_000 });

    backend.control.answerNext({ call: 'POST /functions/v1/notify-dispatch', status: 429 });
    await tap(page, 'Review & Queue');
    await tap(page, 'Queue Eligible Alerts');
    await expect(dialog(page).getByText(/^Alerts could not be queued\. Try again/)).toBeVisible();

    // The server queues them, but a gateway has given up waiting for its answer.
    let queued = 0;
    await page.route(
      ALERTS,
      async (route) => {
        const answer = await route.fetch();
        queued = (await answer.json()).queued;
        await route.fulfill({ status: 504 });
      },
      { times: 1 },
    );
    const request = sent(page, ALERTS);
    await tap(page, 'Queue Eligible Alerts');
    expect(await request).toMatchObject({
      flagIds: [expect.any(String), expect.any(String)],
      scheduledFor: '2026-09-16T00:00:00.000Z',
    });
    await expect(dialog(page).getByText(UNCLEAR)).toBeVisible();
    expect(queued).toBeGreaterThan(0);
    await expect(button(page, 'Queue Eligible Alerts')).toHaveCount(0);
    await tap(page, 'View Messages');
    await expect(page.getByText(`${before + queued} messages`).last()).toBeVisible();

    await tap(page, 'Go Back');
    await expect(button(page, delivery)).toBeVisible();
    await tap(page, 'Previous Step');
    await tap(page, 'Previous Step');
    await expect(page.getByText('2 selected')).toBeVisible();
    await tap(page, 'Back To Messages');
    await tap(page, 'Discard Draft');
    await expect(page).toHaveURL('/messages');
  });
});
