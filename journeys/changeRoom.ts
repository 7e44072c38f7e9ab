import type { Page } from '@playwright/test';
import { expect, open } from './fixtures';
import { button } from './pressing';

export const room = (page: Page) => page.getByLabel('Room or Location, optional');

/** Moves a class to the greenhouse on a phone that can't send it, and gives the address of its form. */
export async function changeRoom(page: Page): Promise<string> {
  await open(page, '/classes');
  await button(page, /Science/)
    .first()
    .tap();
  await page.waitForURL(/\/classes\/[0-9a-f-]{36}$/);
  const address = `${new URL(page.url()).pathname}/edit`;
  await open(page, address);
  await room(page).fill('Greenhouse');
  await button(page, 'Save Changes').tap();
  await expect(button(page, 'Save Changes')).toBeHidden();
  return address;
}
