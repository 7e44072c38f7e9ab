import type { Page } from '@playwright/test';
import { push, sendable } from '@/devserver/testing/syncCalls';
import { makeTeacherClient } from '@/devserver/testing/testClient';
import { blockRecords, expect, fillPhone, open, test } from './fixtures';
import { button, type Press, tap, useKeys } from './pressing';
import { classAddress, readServer } from './serverRecords';

async function choose(page: Page, press: Press, action: string) {
  await press(button(page, 'Class Actions'));
  await press(button(page, action));
}

for (const [way, press] of Object.entries({ touch: tap, keyboard: useKeys })) {
  test(`by ${way}, a class is restored from the archive, takes another schedule and goes back there`, async ({
    teacherPage: page,
  }) => {
    await open(page, '/archive');
    await press(button(page, /^English/));
    await choose(page, press, 'Restore Class');
    await press(button(page, 'Restore Class'));
    await expect(page.getByText('Class restored on this device.')).toBeVisible();

    await press(button(page, 'Edit Class'));
    await expect(button(page, 'Save Changes')).toBeDisabled();
    await press(page.getByRole('checkbox', { name: 'Friday' }));
    await press(button(page, 'Save Changes'));
    await expect(page.getByText('Choose the days the class meets.')).toBeVisible();
    await press(page.getByRole('checkbox', { name: 'Monday' }));
    await press(button(page, 'Back To Class'));
    await press(button(page, 'Keep Editing'));
    await press(button(page, 'Save Changes'));
    await expect(page.getByText('Class updated on this device.')).toBeVisible();

    await press(button(page, 'Edit Class'));
    await expect(page.getByText('Meets Monday')).toBeVisible();
    await press(button(page, 'Back To Class'));
    await choose(page, press, 'Archive Class');
    await press(button(page, 'Archive Class'));
    await expect(page.getByText('Class archived on this device.')).toBeVisible();
    await expect(button(page, 'Record for this class')).toBeHidden();
    await open(page, '/archive');
    await expect(button(page, /^English/)).toBeVisible();
  });
}

test('an archived class says in place of its register and its enrollments how it comes back, and does on its card', async ({
  teacherPage: page,
  backend,
}) => {
  const classes = await readServer(backend.url, 'classes');
  const address = `/classes/${classes.find(({ is_archived }) => is_archived)?.id}`;
  for (const resting of ['attendance', 'students/manage']) {
    await open(page, `${address}/${resting}`);
    await expect(page.getByText(/^This class is archived\. Choose Restore Class/)).toBeVisible();
    await button(page, 'Back To Class').last().tap();
    await expect(page).toHaveURL(address);
  }

  await open(page, '/classes/archived');
  const restore = button(page, /^Restore Class/);
  await restore.tap();
  await expect(page.getByText('Restore this class?')).toBeVisible();
  await restore.last().tap();
  await expect(page.getByText('Class restored on this device.')).toBeVisible();
  await expect(page.getByText('No archived classes')).toBeVisible();
  await expect(page).toHaveURL('/classes/archived');
});

test('a phone without room says in its question why the class stays', async ({
  teacherPage: page,
  backend,
}) => {
  await open(page, await classAddress(backend.url, 'Mathematics'));
  await choose(page, tap, 'Archive Class');
  const makeRoom = await fillPhone(page);
  await button(page, 'Archive Class').tap();
  await expect(page.getByRole('dialog').getByText('Could not update the class.')).toBeVisible();
  await makeRoom();
  await button(page, 'Archive Class').tap();
  await expect(page.getByText('Class archived on this device.')).toBeVisible();
});

test('a class that the school manages offers no editing', async ({ teacherPage: page }) => {
  await button(page, 'Open Menu').tap();
  await button(page, /Switch Workspace$/).tap();
  await page.getByRole('radio', { name: /^San Roque/ }).tap();
  await page.getByRole('tab', { name: 'Classes' }).tap();
  await button(page, /^Filipino/).tap();
  await expect(page.getByText('School-Managed')).toBeVisible();
  await expect(button(page, 'Record for this class')).toBeVisible();
  for (const action of ['Edit Class', 'Class Actions', 'Add Student']) {
    await expect(button(page, action)).toBeHidden();
  }
  await open(page, `${new URL(page.url()).pathname}/edit`);
  await expect(page.getByText(/^Your school administrator manages this class/)).toBeVisible();
  await expect(button(page, 'Save Changes')).toBeHidden();
});

test('a room that another phone sets while the schedule is open outlasts saving it', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const address = await classAddress(backend.url, 'Science');
  const readClass = async () => {
    const classes = await readServer(backend.url, 'classes');
    return classes.find(({ id }) => address.endsWith(String(id))) ?? { id: '' };
  };
  await open(page, `${address}/edit`);
  await page.getByRole('checkbox', { name: 'Tuesday' }).tap();

  const moved = sendable(await readClass(), { room: 'Gym' });
  const otherPhone = await makeTeacherClient(backend.url);
  expect(await push(otherPhone, { classes: { updated: [moved] } })).toBe('applied');
  await network.cut();
  await network.restore();
  await expect(page.getByLabel(/^Room or Location/)).toHaveValue('Gym');
  await button(page, 'Save Changes').tap();
  await expect
    .poll(readClass)
    .toMatchObject({ room: 'Gym', meeting_days: ['mon', 'tue', 'wed', 'fri'] });
});

test('half a screen is enough to choose a time, in the largest type, too', async ({
  teacherPage: page,
  backend,
}) => {
  await page.setViewportSize({ width: 360, height: 390 });
  const address = `${await classAddress(backend.url, 'Science')}/edit`;
  for (const typeSize of ['1', '2']) {
    await page.evaluate((size) => localStorage.setItem('elom.dev.font-scale', size), typeSize);
    await page.goto(address);
    await button(page, /^Start Time/).tap();
    await expect(button(page, 'Done')).toBeInViewport({ ratio: 1 });
    const chosen = page.getByRole('dialog').getByText('AM', { exact: true });
    await expect(chosen).toBeInViewport({ ratio: 1 });
  }
});

test.describe('in the largest type', () => {
  test.use({ viewport: { width: 320, height: 568 } });

  test('who has read a question to its end sees why the answer failed', async ({
    teacherPage: page,
    backend,
  }) => {
    await page.evaluate(() => localStorage.setItem('elom.dev.font-scale', '2'));
    await page.goto(await classAddress(backend.url, 'Mathematics'));
    await choose(page, tap, 'Archive Class');
    const question = page.getByRole('dialog', { name: /^Archive/ });
    await question.getByText(/^Attendance, scores/).evaluate((text) => text.scrollIntoView(false));
    await blockRecords(page);
    await button(page, 'Archive Class').tap();
    await expect(question.getByText('Could not update the class.')).toBeInViewport();
    await expect(button(page, 'Archive Class')).toBeInViewport({ ratio: 1 });
  });
});
