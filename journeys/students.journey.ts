import type { Page } from '@playwright/test';
import { addScience } from './addScience';
import { drag, fling } from './finger';
import { expect, open, test } from './fixtures';
import { button, tap, useKeys } from './pressing';
import { readServer } from './serverRecords';

test.slow();

const EVERYBODY = '179 students across 6 classes';

const cards = (page: Page) => page.getByRole('button', { name: /Open student$/ });
const search = (page: Page) => page.getByLabel('Search students by name, LRN, section or class');
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

for (const [way, press] of Object.entries({ touch: tap, keys: useKeys })) {
  test(`a learner is found among all by ${way}`, async ({ teacherPage: page }) => {
    const sheet = page.getByRole('dialog');
    async function choose(opener: string | RegExp, choice: string) {
      await press(button(page, opener));
      await press(sheet.getByRole('radio', { name: choice, exact: true }));
      await expect(sheet).toBeHidden();
    }

    await press(tab(page, 'Students'));
    await expect(page.getByText(EVERYBODY)).toBeVisible();
    for (const typed of ['jayson nunez', '024161614']) {
      await search(page).fill(typed);
      await expect(cards(page)).toHaveCount(1);
      await expect(cards(page)).toHaveAccessibleName(/^Jayson .*Nuñez\. 1 section in your classes/);
    }
    await search(page).fill('mathematics');
    await expect(page.getByText('37 of 179 students')).toBeVisible();
    await search(page).fill('nobody');
    await expect(page.getByText('No students match', { exact: true })).toBeVisible();
    await press(button(page, 'Clear Search').first());

    await choose('Filter Students', 'Critical Flags Only');
    await expect(page.getByText(/^\d of 179 students$/)).toBeVisible();
    await choose('Sort', 'Flags');
    await expect(cards(page).first()).toHaveAccessibleName(/ open flags, critical\. Open/);
    await choose(/^Class\b/, 'Mathematics · Grade 8 – Sampaguita');
    await choose('Filter Students, showing Critical Flags Only', 'Starred');
    await expect(page.getByText(/^Star a student from their details/)).toBeVisible();
    await choose('Filter Students, showing Starred', 'All Students');
    await expect(page.getByText('37 of 179 students')).toBeVisible();
    await press(cards(page).first());
    await expect(page).toHaveURL(/\/students\/[0-9a-f-]{36}\?classId=[0-9a-f-]{36}$/);
  });
}

test('the list shows stars, hides LRNs, refreshes, and adds a learner to one of several classes', async ({
  teacherPage: page,
  backend,
}) => {
  const students = await readServer(backend.url, 'students');
  const jayson = students.find(({ lrn }) => lrn === '136024161614');
  await page.evaluate((star) => {
    localStorage.setItem('elom.starred', JSON.stringify([star]));
    localStorage.setItem('elom.lrn-hidden', '1');
  }, `student:${jayson?.id}`);
  await page.goto('/students?search=1');
  await expect(search(page)).toBeFocused();
  await expect(page).toHaveURL('/students');

  for (const view of ['Grid', 'List', 'Cards']) {
    await button(page, 'View').tap();
    await page.getByRole('radio', { name: view, exact: true }).tap();
    await expect(page.getByRole('dialog')).toBeHidden();
    await expect(cards(page).first()).toHaveAccessibleName(/\. LRN hidden\./);
    await expect(page.getByText('LRN ••••••-••-••••').first()).toBeVisible();
  }
  await fling(page, 3000);
  await button(page, 'Back to Top').tap();
  await expect(button(page, 'Back to Top')).toBeHidden();

  const downloads = () => backend.control.requests({ path: '/functions/v1/sync-pull' }).length;
  const before = downloads();
  // Until the list is back at its top, a pull scrolls it.
  await expect(async () => {
    await drag(page, [180, 400], [180, 600]);
    await expect.poll(downloads, { timeout: 3000 }).toBeGreaterThan(before);
  }).toPass();

  await button(page, 'Filter Students').tap();
  await page.getByRole('radio', { name: 'Starred' }).tap();
  await expect(page.getByText('1 of 179 students')).toBeVisible();
  await cards(page).tap();
  await page.waitForURL(`/students/${jayson?.id}?classId=*`);
  await page.goBack();
  await expect(page.getByText('1 of 179 students')).toBeVisible();
  await expect(search(page)).not.toBeFocused();

  await button(page, 'Add Student').tap();
  await page.getByRole('radio', { name: /^MAPEH/ }).tap();
  await expect(page.getByLabel('First Name, required')).toBeFocused();
  await page.goBack();

  await button(page, 'Open Menu').tap();
  await button(page, /Switch Workspace$/).tap();
  await page.getByRole('radio', { name: /^San Roque/ }).tap();
  await tab(page, 'Students').tap();
  await button(page, 'Clear Filters').tap();
  await expect(page.getByText(/^\d+ students across 2 classes$/)).toBeVisible();
  await expect(button(page, 'Add Student')).toBeHidden();
});

test.describe('a new teacher', () => {
  test.use({ seed: 'new' });

  test('goes from the empty list to a first class, and adds its learners from there', async ({
    teacherPage: page,
  }) => {
    await tab(page, 'Students').tap();
    await expect(page.getByText('No students yet')).toBeVisible();
    await expect(button(page, 'Add Student')).toBeHidden();
    await button(page, 'Open Classes').tap();
    await expect(page).toHaveURL('/classes');

    await open(page, '/classes/new');
    await addScience(page, tap);
    await button(page, 'Create Class').tap();
    await page.waitForURL(/\/classes\/[0-9a-f-]{36}$/);
    await open(page, '/students');
    await button(page, 'Add Student').tap();
    await page.getByLabel('First Name, required').fill('Ana');
    await page.getByLabel('Last Name, required').fill('Reyes');
    await page.getByLabel('LRN / School ID, required').fill('42');
    await page.keyboard.press('Enter');
    await expect(page.getByText('1 student across 1 class')).toBeVisible();
  });
});
