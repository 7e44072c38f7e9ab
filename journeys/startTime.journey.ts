import { statSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { SLOWER, timeBetween, timeToAnswer } from './answerTime';
import { expectWithin } from './expectWithin';
import { expect } from './fixtures';
import { crowding, workBetween } from './pageWork';
import { button } from './pressing';
import { test } from './speedTest';

test.setTimeout(300_000);

const CARD = '[role=button][aria-label*=". 45 students"]';

/** Notes in the page when the stored sign-in is read, and when the dock and the classes are seen. */
function watchStart(card: string) {
  const read = Storage.prototype.getItem;
  Storage.prototype.getItem = function getItem(key) {
    if (key.endsWith('-auth-token')) performance.mark('signed-in');
    return read.call(this, key);
  };
  const awaited = new Map([
    ['dock', '[role=tablist]:has([aria-label=Classes])'],
    ['classes', card],
  ]);
  const look = () => {
    for (const [mark, selector] of awaited) {
      const isSeen = document
        .querySelector(selector)
        ?.checkVisibility({ visibilityProperty: true, opacityProperty: true });
      if (!isSeen) continue;
      awaited.delete(mark);
      setTimeout(() => performance.mark(mark));
    }
    if (awaited.size > 0) requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
}

/** The size of the scripts that the first tab waited for, in megabytes. Those of others follow it. */
async function scriptsOfStart(page: Page): Promise<number> {
  const paths = await page.evaluate(() => {
    const drawnAt = performance.getEntriesByName('dock')[0]?.startTime ?? 0;
    return performance
      .getEntriesByType('resource')
      .filter(({ startTime }) => startTime < drawnAt)
      .map(({ name }) => decodeURI(new URL(name).pathname))
      .filter((path) => path.endsWith('.js'));
  });
  const bytes = paths.map((path) => statSync(join('dist/web', path)).size);
  return bytes.reduce((sum, size) => sum + size, 0) / 1e6;
}

test('with a year of records, the classes are there and open soon after the start', async ({
  teacherPage: page,
}) => {
  const times = { 'first class': [], 'class opened at once': [], 'other tab': [] } as Record<
    string,
    number[]
  >;
  const card = page.locator(CARD).first();
  await page.addInitScript(watchStart, CARD);
  await page.goto('/classes');
  await card.waitFor();

  const work = await workBetween(page, { from: 'signed-in', to: 'dock' }, async () => {
    await page.reload();
    await card.waitFor();
  });
  const megabytes = await scriptsOfStart(page);
  console.log(
    `From the sign-in to the first tab: ${(SLOWER * work).toFixed(0)} ms of work on a phone. ` +
      `Scripts of the first page: ${megabytes.toFixed(1)} MB`,
  );
  // The classes are read and drawn by then.
  expect(SLOWER * work).toBeLessThan(2000 * crowding());

  for (let start = 0; start < 5; start += 1) {
    const toClasses = { from: 'signed-in', to: 'classes' };
    const shown = await timeBetween(page, toClasses, async () => {
      await page.reload();
      await page.waitForFunction(() => performance.getEntriesByName('classes').length > 0);
    });
    times['first class']?.push(shown);
    // As soon as a quick hand could find the class.
    await page.waitForTimeout(500);
    const learner = { selector: '[role=button][aria-label*="LRN"]' };
    times['class opened at once']?.push(await timeToAnswer(page, card, learner));
    await button(page, 'Go Back').tap();
    // The other tabs are drawn by then, and the first sync has ended.
    await page.waitForTimeout(8000);
    for (const title of ['Students', 'Classes']) {
      const heading = { selector: '[role=heading]', text: title };
      const tab = page.getByRole('tab', { name: title });
      times['other tab']?.push(await timeToAnswer(page, tab, heading));
      await page.waitForTimeout(500);
    }
  }
  expectWithin({ 'first class': 2200, 'class opened at once': 1700, 'other tab': 300 }, times);
});
