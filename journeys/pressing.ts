import { expect, type Locator, type Page } from '@playwright/test';

/** A way to press what a page shows. */
export type Press = (target: Locator) => Promise<void>;

export const tap: Press = (target) => target.tap();

/**
 * Taps once the page takes taps. Until then `tap` scrolls it in search of a free spot: a learner's tabs
 * go under the header, and the schedule turns to another week.
 */
export const tapInPlace: Press = async (target) => {
  await expect(target).toHaveCSS('pointer-events', 'auto');
  await target.tap();
};

/** Taps once a line of filters has come to rest and was seen there: earlier it takes no tap on the same spot. */
export const tapFilter: Press = async (target) => {
  await target.page().waitForTimeout(750);
  await target.tap();
};

/** Taps a spot twice, so far apart. Nothing waits for the page, which may still answer the first tap. */
export async function tapSpotTwice(page: Page, x: number, y: number, apartMs: number) {
  const browser = await page.context().newCDPSession(page);
  const tapSpot = () => [
    browser.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] }),
    browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] }),
  ];
  const first = tapSpot();
  await page.waitForTimeout(apartMs);
  await Promise.all([...first, ...tapSpot()]);
  await browser.detach();
}

/** Taps as a hurried hand does: a second time, on whatever has come up there meanwhile. */
export async function tapTwice(target: Locator, apartMs = 100) {
  // Waits until the target takes taps.
  await target.tap({ trial: true });
  const box = await target.boundingBox();
  if (!box) throw new Error(`${target} is not on the page.`);
  await tapSpotTwice(target.page(), box.x + box.width / 2, box.y + box.height / 2, apartMs);
}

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
