import type { Locator, Page } from '@playwright/test';

/** Whether the focused field can be read: the page's button floats over the fields. */
export const isInSight = (page: Page) =>
  page.evaluate(() => {
    const field = document.activeElement;
    const { x = 0, width = 0, bottom = 0 } = field?.getBoundingClientRect() ?? {};
    return field === document.elementFromPoint(x + width / 2, bottom - 1);
  });

/** How far a message ends above the button that floats over the page. */
export async function roomBelow(message: Locator, button: Locator): Promise<number> {
  const [text, next] = await Promise.all([message.boundingBox(), button.boundingBox()]);
  return text && next ? next.y - text.y - text.height : Number.NaN;
}
