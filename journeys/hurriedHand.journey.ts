/*
 * Plays a user who taps twice where once was meant, and checks that the surplus tap does nothing.
 * The first half double-taps buttons that open, save and go back, and compares the address
 * afterwards. The second half uses `tapAway` on the attendance mark, where the position of the
 * learner shown tells how many taps were counted.
 */
import type { Page } from '@playwright/test';
import { expect, open, test } from './fixtures';
import { button, tap, tapTwice } from './pressing';
import { classAddress } from './serverRecords';

/** Taps one spot of the page several times, as far apart as given, whatever has come up there. */
async function tapAway(page: Page, times: number, apartMs: number) {
  const mark = button(page, /^Mark .* Present$/);
  // Waits until it takes taps.
  await mark.tap({ trial: true });
  // The spot is measured once. The button may change or move after a tap, but the finger comes
  // down in the same place.
  const box = await mark.boundingBox();
  if (!box) throw new Error('There is no mark to tap.');
  // Touches are sent straight to the browser, because Playwright's own tap waits for its target
  // and would lose the rhythm.
  const browser = await page.context().newCDPSession(page);
  const touchPoints = [{ x: box.x + box.width / 2, y: box.y + box.height / 2 }];
  const start = performance.now();
  for (let count = 0; count < times; count += 1) {
    // Each tap is due at a time reckoned from the start, so delays do not add up. At 80 ms apart
    // the third is due at 160; if 170 have passed, it goes out at once.
    await page.waitForTimeout(Math.max(0, start + count * apartMs - performance.now()));
    await browser.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
    await browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  }
  await browser.detach();
}

test('the second tap of a hurried hand opens, closes and marks nothing', async ({
  teacherPage: page,
  backend,
}) => {
  const address = await classAddress(backend.url, 'Mathematics');
  await open(page, '/classes');
  await tap(page.getByRole('button', { name: /^Mathematics/ }).first());
  await tap(button(page, 'Class Actions'));
  await tap(button(page, 'Manage Enrollments'));
  await tapTwice(button(page, /^Edit Student/).first());
  const name = page.getByLabel('First Name, required');
  await name.fill('Amihan');
  await tapTwice(button(page, 'Save Changes'));
  await expect(page.getByText('Student saved')).toBeVisible();
  await page.waitForTimeout(500);
  expect(new URL(page.url()).pathname).toBe(`${address}/students/manage`);
  await tapTwice(button(page, 'Go Back').last());
  await page.waitForTimeout(500);
  expect(new URL(page.url()).pathname).toBe(address);

  await tap(button(page, 'Record for this class'));
  await tap(button(page, 'Take Attendance'));
  const isAt = (position: number) =>
    expect(page.getByText(new RegExp(`^Student ${position} of`)).last()).toBeVisible();
  await isAt(1);
  await page.waitForTimeout(500);
  // Two taps up to 160 ms apart count as one: after the first pair learner 2 is shown, after the
  // fourth learner 5.
  for (const [turn, apartMs] of [40, 80, 120, 160].entries()) {
    await tapAway(page, 2, apartMs);
    await isAt(turn + 2);
    await page.waitForTimeout(300);
  }
  // Taps 300 ms apart are meant, and all ten count: from learner 5 to learner 15.
  await tapAway(page, 10, 300);
  await isAt(15);
});
