import type { Locator, Page } from '@playwright/test';

/** A way to press what a page shows. */
export type Press = (target: Locator) => Promise<void>;

export const tap: Press = (target) => target.tap();

/** Goes to the target with the Tab key alone, so what can't be reached fails. */
export const useKeys: Press = async (target) => {
  const { keyboard } = target.page();
  await target.waitFor();
  for (let tabs = 0; tabs < 60; tabs += 1) {
    if (await target.evaluate((element) => element === document.activeElement)) {
      return keyboard.press('Enter');
    }
    await keyboard.press('Tab');
  }
  throw new Error(`The Tab key doesn't reach ${target}.`);
};

export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });
