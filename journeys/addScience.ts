import { expect, type Page } from '@playwright/test';
import { button, type Press } from './pressing';

/** Fills in the whole form of a new class, each refusal on the way. */
export async function addScience(page: Page, press: Press) {
  const next = () => press(button(page, 'Continue'));

  // Until the school is known, the first step can't be left.
  await page.getByText(/ · School year /).waitFor();
  await next();
  await expect(page.getByText('Enter the subject’s name.')).toBeVisible();
  await press(button(page, 'Science'));
  await expect(page.getByText('Enter the subject’s name.')).toBeHidden();
  await next();

  await next();
  await expect(page.getByText('Choose a grade level.')).toBeVisible();
  await expect(page.getByText('Enter the section’s name.')).toBeVisible();
  await press(page.getByRole('radio', { name: 'Grade 8' }));
  await page.getByLabel('Section, required').fill('Sampaguita');
  await next();

  await next();
  await expect(page.getByText('Choose the grade weights for this subject.')).toBeVisible();
  await press(page.getByRole('radio', { name: /^STEM.*Suggested for this subject/ }));
  await next();

  await next();
  await expect(page.getByText('Choose the days the class meets.')).toBeVisible();
  await expect(page.getByText('Choose when the class starts.')).toBeVisible();
  await press(button(page, 'Mon, Wed, Fri'));
  for (const time of [/^Start Time, required/, /^End Time, required/]) {
    await press(button(page, time));
    await press(button(page, 'Done'));
  }
  await next();
}
