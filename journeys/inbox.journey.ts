/*
 * Tests the inbox of notifications, both what rings in the phone's tray and what can be done with
 * an entry. In the first test the server adds notices, `sync` pulls the page down to fetch them,
 * and `rung` reads the tray from within the page. The second test marks, deletes and brings back
 * entries by swipe, long press and keyboard, then reloads to see that the outcome was kept.
 * Gestures are aimed by `placeOf`, which gives the coordinates of an entry.
 */
import type { Locator, Page } from '@playwright/test';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import type { makeNotificationTray } from '@/platform/notificationTray';
import { drag, putFinger } from './finger';
import { expect, open, test } from './fixtures';
import { button } from './pressing';
import { leaveApp, returnAfter } from './returnAfter';

const { email } = DEMO_ACCOUNT;

type Tray = ReturnType<typeof makeNotificationTray>;

/**
 * The titles are sorted, so the expectations hold whatever order the notices came in.
 */
const rung = (page: Page) =>
  page.evaluate(() =>
    (elomTest.notificationTray as Tray)
      .shown()
      .map(({ title }) => title)
      .sort(),
  );

const entry = (page: Page, name: RegExp) => page.getByRole('link', { name });

async function sync(page: Page) {
  await open(page, '/notifications?filter=account');
  await expect(page.getByRole('radio', { name: /^Account/ })).toBeChecked();
  const refresh = page.locator('[aria-busy=true]');
  // A pull while the page still moves, or the last one runs, is none.
  await expect(async () => {
    // Pulls 160 pixels down. If no refresh shows within a second, the whole block runs again with
    // a new pull.
    await drag(page, [180, 300], [180, 460]);
    await expect(refresh).not.toHaveCount(0, { timeout: 1000 });
  }).toPass();
  // Means "finished" only because the refresh was seen running just before; on its own it would
  // also hold before the pull took effect.
  await expect(refresh).toHaveCount(0);
}

/** The app leaves the front and comes back to it. */
async function comeBack(page: Page) {
  await leaveApp(page);
  // Zero hours: the app returns without the clock having moved on.
  await returnAfter(page, 0);
}

test('a notice rings once, opens with a tap, and leaves the tray once it is read', async ({
  teacherPage: page,
  backend,
}) => {
  const add = (title: string, kind = 'announcement') =>
    backend.control.addNotice({ email, kind, title, body: 'Details follow.' });
  // The first look at the inbox of this phone is silent.
  await expect.poll(() => page.evaluate(() => document.readyState)).toBe('complete');
  await sync(page);
  // That nothing rings cannot be waited for, so a late ring gets two seconds to show itself.
  await page.waitForTimeout(2000);
  expect(await rung(page)).toEqual([]);

  add('Class suspension');
  // This kind stands for one the app does not know. Such a notice must ring all the same.
  add('From a newer server', 'weather');
  await sync(page);
  await expect.poll(() => rung(page)).toEqual(['Class suspension', 'From a newer server']);

  // Taps the notice in the tray and not in the page. If it were not there, nothing would be tapped
  // and the wait for its address would fail.
  await page.evaluate(() => {
    const tray = elomTest.notificationTray as Tray;
    const suspension = tray.shown().find(({ title }) => title === 'Class suspension');
    if (suspension) tray.tap(suspension);
  });
  await page.waitForURL(/\/notifications\/[0-9a-f-]{36}$/);
  await expect(page.getByRole('heading', { name: 'Class suspension' })).toBeVisible();
  await comeBack(page);
  await expect.poll(() => rung(page)).toEqual(['From a newer server']);

  await page.goto('/notifications?filter=account');
  await expect(entry(page, /^Class suspension\./)).toBeVisible();
  // Syncs once more after the list was opened. The notice that was never opened must have left the
  // tray too, and neither may ring again.
  await sync(page);
  await page.waitForTimeout(2000);
  expect(await rung(page)).toEqual([]);
});

/**
 * Scrolls first, since the box is measured against the visible part of the page and would be out
 * of date after a scroll.
 */
async function placeOf(target: Locator) {
  await target.scrollIntoViewIfNeeded();
  const { x = 0, y = 0, height = 0 } = (await target.boundingBox()) ?? {};
  return { x, middle: y + height / 2 };
}

async function swipeAside(page: Page, target: Locator) {
  // The finger moves 200 pixels to the left at the middle of the entry, which uncovers its
  // actions.
  const { x, middle } = await placeOf(target);
  await drag(page, [x + 260, middle], [x + 60, middle]);
}

async function press(page: Page, target: Locator) {
  const { x, middle } = await placeOf(target);
  // The finger rests for half a second without moving; that makes it a long press rather than a
  // tap or a swipe.
  const finger = await putFinger(page, [x + 100, middle]);
  await page.waitForTimeout(500);
  await finger.lift();
}

test('entries are marked and deleted by swipe, by a long press and by keyboard, and stay so', async ({
  teacherPage: page,
}) => {
  await open(page, '/notifications?filter=account');
  const meeting = entry(page, /^Submission of SF2\./);
  const password = entry(page, /^Password changed\./);
  await expect(meeting).toHaveAccessibleName(/Unread\.$/);

  await swipeAside(page, meeting);
  await button(page, 'Mark As Read: Submission of SF2').tap();
  await expect(meeting).not.toHaveAccessibleName(/Unread\.$/);

  await page.waitForTimeout(500);
  await press(page, password);
  await button(page, 'Delete Password changed').tap();
  await page.waitForTimeout(500);
  await button(page, 'Delete').tap();
  await expect(password).toHaveCount(0);
  await button(page, 'Undo: Notification deleted.').tap();
  // Undo must bring the entry back as it was, still unread.
  await expect(password).toHaveAccessibleName(/Unread\.$/);

  // Shift+F10 and the menu key both open the entry's menu. Its first action has the focus and
  // names the opposite of the present state, so a read entry offers "Mark As Unread".
  await meeting.focus();
  await page.keyboard.press('Shift+F10');
  await expect(button(page, 'Mark As Unread: Submission of SF2')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(meeting).toHaveAccessibleName(/Unread\.$/);
  await expect(meeting).toBeFocused();
  await password.focus();
  await page.keyboard.press('ContextMenu');
  await expect(button(page, 'Mark As Read: Password changed')).toBeFocused();
  // Tab leads to the deletion and Enter asks for confirmation. Escape then has to keep the entry
  // and give it the focus back; the second pass goes through with it.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await page.waitForTimeout(500);
  await page.keyboard.press('Escape');
  await expect(password).toBeFocused();
  await page.keyboard.press('ContextMenu');
  await expect(button(page, 'Mark As Read: Password changed')).toBeFocused();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await page.waitForTimeout(500);
  await button(page, 'Delete').press('Enter');
  await expect(password).toHaveCount(0);

  await button(page, 'More Actions').tap();
  await page.waitForTimeout(500);
  await button(page, 'Mark All As Read').tap();
  await expect(page.getByText('All notifications marked read.')).toBeVisible();
  await page.waitForTimeout(500);
  // The reload shows that the marks and the deletion were stored and not just drawn.
  await page.reload();
  await expect(meeting).not.toHaveAccessibleName(/Unread\.$/);
  await expect(password).toHaveCount(0);
  await page.getByRole('radio', { name: /^Unread/ }).tap();
  await expect(page.getByText('No unread notifications')).toBeVisible();
});
