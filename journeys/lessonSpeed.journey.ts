import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Locator, type Page } from '@playwright/test';
import { test as base, expect } from './fixtures';
import { crowding, workBetween } from './pageWork';
import { button } from './pressing';

/** How much slower than this machine a teacher's phone is. */
const SLOWER = 4;

const test = base.extend({
  /** An ordinary window: the database of a private one takes several times longer to save. */
  context: async (
    { launchOptions, viewport, isMobile, hasTouch, locale, timezoneId, permissions, baseURL },
    use,
  ) => {
    const profile = await mkdtemp(join(tmpdir(), 'elom-journey-'));
    const context = await chromium.launchPersistentContext(profile, {
      ...{ ...launchOptions, viewport, isMobile, hasTouch, locale, timezoneId, permissions },
      baseURL,
      reducedMotion: 'reduce',
    });
    await use(context);
    await context.close();
    await rm(profile, { recursive: true, force: true });
  },
});
test.use({ seed: 'big' });
test.setTimeout(400_000);

/** What a tap brings: an element with that text. */
type Answer = { selector: string; text?: string };

/** In the page: marks the next tap, and the end of the first frame that shows its answer. */
function markAnswer({ selector, text = '' }: Answer) {
  const isSeen = (element: Element) =>
    element.textContent?.includes(text) &&
    element.checkVisibility({ visibilityProperty: true, opacityProperty: true });
  // To look at every frame would be work itself.
  const changes = new MutationObserver(() => {
    if (![...document.querySelectorAll(selector)].some(isSeen)) return;
    changes.disconnect();
    requestAnimationFrame(() => setTimeout(() => performance.mark('answered')));
  });
  function follow() {
    performance.mark('tapped');
    changes.observe(document, {
      subtree: true,
      childList: true,
      attributes: true,
      characterData: true,
    });
  }
  performance.clearMarks();
  document.addEventListener('touchend', follow, { capture: true, once: true });
}

/** The processor's time from a tap to its answer, as it would be on a phone. */
async function timeOnPhone(page: Page, target: Locator, answer: Answer): Promise<number> {
  await page.evaluate(markAnswer, answer);
  const work = await workBetween(page, { from: 'tapped', to: 'answered' }, async () => {
    await target.tap();
    const isAnswered = () => performance.getEntriesByName('answered').length > 0;
    // Asking at every frame would be work itself.
    await page.waitForFunction(isAnswered, null, { polling: 250 });
  });
  return SLOWER * work;
}

const median = (times: readonly number[]) =>
  [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)] as number;

test('with a year of records, classes open, are marked and are saved without a wait', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const uploads = () => backend.control.requests({ path: '/functions/v1/sync-push' }).length;
  const cards = page.getByRole('button', { name: /\. 45 students/ });
  const late = page.getByRole('radio', { name: /^Mark .* Late$/ });
  const times = { opened: [], next: [], marked: [], saved: [] } as Record<string, number[]>;

  await expect.poll(uploads, { timeout: 200_000 }).toBe(1);
  await page.goto('/classes');
  await expect(cards).toHaveCount(12);
  // A teacher looks for the class first; meanwhile the app reads ahead.
  await page.waitForTimeout(15_000);
  // The sync that follows each save would count as its work.
  await network.cut();

  for (const place of [0, 1, 2]) {
    const learner = { selector: '[role=button][aria-label*="LRN"]' };
    times.opened?.push(await timeOnPhone(page, cards.nth(place), learner));
    await button(page, 'Record for this class').tap();
    await button(page, 'Take Attendance').tap();
    await expect(page.getByText('0 of 45 marked').last()).toBeVisible();
    await page.getByRole('tab', { name: 'One by One' }).tap();
    for (const position of [2, 3, 4]) {
      const next = { selector: '[dir]', text: `Student ${position} of 45` };
      const present = button(page, /^Mark .*, .* Present$/);
      // The app takes a tap right after a mark for the second one of a hurried hand.
      await page.waitForTimeout(250);
      times.next?.push(await timeOnPhone(page, present, next));
    }
    await page.getByRole('tab', { name: 'Class List' }).tap();
    for (const row of [0, 1, 2]) {
      const name = await late.nth(row).getAttribute('aria-label');
      const chosen = { selector: `[aria-checked=true][aria-label="${name}"]` };
      times.marked?.push(await timeOnPhone(page, late.nth(row), chosen));
    }
    await button(page, 'Mark the Rest Present (42)').tap();
    await page.waitForTimeout(1000);
    const toast = { selector: '[dir]', text: 'Saved on device' };
    times.saved?.push(await timeOnPhone(page, button(page, 'Save On Device'), toast));
    await expect(page.getByText('All 45 students marked')).toBeVisible();
    await button(page, 'Go Back').tap();
  }

  const most = { opened: 700, next: 200, marked: 250, saved: 600 };
  for (const [what, limit] of Object.entries(most)) {
    const time = median(times[what] ?? []);
    console.log(`From the tap until it is ${what}: ${time.toFixed(0)} ms on a phone`);
    expect.soft(time, what).toBeLessThan(limit * crowding());
  }
});
