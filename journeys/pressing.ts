import type { Locator, Page } from '@playwright/test';

/** A way to press what a page shows. */
export type Press = (target: Locator) => Promise<void>;

export const tap: Press = (target) => target.tap();

/** The arrow keys move within a group of choices, the Tab key from one control to the next. */
const keyTowards = (target: Locator) =>
  target.evaluate((element) => {
    const group = element.closest('[role=radiogroup]');
    return group?.contains(document.activeElement) ? 'ArrowRight' : 'Tab';
  });

/** Goes to the target as a keyboard does, so what can't be reached fails. */
export const useKeys: Press = async (target) => {
  const { keyboard } = target.page();
  await target.waitFor();
  for (let tabs = 0; tabs < 60; tabs += 1) {
    if (await target.evaluate((element) => element === document.activeElement)) {
      return keyboard.press('Enter');
    }
    await keyboard.press(await keyTowards(target));
  }
  throw new Error(`The keyboard doesn't reach ${target}.`);
};

export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });
