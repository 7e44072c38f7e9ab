import type { Page } from '@playwright/test';
import { expect, open, test } from './fixtures';
import { button, type Press, tap, useKeys } from './pressing';

async function choose(page: Page, press: Press, action: string) {
  await press(button(page, 'Class Actions'));
  await press(button(page, action));
}

for (const [way, press] of Object.entries({ touch: tap, keyboard: useKeys })) {
  test(`by ${way}, a class is restored from the archive, takes another schedule and goes back there`, async ({
    teacherPage: page,
  }) => {
    await open(page, '/archive');
    await press(button(page, 'English'));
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
    await expect(button(page, 'English')).toBeVisible();
  });
}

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
