import type { Locator, Page } from '@playwright/test';

/** A way to press what a page shows. */
export type Press = (target: Locator) => Promise<void>;

export const tap: Press = (target) => target.tap();

/** Taps as a hurried hand does: a second time, on whatever has come up there meanwhile. */
export const tapTwice: Press = async (target) => {
  const page = target.page();
  const box = await target.boundingBox();
  await target.tap();
  await page.waitForTimeout(100);
  if (box) await page.touchscreen.tap(box.x + box.width / 2, box.y + box.height / 2);
};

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
