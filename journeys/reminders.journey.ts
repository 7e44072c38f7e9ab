import type { Page } from '@playwright/test';
import type { makeNotificationTray } from '@/platform/notificationTray';
import { expect, open, openAbove, test } from './fixtures';
import { button } from './pressing';
import { returnAfter } from './returnAfter';
import { classAddress } from './serverRecords';

test.setTimeout(120_000);

type Tray = ReturnType<typeof makeNotificationTray>;

const MANILA = {
  timeZone: 'Asia/Manila',
  day: 'numeric',
  hour: 'numeric',
  minute: '2-digit',
} as const;

/** What waits in the phone's tray, such as "16, 7:20 AM: Mathematics starts in 10 minutes". */
async function waiting(page: Page): Promise<string[]> {
  const reminders = await page.evaluate(() =>
    (elomTest.notificationTray as Tray).waiting().map(({ atMs, title }) => ({ atMs, title })),
  );
  return reminders.map(
    ({ atMs, title }) => `${new Date(atMs).toLocaleString('en-US', MANILA)}: ${title}`,
  );
}

const tapReminder = (page: Page, register: string) =>
  page.evaluate((url) => {
    (elomTest.notificationTray as Tray).tap({ data: { kind: 'class-reminder', url } });
  }, `${register}/attendance?date=2026-09-15`);

test('the phone reminds of every class for weeks ahead, but of none on a closed day', async ({
  teacherPage: page,
  backend,
}) => {
  await expect
    .poll(async () => (await waiting(page))[0])
    .toBe('15, 7:20 AM: Mathematics starts in 10 minutes');
  const first = await waiting(page);
  // Both workspaces count: 18 and 4 meetings a week. A phone keeps no more than 64 reminders.
  const untilThe28th = first.filter((reminder) => /^(1[5-9]|2[0-8]), /.test(reminder));
  expect(untilThe28th).toHaveLength(2 * 22);
  expect(first).toHaveLength(64);

  await open(page, `${await classAddress(backend.url, 'Mathematics')}/edit`);
  await page.getByRole('checkbox', { name: 'Tuesday' }).tap();
  await button(page, 'Save Changes').tap();
  await expect
    .poll(async () => (await waiting(page))[0])
    .toBe('15, 9:50 AM: English starts in 10 minutes');

  // The second Friday from then on is the school's foundation day.
  await returnAfter(page, 4 * 24);
  await expect.poll(async () => (await waiting(page))[0]).toMatch(/^19, /);
  const fridays = (await waiting(page)).filter((reminder) => /^(25|2), /.test(reminder));
  expect(fridays.map((reminder) => reminder.split(',')[0])).toEqual(['25', '25', '25', '25']);

  await page.evaluate(() => {
    localStorage.setItem('elom.reminders', JSON.stringify({ enabled: true, leadMinutes: 30 }));
    localStorage.setItem(
      'elom.device-preferences.v1',
      JSON.stringify({ theme: 'light', language: 'fil' }),
    );
  });
  await page.reload();
  await expect
    .poll(async () => (await waiting(page))[0])
    .toBe('19, 8:30 AM: Computer Programming: magsisimula sa loob ng 30 minuto');

  await open(page, '/sync-account');
  await button(page, /^Sign In Again$|^Mag-sign in muli$/).tap();
  await expect.poll(() => waiting(page)).toEqual([]);
});

test('a tapped reminder opens its register from any workspace, above unsaved marks, which stay', async ({
  teacherPage: page,
  backend,
}) => {
  const mathematics = await classAddress(backend.url, 'Mathematics');
  const values = await classAddress(backend.url, 'Values Education');
  const subtitle = (text: string) => page.getByText(text).filter({ visible: true }).first();
  const marked = () => page.getByText(/^1 of \d+ marked$/).filter({ visible: true });

  // The app was closed.
  await page.reload();
  await page.waitForFunction(() => globalThis.elomTest?.notificationTray);
  await tapReminder(page, values);
  await expect(subtitle('Values Education · Grade 10 – Luna')).toBeVisible();
  await expect(page.getByText(/^0 of \d+ marked$/)).toBeVisible();

  // What lay beneath is as it was left, in its own workspace.
  await page.goBack();
  await expect(button(page, /^Up next: Mathematics/)).toBeVisible();
  for (const link of ['/reset-password', '/auth-callback']) await openAbove(page, link);
  await tapReminder(page, mathematics);
  await expect(subtitle('Mathematics · Grade 8 – Sampaguita')).toBeVisible();
  await button(page, 'Back To Class').tap();
  await button(page, 'Go Back').tap();
  await expect(button(page, /^Up next: Mathematics/)).toBeVisible();
  await open(page, mathematics);
  await button(page, /^Record for this class/).tap();
  const sheet = page.getByRole('dialog');
  await expect(sheet).toBeVisible();
  await tapReminder(page, values);
  await expect(subtitle('Values Education · Grade 10 – Luna')).toBeVisible();
  await expect(sheet).toBeHidden();
  await page.goBack();
  await expect(sheet).toBeVisible();
  await sheet.getByRole('button', { name: /^Close/ }).tap();
  await expect(button(page, 'Edit Class')).toBeVisible();

  await open(page, mathematics);
  await tapReminder(page, mathematics);
  await expect(subtitle('Mathematics · Grade 8 – Sampaguita')).toBeVisible();
  await tapReminder(page, mathematics);
  await page.goBack();
  await expect(button(page, 'Edit Class')).toBeVisible();
  await tapReminder(page, mathematics);
  await button(page, /^Mark .* Late$/).tap();
  await expect(marked()).toBeVisible();
  await tapReminder(page, values);
  await expect(subtitle('Values Education · Grade 10 – Luna')).toBeVisible();
  await page.waitForTimeout(1000);
  await button(page, 'Back To Class').last().tap();
  await expect(page.getByRole('heading', { name: 'Values Education' })).toBeVisible();
  await button(page, 'Go Back').tap();
  await expect(subtitle('Mathematics · Grade 8 – Sampaguita')).toBeVisible();
  await expect(marked()).toBeVisible();
});
