import type { Page } from '@playwright/test';

const HOUR = 3_600_000;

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
    document.dispatchEvent(new Event('visibilitychange'));
  }, hours * HOUR);
}
