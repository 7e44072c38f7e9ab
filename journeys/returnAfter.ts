import type { Page } from '@playwright/test';

const HOUR = 3_600_000;

/** Another app comes in front of this one. */
export const leaveApp = (page: Page) =>
  page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  });

/** What a teacher finds who comes back to the phone later. */
export async function returnAfter(page: Page, hours: number) {
  await page.evaluate((ms) => {
    const Before = Date;
    globalThis.Date = class extends Before {
      constructor(...parts: [] | [number]) {
        super(...((parts.length === 0 ? [Before.now() + ms] : parts) as [number]));
      }
      static now() {
        return Before.now() + ms;
      }
    } as DateConstructor;
    // A restart goes on from there.
    const begun = Number(sessionStorage.getItem('journey-begun'));
    sessionStorage.setItem('journey-begun', String(begun - ms));
    Object.defineProperty(document, 'visibilityState', { value: 'visible', configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, hours * HOUR);
}
