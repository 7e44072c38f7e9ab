/*
 * Drives the teacher's Home page through a browser and judges it by its accessible names and
 * texts. The first test lets one school day pass by moving the clock with `returnAfter`, and what
 * it marks in a register must show in the counts it reads next. The others start from an empty
 * account, change the grading period, change classes on the server and reload, or break tables on
 * the phone and mend them one by one. `card` looks at visible copies alone, because a page that
 * lies beneath stays in the document.
 */
import type { Locator, Page } from '@playwright/test';
import { push, sendable } from '@/devserver/testing/syncCalls';
import { makeTeacherClient } from '@/devserver/testing/testClient';
import type { OpenStorage } from '@/platform/database/driver.types';
import { addScience } from './addScience';
import { expect, test } from './fixtures';
import { button, tap, useKeys } from './pressing';
import { returnAfter } from './returnAfter';
import { classAddress, readServer } from './serverRecords';

test.setTimeout(120_000);

/** What a screen reader says of a card or a row on Home; what lies beneath or beside is not meant. */
const card = (page: Page, name: string | RegExp) => button(page, name).filter({ visible: true });

/** Marks everybody in the register that is open, and saves it. */
async function markEverybody(page: Page) {
  // Matches a register in which nobody is marked yet. One that was partly marked before would
  // never show "0 of", and the helper would time out here.
  await page
    .getByText(/^0 of \d+ marked$/)
    .filter({ visible: true })
    .waitFor();
  await page.waitForTimeout(500);
  await page.getByRole('tab', { name: 'Class List' }).tap();
  await button(page, 'Mark All Present').tap();
  // Until then the page has not settled, and takes no further tap.
  await page.waitForTimeout(1000);
  // The button may speak of attendance or of the device, and either label is accepted.
  await button(page, /^Save (Attendance|On Device)/).tap();
}

/**
 * Something may lie above a picture that is there by all other signs: only its pixels tell. A picture
 * takes many times the bytes of the plain tile behind it.
 */
async function expectSeen(picture: Locator) {
  await picture.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  // Takes both shots anew until the ratio passes, so a picture that is still loading gets further
  // tries. Shots of 30,000 and 6,000 bytes give 5 and pass; a covered picture looks the same in
  // both, gives about 1 and fails.
  await expect
    .poll(async () => {
      const seen = await picture.screenshot();
      // The style holds for this one shot. Opacity leaves the layout as it is, so both shots cover
      // the same area and differ in the picture alone.
      const hidden = await picture.screenshot({ style: 'img { opacity: 0 !important }' });
      return seen.length / hidden.length;
    })
    .toBeGreaterThan(2);
}

test('a school day by the clock, from before the first class to after the last', async ({
  teacherPage: page,
}) => {
  await expect(page.getByRole('img', { name: /^Good morning, Ms\. Villanueva!/ })).toBeVisible();
  // The pattern takes 40 to 49 minutes, so the time the test itself uses up does no harm. With
  // Mathematics at 7:30, the clock stands between 6:41 and 6:50.
  await expect(page.getByText(/^starts in 4\d min$/)).toBeVisible();
  await expect(card(page, /^Up next: Mathematics.*0 of \d+ students marked/)).toBeVisible();
  await expect(page.getByText('2 later today')).toBeVisible();
  await button(page, 'Take Attendance').tap();
  await markEverybody(page);
  await expect(card(page, /^Up next: Mathematics.*All \d+ students marked/)).toBeVisible();

  // One hour on, it is about 7:45: Mathematics has begun, and English at 10:00 is some 2 hours 15
  // minutes away, which fits "2 hr 1\d min".
  await returnAfter(page, 1);
  await expect(card(page, /^Ongoing class: Mathematics.*ends in 4\d min/)).toBeVisible();
  await expect(card(page, /^English, .*Next · in 2 hr 1\d min/)).toBeVisible();

  // The hours count from the last return and not from the start of the test: about 7:45 becomes
  // 11:45, when English has begun but its register is still empty.
  await returnAfter(page, 4);
  await expect(page.getByText('1 of 3 recorded')).toBeVisible();
  await expect(card(page, /^English\. .* unmarked\. Finish attendance$/)).toBeVisible();
  await card(page, /^Finish Attendance\. English · Grade 7 – Narra\. \d+ unmarked$/).tap();
  await markEverybody(page);
  await expect(page.getByText('2 of 3 recorded')).toBeVisible();
  // Once the English register is saved, the prompt must be gone from sight and not merely show a
  // lower number.
  await expect(card(page, /^Finish Attendance/)).toHaveCount(0);

  await returnAfter(page, 6);
  await expect(page.getByRole('img', { name: /^Good afternoon/ })).toBeVisible();
  await expect(page.getByText('Classes are over for today')).toBeVisible();
  // Mathematics and English were marked above. The third register was left alone on purpose, so
  // one of three remains in the evening.
  await expect(page.getByText('1 of 3 registers still need marks.')).toBeVisible();

  // The school's foundation day, a Friday.
  await returnAfter(page, 16.5 * 24);
  // About 17:45 on Tuesday, September 15, plus sixteen and a half days is the early morning of
  // Friday, October 2.
  await expect(page.getByText('No classes today', { exact: true })).toBeVisible();
  await expect(
    page.getByText(/^School foundation day Next: .* on Saturday at 9:00 AM\.$/),
  ).toBeVisible();
  await card(page, 'See This Week').tap();
  await expect(page.getByText('Friday · Today')).toBeVisible();
  await expect(page.getByText('School foundation day', { exact: true })).toBeVisible();
  await expectSeen(page.locator('img[src*="/subjects/"]').first());
});

test.describe('a new teacher on a Saturday', () => {
  // September 19 is a Saturday, and the new class meets on Monday. Home must therefore name it as
  // the next class while today stays empty.
  test.use({ seed: 'new', startsAt: '2026-09-19T10:00:00+08:00' });

  test('creates the first class from Home and finds it there', async ({ teacherPage: page }) => {
    await useKeys(card(page, 'Create Class'));
    await addScience(page, tap);
    // Home's own "Create Class" may still be in the document beneath the form, so the last one is
    // taken.
    await button(page, 'Create Class').last().tap();
    // The address of the new class ends in its 36-character id. Waiting for it keeps "Go Back"
    // from being tapped before the class exists.
    await page.waitForURL(/\/classes\/[0-9a-f-]{36}$/);
    await button(page, 'Go Back').tap();
    await expect(page.getByText('No classes scheduled today')).toBeVisible();
    await expect(page.getByText(/^Next: Science on Monday at /)).toBeVisible();
    await expect(page.getByText('Nothing needs your attention')).toBeVisible();
  });
});

test('the performance card follows the teacher’s choice, until another workspace is opened', async ({
  teacherPage: page,
}) => {
  const period = card(page, /Change grading period$/);
  // Keeps what stands before the first full stop of the label: "Quarter 2. Change grading period"
  // would give "Quarter 2".
  const chosen = async () => (await period.getAttribute('aria-label'))?.split('.')[0];
  const average = page.getByRole('img', { name: /^Class average for / });
  await expect(average).toHaveAccessibleName(/^Class average for Quarter 2: \d/);
  // "Term 2" comes last for a reason: it cannot match /^Quarter/, so the check after the switch
  // shows that the choice was not carried into the other workspace.
  for (const name of ['Quarter 1', 'Term 2']) {
    await period.tap();
    await page.getByRole('radio', { name }).tap();
    await expect(average).toHaveAccessibleName(new RegExp(`^Class average for ${name}: `));
  }
  await button(page, 'Open Menu').tap();
  await page.getByRole('button', { name: /Switch Workspace$/ }).tap();
  await page.getByRole('radio', { name: /^San Roque/ }).tap();
  await expect.poll(chosen).toMatch(/^Quarter/);
  await expect(card(page, /^Up next: Values Education/)).toBeVisible();
});

test('the schedule shows the classes of any day', async ({ teacherPage: page, backend }) => {
  const classes = await readServer(backend.url, 'classes');
  // Builds the row to send from the one the server holds, with the given values changed. The class
  // is found by its subject, as its address ends in the row's id.
  const change = async (subject: string, values: object) => {
    const address = await classAddress(backend.url, subject);
    return sendable(classes.find(({ id }) => address.endsWith(String(id))) ?? { id: '' }, values);
  };
  const updated = [
    // From 9:00 to 11:00, when English begins at 10:00.
    await change('Computer Programming', { meeting_days: ['tue'] }),
    await change('Araling Panlipunan', { meeting_days: null }),
  ];
  expect(await push(await makeTeacherClient(backend.url), { classes: { updated } })).toBe(
    'applied',
  );
  // The change was made on the server, so the phone has to fetch it after the reload; hence the
  // long timeout. Computer Programming now meets on Tuesday too, which makes 3 later classes where
  // the first test saw 2, and 4 with Mathematics.
  await page.reload();
  await expect(page.getByText('3 later today')).toBeVisible({ timeout: 60_000 });

  await card(page, 'Full Schedule').tap();
  await card(page, 'View Schedules').tap();
  await expect(
    page.getByRole('img', {
      name: 'Today, Tuesday, September 15, 2026. 4 class meetings. Next: Mathematics at 7:30 AM · Room 204',
    }),
  ).toBeVisible();
  await expect(card(page, /^Mathematics\. .* Later today\. Open class$/).last()).toBeVisible();

  await expect(page.getByText(/^Some class times overlap/)).toBeVisible();
  // An overlap concerns both classes, so the earlier and the later one must each carry the
  // warning.
  for (const subject of ['Computer Programming', 'English']) {
    await expect(
      card(page, new RegExp(`^${subject}\\..* Time conflict\\. Open class$`)),
    ).toBeVisible();
  }
  await expect(page.getByRole('heading', { name: 'Meeting days not set' })).toBeVisible();
  await expect(card(page, /^Araling Panlipunan\./)).toBeVisible();

  // The label begins with September 14, the Monday of this week, although today is the 15th.
  await card(page, /^Choose date, Sep 14/).tap();
  await page.getByRole('button', { name: 'Next Month' }).tap();
  // While the page still turns, the tap's own scrolling would turn it once more.
  await page.waitForTimeout(1000);
  await card(page, /^Friday, October 2, 2026/)
    .last()
    .tap();
  await expect(page.getByRole('heading', { name: 'Friday, October 2' })).toBeVisible();
  await expect(page.getByText('No classes on this date')).toBeVisible();
  await expect(page.getByText('School foundation day')).toBeVisible();
});

/** Renames a table of the phone's records: what asks for it by its old name fails. */
const renameTable = (page: Page, from: string, to: string) =>
  page.evaluate(async (statement) => {
    // Works on the phone's database directly, behind the app's back: Home notices nothing until it
    // reads again. The statement is handed over as an argument because a function run in the page
    // cannot see the variables of the test.
    const { writer } = await (elomTest.openStorage as OpenStorage)('');
    await writer.runAll([statement]);
  }, `ALTER TABLE ${from} RENAME TO ${to}`);

test('what can’t be read says so, and is read again on request', async ({ teacherPage: page }) => {
  // The name is written "Class average" when figures are there and "Class Average" when they could
  // not be read. Accepting both lets one locator follow the card through failure and recovery.
  const average = page.getByRole('img', { name: /^Class [Aa]verage/ });
  const calendar = page.getByText('The school calendar could not load');
  const reminders = page.getByText('Some reminders are unavailable');
  await expect(average).toHaveAccessibleName(/from \d+ computed grades$/);
  await renameTable(page, 'at_risk_flags', 'lost_flags');
  await renameTable(page, 'school_days', 'lost_days');
  await page.reload();
  await expect(page.getByText('Your overview could not load')).toBeVisible();
  await expect(average).toHaveAccessibleName('Class Average: Could not read these reports');

  // Mends one of the two tables. The overview and the average must recover while the calendar and
  // the reminders still report their failure, so one broken table does not take the whole page
  // down.
  await renameTable(page, 'lost_flags', 'at_risk_flags');
  await card(page, 'Try Again').tap();
  await expect(card(page, /^Up next: Mathematics/)).toBeVisible();
  await expect(average).toHaveAccessibleName(/from \d+ computed grades$/);
  await expect(calendar).toBeVisible();
  await expect(reminders).toBeVisible();

  await renameTable(page, 'lost_days', 'school_days');
  // One tap is enough for both: the reminders and the calendar messages must go.
  await card(page, 'Retry Reminders').tap();
  await expect(card(page, /^Record .* unscored$/).first()).toBeVisible();
  await expect(calendar).toBeHidden();
  await expect(reminders).toBeHidden();
});
