import type { Page } from '@playwright/test';
import { expect, fillPhone, open, openAbove, test } from './fixtures';
import { button, tapTwice, useKeys } from './pressing';
import { returnAfter } from './returnAfter';
import { classAddress, readServer } from './serverRecords';

const learnerMark = (page: Page, status: string) => button(page, new RegExp(`^Mark .* ${status}$`));
const rowMark = (page: Page, status: string) =>
  page.getByRole('radio', { name: new RegExp(`^Mark .* ${status}$`) });

/** The time in which a teacher sees who comes next. What is tapped earlier doesn't count. */
const nextLearner = (page: Page) => page.waitForTimeout(250);

/** A text of the screen on top; those beneath stay in the page. */
const onTop = (page: Page, text: string | RegExp) => page.getByText(text).last();

async function openRegister(page: Page): Promise<number> {
  await button(page, 'Record for this class').tap();
  await button(page, 'Take Attendance').tap();
  return learnersOf(page);
}

/** How many learners the register has that is open. */
async function learnersOf(page: Page): Promise<number> {
  const marked = await page
    .getByText(/^\d+ of \d+ marked$/)
    .last()
    .textContent();
  return Number(marked?.split(' ')[2]);
}

/** The figure that stands above a label of the overview. */
async function figure(page: Page, label: string): Promise<number> {
  const shown = page.getByText(label, { exact: true }).last().locator('xpath=..');
  return Number.parseFloat((await shown.innerText()).replace(/^\D*/, ''));
}

/** Whose marks of the first day the server has for a class, each as often as it has one. */
async function markedOnServer(backendUrl: string, classAddress: string) {
  const marks = await readServer(backendUrl, 'attendance');
  return marks
    .filter(
      ({ class_id, date }) => classAddress.endsWith(String(class_id)) && date === '2026-09-15',
    )
    .map(({ student_id }) => student_id);
}

test('a day is marked one by one and finished as a list, and an earlier one is corrected', async ({
  teacherPage: page,
  backend,
}) => {
  await open(page, await classAddress(backend.url, 'Mathematics'));
  const total = await openRegister(page);
  const place = await learnerMark(page, 'Present').boundingBox();
  await learnerMark(page, 'Present').tap();
  await expect(onTop(page, `Student 2 of ${total}`)).toBeVisible();
  await expect(button(page, 'Save Attendance')).toBeVisible();
  // A thumb that marks one after another meets the same mark each time.
  expect(await learnerMark(page, 'Present').boundingBox()).toEqual(place);
  // A tap right after a mark is taken for the second one of a hurried hand.
  await page.waitForTimeout(250);
  await button(page, 'Undo Last Mark').tap();
  await expect(onTop(page, `0 of ${total} marked`)).toBeVisible();
  await nextLearner(page);
  await button(page, /^Skip .* For Now$/).tap();
  await nextLearner(page);
  await learnerMark(page, 'Late').tap();
  await nextLearner(page);
  await learnerMark(page, 'Excused').tap();
  await page.getByRole('tab', { name: 'Class List' }).tap();
  await button(page, `Mark the Rest Present (${total - 2})`).tap();
  await expect(onTop(page, `${total - 2} more marked present.`)).toBeVisible();
  await rowMark(page, 'Absent').first().tap();
  await expect(onTop(page, `${total - 2} more marked present.`)).toBeHidden();
  await button(page, /^Add a note for/)
    .first()
    .tap();
  await page.getByLabel('Note, optional').tap();
  await page.keyboard.type('Fever');
  await button(page, 'Done').tap();
  await button(page, 'Save Attendance').tap();
  const saved = `Saved on device: ${total - 3} present, 1 late, 1 absent, 1 excused. Ready to sync.`;
  await expect(onTop(page, saved)).toBeVisible();
  await expect(onTop(page, `All ${total} students marked`)).toBeVisible();

  await button(page, /^Attendance/).tap();
  await expect(onTop(page, 'Recorded days')).toBeVisible();
  const days = await figure(page, 'Recorded days');
  const absences = await figure(page, 'Absent');
  await button(page, /^Review \/ Edit Register/)
    .nth(1)
    .tap();
  await rowMark(page, 'Absent')
    .and(page.getByRole('radio', { checked: false }))
    .first()
    .tap();
  await button(page, 'Save Attendance').tap();
  await expect.poll(() => figure(page, 'Absent')).toBe(absences + 1);

  await button(page, /^Review \/ Edit Register/)
    .nth(1)
    .tap();
  const search = page.getByLabel('Search students').last();
  await search.fill('Nobody');
  await button(page, 'Earlier Day').tap();
  await button(page, 'Later Day').tap();
  await expect(search).toHaveValue('');
  await expect(onTop(page, 'Sep 14, 2026')).toBeVisible();
  // Between days with and without marks, the arrows stay beneath the finger.
  await tapTwice(button(page, 'Earlier Day'));
  await expect(onTop(page, 'Sep 12, 2026')).toBeVisible();
  await tapTwice(button(page, 'Later Day'));
  await expect(onTop(page, 'Sep 14, 2026')).toBeVisible();
  await button(page, 'Clear All Marks').tap();
  await button(page, 'Clear Register').tap();
  await expect(onTop(page, 'Attendance register cleared.')).toBeVisible();
  await button(page, 'Back To Class').tap();
  await expect(button(page, 'Record for this class')).toBeVisible();
  await button(page, /^Attendance/).tap();
  await expect.poll(() => figure(page, 'Recorded days')).toBe(days - 1);
});

test('unsaved marks outlast leaving, another register above them, midnight and a full phone', async ({
  teacherPage: page,
  backend,
}) => {
  await open(page, await classAddress(backend.url, 'Mathematics'));
  const total = await openRegister(page);
  await learnerMark(page, 'Late').tap();
  await button(page, 'Back To Class').tap();
  await button(page, 'Stay').tap();
  await learnerMark(page, 'Absent').tap();
  await button(page, 'Back To Class').tap();
  await button(page, 'Leave').tap();
  await openRegister(page);
  await expect(onTop(page, `Student 3 of ${total}`)).toBeVisible();

  const science = await classAddress(backend.url, 'Science');
  await openAbove(page, `${science}/attendance`);
  await expect(onTop(page, /^Science · /)).toBeVisible();
  await expect(onTop(page, /^0 of \d+ marked$/)).toBeVisible();
  await learnerMark(page, 'Excused').last().tap();
  await page.goBack();
  await expect(onTop(page, `2 of ${total} marked`)).toBeVisible();
  await learnerMark(page, 'Present').tap();

  await returnAfter(page, 20);
  await expect(onTop(page, 'Choose date')).toBeVisible();
  await expect(onTop(page, 'Sep 15, 2026')).toBeVisible();
  await button(page, 'Save Attendance').tap();
  await expect(onTop(page, `Save with ${total - 3} unmarked?`)).toBeVisible();
  const makeRoom = await fillPhone(page);
  await button(page, 'Save Anyway').tap();
  await expect(onTop(page, 'Could not save attendance.')).toBeVisible();
  await makeRoom();
  await button(page, 'Save Attendance').tap();
  await button(page, 'Save Anyway').tap();
  await expect(
    page.getByText(
      `Saved on device: 1 present, 1 late, 1 absent. ${total - 3} still unmarked. Ready to sync.`,
    ),
  ).toBeVisible();
});

test('marks left by the phone’s back are there after another register, midnight and a restart', async ({
  teacherPage: page,
  backend,
}) => {
  const mathematics = await classAddress(backend.url, 'Mathematics');
  await open(page, mathematics);
  const total = await openRegister(page);
  await learnerMark(page, 'Late').tap();
  await nextLearner(page);
  await learnerMark(page, 'Absent').tap();
  await expect(onTop(page, `2 of ${total} marked`)).toBeVisible();
  await page.goBack();
  await open(page, await classAddress(backend.url, 'Science'));
  await openRegister(page);
  await useKeys(page.getByRole('tab', { name: 'Class List' }));
  await button(page, 'Mark All Present').tap();
  await button(page, 'Save Attendance').tap();
  await expect(onTop(page, /^Saved on device/)).toBeVisible();
  // The way back to the class would end the next one.
  await expect(button(page, 'Record for this class')).toBeVisible();

  await returnAfter(page, 20);
  await page.goto(`${mathematics}/attendance?date=2026-09-15`);
  await expect(onTop(page, 'Choose date')).toBeVisible();
  await expect(onTop(page, `2 of ${total} marked`)).toBeVisible();
  await expect(onTop(page, `Student 3 of ${total}`)).toBeVisible();
  await button(page, 'Save Attendance').tap();
  await button(page, 'Save Anyway').tap();
  await expect(onTop(page, /^Saved on device: 1 late, 1 absent\./)).toBeVisible();
  const marked = () => markedOnServer(backend.url, mathematics);
  await expect.poll(async () => (await marked()).length).toBe(2);

  await page.goto(`${mathematics}/attendance?date=2026-09-15`);
  await expect(onTop(page, `2 of ${total} marked`)).toBeVisible();
  expect(new Set(await marked()).size).toBe(2);
  await learnerMark(page, 'Excused').tap();
  await button(page, 'Earlier Day').tap();
  await button(page, 'Discard And Change').tap();
  await expect(onTop(page, 'Sep 14, 2026')).toBeVisible();
  await button(page, 'Later Day').tap();
  await expect(onTop(page, `2 of ${total} marked`)).toBeVisible();

  // Without unsaved marks, today's register turns to the new day, and no other.
  await returnAfter(page, 24);
  await button(page, 'Later Day').tap();
  await expect(onTop(page, 'Sep 16, 2026')).toBeVisible();
  await button(page, 'Later Day').tap();
  await expect(onTop(page, 'Today')).toBeVisible();
  await button(page, /^Skip .* For Now$/).tap();
  await returnAfter(page, 24);
  await expect(onTop(page, 'Sep 18, 2026')).toBeVisible();
  await button(page, 'Earlier Day').tap();
  await expect(onTop(page, 'Choose date')).toBeVisible();
  // The phone's clock was ahead. No day to come can be recorded.
  await returnAfter(page, -48);
  await expect(onTop(page, 'Sep 16, 2026')).toBeVisible();
  await expect(onTop(page, 'Today')).toBeVisible();
  await button(page, 'Back To Class').tap();
  await expect(button(page, 'Record for this class')).toBeVisible();
});

test('marks saved offline are there after a restart, and reach the server once', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const address = await classAddress(backend.url, 'Mathematics');
  await open(page, `${address}/attendance`);
  const total = await learnersOf(page);
  await network.cut();
  await useKeys(page.getByRole('tab', { name: 'Class List' }));
  await useKeys(button(page, 'Mark All Present'));
  await useKeys(rowMark(page, 'Absent').first());
  await useKeys(rowMark(page, 'Late').nth(1));
  await button(page, 'Save On Device').tap();
  await expect(
    page.getByText(`Saved on device (${total} marked): ${total - 2} present, 1 late, 1 absent.`),
  ).toBeVisible();
  // No page lay beneath the register, so its save leads to the class.
  await expect(onTop(page, `All ${total} students marked`)).toBeVisible();

  await page.goto(`${address}/attendance`);
  await expect(onTop(page, 'Every student marked').first()).toBeVisible();
  await network.restore();
  const marked = () => markedOnServer(backend.url, address);
  await expect.poll(async () => (await marked()).length).toBe(total);
  expect(new Set(await marked()).size).toBe(total);
});
