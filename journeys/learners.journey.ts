import type { Locator, Page } from '@playwright/test';
import { push, sendable } from '@/devserver/testing/syncCalls';
import { makeTeacherClient } from '@/devserver/testing/testClient';
import { addScience } from './addScience';
import { expect, fillPhone, open, test } from './fixtures';
import { isInSight, roomBelow } from './inSight';
import { button, tap, useKeys } from './pressing';
import { classAddress, readServer } from './serverRecords';

type Learner = { first: string; last: string; id: string };

const ANA: Learner = { first: 'Ana', last: 'Reyes', id: '136728140987' };
const BEN: Learner = { first: 'Ben', last: 'Cruz', id: '42' };
const CARLA: Learner = { first: 'Carla', last: 'Dizon', id: '0043' };

const firstName = (page: Page) => page.getByLabel('First Name, required');
const schoolId = (page: Page) => page.getByLabel('LRN / School ID, required');

/** The points between the end of one part of the screen and the start of the other. */
async function gap(upper: Locator, lower: Locator): Promise<number> {
  const [above, below] = [await upper.boundingBox(), await lower.boundingBox()];
  return above && below ? below.y - above.y - above.height : Number.NaN;
}

/** Types a learner as from a paper list: the return key leads on, and saves in the end. */
async function typeLearner(page: Page, { first, last, id }: Learner) {
  const { keyboard } = page;
  await expect(firstName(page)).toBeFocused();
  for (const text of [first, '', last, '', id]) {
    await expect.poll(() => isInSight(page)).toBe(true);
    await keyboard.type(text);
    await keyboard.press('Enter');
  }
}

test.describe('a new class', () => {
  test.use({ seed: 'new' });

  for (const [way, press] of Object.entries({ touch: tap, keys: useKeys })) {
    test(`gets its learners one after another by ${way}`, async ({ teacherPage: page }) => {
      await open(page, '/classes/new');
      await addScience(page, press);
      await press(button(page, 'Create Class'));
      await page.waitForURL(/\/classes\/[0-9a-f-]{36}$/);
      const add = button(page, 'Add Student');
      const addNext = async () => {
        // The keyboard is back where the next learner begins.
        if (press === useKeys) await expect(add).toBeFocused();
        await press(add);
      };

      await press(add);
      // What a small phone's keyboard leaves of the screen.
      await page.setViewportSize({ width: 360, height: 350 });
      await expect(firstName(page)).toBeFocused();
      await press(add);
      await expect(page.getByText('This is required.')).toHaveCount(2);
      await expect(firstName(page)).toBeFocused();
      await schoolId(page).focus();
      await page.keyboard.type('1');
      await page.keyboard.press('Enter');
      await expect(page.getByText('Use 2–12 digits for the LRN or school ID.')).toBeVisible();
      await firstName(page).fill('');
      await schoolId(page).fill('');
      await firstName(page).focus();
      await typeLearner(page, ANA);
      await expect(page.getByText('1 enrolled')).toBeVisible();

      await addNext();
      await typeLearner(page, { ...BEN, id: ANA.id });
      const refusal = page.getByText(/^That identifier belongs to another/);
      // It leaves the field to correct in sight.
      await expect.poll(() => gap(schoolId(page), refusal)).toBeGreaterThan(0);
      await schoolId(page).fill('1');
      await schoolId(page).press('Enter');
      await expect(schoolId(page)).toHaveAttribute('aria-invalid', 'true');
      await expect(schoolId(page)).toBeFocused();
      await schoolId(page).fill(BEN.id);
      await schoolId(page).press('Enter');
      await expect(page.getByText('2 enrolled')).toBeVisible();

      await addNext();
      await typeLearner(page, BEN);
      const alreadyThere = page.getByText('This student is already enrolled in the class.');
      // The button's bar blurs what stands close above it.
      await expect.poll(() => roomBelow(alreadyThere, add)).toBeGreaterThan(40);
      await expect(schoolId(page)).toBeFocused();
      await firstName(page).fill('');
      await page.getByLabel('Last Name, required').fill('');
      await schoolId(page).fill('');
      await firstName(page).focus();
      await typeLearner(page, CARLA);
      await expect(page.getByText('3 enrolled')).toBeVisible();

      await press(button(page, 'Record for this class'));
      await press(button(page, 'Take Attendance'));
      await expect(page.getByText('Student 1 of 3')).toBeVisible();
    });
  }
});

test('a learner is renamed and gets another face offline, and the server learns of both', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const joined = await classAddress(backend.url, 'Filipino');
  await open(page, `${joined}/students/new`);
  await expect(
    page.getByText('Your school administrator manages this class and its roster.'),
  ).toBeVisible();

  const address = await classAddress(backend.url, 'Mathematics');
  await open(page, address);
  await button(page, 'Class Actions').tap();
  await button(page, 'Manage Enrollments').tap();
  await network.cut();
  await button(page, /^Edit Student/)
    .first()
    .tap();
  await firstName(page).fill('Maria Corazon');
  await button(page, 'Go Back').tap();
  await button(page, 'Keep Editing').tap();

  await button(page, 'Customize student profile').tap();
  await expect(button(page, 'Save profile')).toBeDisabled();
  await page.getByText(/^Personas by Draftbit/).tap({ trial: true });
  await page.getByRole('radio', { name: /^Initials/ }).tap();
  await page.getByRole('radio', { name: /^Personas/ }).tap();
  await page.getByRole('radio', { name: 'Look 4' }).tap();
  await page.getByRole('radio', { name: 'Peach' }).tap();
  const makeRoom = await fillPhone(page);
  await button(page, 'Save profile').tap();
  const sheet = page.getByRole('dialog');
  await expect(sheet.getByText('Could not update this profile.')).toBeVisible();
  await makeRoom();
  await button(page, 'Save profile').tap();
  await expect(page.getByText('Student profile updated.')).toBeVisible();
  await button(page, 'Save Changes').tap();
  await expect(page.getByText('Student saved')).toBeVisible();

  await page.goto(address);
  await expect(page.getByText(/, Maria Corazon$/)).toBeVisible();
  await network.restore();
  const renamed = async () => {
    const students = await readServer(backend.url, 'students');
    return students.find(({ first_name }) => first_name === 'Maria Corazon');
  };
  await expect.poll(async () => JSON.stringify((await renamed())?.avatar_config)).toMatch('peach');
});

test('a name that another phone corrects while the form is open outlasts saving it', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const address = await classAddress(backend.url, 'Mathematics');
  const enrollments = await readServer(backend.url, 'enrollments');
  const id = enrollments.find(({ class_id }) => address.endsWith(String(class_id)))?.student_id;
  const readLearner = async () => {
    const students = await readServer(backend.url, 'students');
    return students.find((student) => student.id === id) ?? { id: '' };
  };
  await open(page, `${address}/students/edit?studentId=${id}`);
  await page.getByLabel('Middle Name, optional').fill('Santos');

  const corrected = sendable(await readLearner(), { first_name: 'Maria Corazon' });
  const otherPhone = await makeTeacherClient(backend.url);
  expect(await push(otherPhone, { students: { updated: [corrected] } })).toBe('applied');
  await network.cut();
  await network.restore();
  await expect(firstName(page)).toHaveValue('Maria Corazon');
  await button(page, 'Save Changes').tap();
  await expect
    .poll(readLearner)
    .toMatchObject({ first_name: 'Maria Corazon', middle_name: 'Santos' });
});
