import { statSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { crowding, workBetween } from './pageWork';

/** How much slower than this machine a teacher's phone is. */
const SLOWER = 4;

test.use({ seed: 'big' });
test.setTimeout(300_000);

/** Notes in the page when the stored sign-in is read and when the first tab can be seen. */
function watchStart() {
  const read = Storage.prototype.getItem;
  Storage.prototype.getItem = function getItem(key) {
    if (key.endsWith('-auth-token')) performance.mark('signed-in');
    return read.call(this, key);
  };
  const look = () => {
    const tabs = document.querySelector('[role=tablist]');
    if (tabs?.checkVisibility({ visibilityProperty: true })) performance.mark('drawn');
    else requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
}

/** The size of the scripts that the first tab waited for, in megabytes. Those of others follow it. */
async function scriptsOfStart(page: Page): Promise<number> {
  const paths = await page.evaluate(() => {
    const drawnAt = performance.getEntriesByName('drawn')[0]?.startTime ?? 0;
    return performance
      .getEntriesByType('resource')
      .filter(({ startTime }) => startTime < drawnAt)
      .map(({ name }) => decodeURI(new URL(name).pathname))
      .filter((path) => path.endsWith('.js'));
  });
  const bytes = paths.map((path) => statSync(join('dist/web', path)).size);
  return bytes.reduce((sum, size) => sum + size, 0) / 1e6;
}

test('with a year of records, the first tab is there soon after the sign-in is read', async ({
  teacherPage: page,
}) => {
  const tabs = page.getByRole('tablist');
  await page.addInitScript(watchStart);

  const work = await workBetween(page, { from: 'signed-in', to: 'drawn' }, async () => {
    await page.reload();
    await tabs.waitFor();
  });
  const megabytes = await scriptsOfStart(page);
  console.log(
    `From the sign-in to the first tab: ${(SLOWER * work).toFixed(0)} ms on a phone. ` +
      `Scripts of the first page: ${megabytes.toFixed(1)} MB`,
  );
  expect(SLOWER * work).toBeLessThan(1500 * crowding());
});
