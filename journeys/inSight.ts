import type { Page } from '@playwright/test';

/** Whether the focused field can be read: the page's button floats over the fields. */
export const isInSight = (page: Page) =>
  page.evaluate(() => {
    const field = document.activeElement;
    const { x = 0, width = 0, bottom = 0 } = field?.getBoundingClientRect() ?? {};
    return field === document.elementFromPoint(x + width / 2, bottom - 1);
  });
