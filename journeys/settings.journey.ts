import type { Page } from '@playwright/test';
import { makeTeacherClient } from '@/devserver/testing/testClient';
import type { NotificationPermission } from '@/platform/notifications.types';
import { addEarlierYear } from './earlierYear';
import { drag } from './finger';
import { expect, open, test } from './fixtures';
import { button, tap, useKeys } from './pressing';
import { readServer } from './serverRecords';

const theme = (page: Page) => page.getByRole('slider', { name: 'App theme' });

/** The page's own colour tells which scheme it is drawn in. */
const isDark = (page: Page) =>
  page.evaluate(() => {
    const title = [...document.querySelectorAll('[role=heading],h1,h2')].at(-1);
    const [red = 0] =
      getComputedStyle(title as Element)
        .color.match(/\d+/g)
        ?.map(Number) ?? [];
    return red > 128;
  });

const answerPermission = (page: Page, answer: NotificationPermission) =>
  page.evaluate((given) => {
    const tray = elomTest.notificationTray as {
      answerPermission: (permission: string) => void;
    };
    tray.answerPermission(given);
    // The teacher comes back from the phone's settings.
    document.dispatchEvent(new Event('visibilitychange'));
  }, answer);

test('theme, language and reminders are chosen, and are the same after a reload', async ({
  teacherPage: page,
}) => {
  await open(page, '/settings');
  await button(page, /^Theme\. Light/).tap();
  // The sheet is still rising.
  await page.waitForTimeout(800);
  const box = await theme(page).boundingBox();
  if (!box) throw new Error('The theme slider is not there.');
  const y = box.y + box.height / 2;
  const stop = (index: number): [number, number] => [box.x + (box.width * (index + 0.5)) / 3, y];
  await drag(page, stop(0), stop(1));
  await expect(theme(page)).toHaveAttribute('aria-valuetext', 'Dark');
  await page.touchscreen.tap(...stop(2));
  await expect(theme(page)).toHaveAttribute('aria-valuetext', 'Follow phone settings');
  await theme(page).press('ArrowLeft');
  await expect(theme(page)).toHaveAttribute('aria-valuetext', 'Dark');
  expect(await isDark(page)).toBe(true);
  await button(page, 'Close Theme').tap();

  await answerPermission(page, 'undetermined');
  await button(page, /^Class Reminders/).tap();
  const reminders = page.getByRole('switch', { name: /^Class Reminders\. .* 10 minutes/ });
  await expect(reminders).not.toBeChecked();
  await answerPermission(page, 'denied');
  await expect(page.getByText('Notifications are off for ELOM')).toBeVisible();
  await expect(reminders).toBeDisabled();
  await answerPermission(page, 'granted');
  await expect(reminders).toBeChecked();
  await page.getByRole('radio', { name: '30 minutes before' }).tap();
  await expect(page.getByText(/you are reminded at 7:00 AM/)).toBeVisible();
  await button(page, 'Close Class Reminders').tap();

  await useKeys(button(page, /^Language\. English/));
  await tap(page.getByRole('radio', { name: /^Filipino/ }));
  await expect(page.getByRole('heading', { name: 'Mga setting' }).first()).toBeVisible();
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Mga setting' }).first()).toBeVisible();
  expect(await isDark(page)).toBe(true);
  await button(page, /^Mga paalala sa klase/).tap();
  await expect(page.getByRole('radio', { name: /^30 / })).toBeChecked();
});

test('a new photo, title and nickname reach the server and the other screens', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  await open(page, '/profile');
  await button(page, 'Personal details').tap();
  const save = button(page, 'Save Changes');
  await expect(save).toBeDisabled();
  const chooser = page.waitForEvent('filechooser');
  await page.waitForTimeout(400);
  await button(page, 'Choose profile photo').tap();
  await (await chooser).setFiles('assets/icons/favicon.png');
  await page.getByLabel('Last Name, required').fill('Villareal');
  await page.getByLabel('Nickname, optional').fill('Andie');
  await button(page, 'Cancel Editing').tap();
  await expect(page.getByText('Discard profile changes?')).toBeVisible();
  await page.waitForTimeout(400);
  await button(page, 'Keep Editing').tap();

  await network.cut();
  await save.tap();
  await expect(page.getByText(/^Could not save/)).toBeVisible({ timeout: 45_000 });
  await expect(page.getByLabel('Nickname, optional')).toHaveValue('Andie');
  await network.restore();
  await save.tap();
  await expect(page.getByText('Profile updated.')).toBeVisible({ timeout: 45_000 });
  await expect(page.getByRole('heading', { name: /Andrea Villareal \(Andie\)$/ })).toBeVisible();

  const client = await makeTeacherClient(backend.url);
  const { data } = await client.auth.getUser();
  expect(data.user?.user_metadata).toMatchObject({
    full_name: 'Andrea Villareal',
    nickname: 'Andie',
    avatar_path: expect.stringMatching(/\.jpg$/),
  });
  await open(page, '/');
  await expect(page.getByText(/Andie!/)).toBeVisible();
});

test('the classes of an earlier year are seen until the active one is followed again', async ({
  teacherPage: page,
  backend,
}) => {
  const classes = page.getByRole('button', { name: /\. \d+ students/ }).filter({ visible: true });
  const year = (name: RegExp) => page.getByRole('radio', { name });
  await addEarlierYear(backend.url, 'Mathematics');
  await open(page, '/sync');
  await button(page, 'Sync Now').tap();

  // The phone has what the server has, of every workspace and year.
  await open(page, '/settings?section=storage');
  for (const [table, name] of Object.entries({
    ...{ classes: 'Classes', students: 'Students', attendance: 'Attendance records' },
    ...{ grade_items: 'Assessments', grade_scores: 'Grade scores', enrollments: 'Enrollments' },
  })) {
    const count = (await readServer(backend.url, table)).length.toLocaleString('en');
    await expect(page.getByRole('img', { name: `${name}. ${count}`, exact: true })).toBeVisible();
  }

  await open(page, '/settings?section=school-year');
  await expect(year(/^Follow active/)).toBeChecked();
  await useKeys(year(/^2025-2026\. Previous/));
  await expect(year(/^2025-2026/)).toBeChecked();
  await open(page, '/classes');
  await expect(classes).toHaveCount(1);
  await page.reload();
  await expect(classes).toHaveCount(1);
  await open(page, '/settings?section=school-year');
  await year(/^Follow active/).tap();
  await open(page, '/classes');
  await expect(classes).toHaveCount(6);
});
