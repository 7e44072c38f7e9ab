import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { button } from './pressing';

async function choose(page: Page, action: string) {
  await button(page, 'Class Actions').tap();
  await button(page, action).tap();
}

test('a class is restored from the archive, takes another schedule and goes back there', async ({
  teacherPage: page,
}) => {
  await page.goto('/archive');
  await button(page, 'English').tap();
  await choose(page, 'Restore Class');
  await button(page, 'Restore Class').tap();
  await expect(page.getByText('Class restored on this device.')).toBeVisible();

  await button(page, 'Edit Class').tap();
  await expect(button(page, 'Save Changes')).toBeDisabled();
  await page.getByRole('checkbox', { name: 'Friday' }).tap();
  await button(page, 'Save Changes').tap();
  await expect(page.getByText('Choose the days the class meets.')).toBeVisible();
  await page.getByRole('checkbox', { name: 'Monday' }).tap();
  await button(page, 'Back To Class').tap();
  await button(page, 'Keep Editing').tap();
  await button(page, 'Save Changes').tap();
  await expect(page.getByText('Class updated on this device.')).toBeVisible();

  await button(page, 'Edit Class').tap();
  await expect(page.getByText('Meets Monday')).toBeVisible();
  await button(page, 'Back To Class').tap();
  await choose(page, 'Archive Class');
  await button(page, 'Archive Class').tap();
  await expect(page.getByText('Class archived on this device.')).toBeVisible();
  await expect(button(page, 'Record for this class')).toBeHidden();
  await page.goto('/archive');
  await expect(button(page, 'English')).toBeVisible();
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
  await page.goto(`${page.url()}/edit`);
  await expect(page.getByText(/^Your school administrator manages this class/)).toBeVisible();
  await expect(button(page, 'Save Changes')).toBeHidden();
});
