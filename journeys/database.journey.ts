/*
 * Bundles the record layer's checks in memory as one script, runs it inside a browser page, and
 * passes when the list that comes back is empty.
 */
import { build } from 'esbuild';
import { expect, test } from './fixtures';

declare const elomChecks: typeof import('@/platform/database/checks/browserPage');

test('the record layer passes its checks on the browser’s SQLite', async ({ page }) => {
  const { outputFiles } = await build({
    entryPoints: ['platform/database/checks/browserPage.ts'],
    bundle: true,
    write: false,
    format: 'iife',
    globalName: 'elomChecks',
  });
  await page.goto('/');
  // The script goes in only once the page's elomTest offers openStorage.
  await page.waitForFunction(() => 'openStorage' in elomTest);
  await page.addScriptTag({ content: outputFiles[0]?.text });
  expect(await page.evaluate(() => elomChecks.runDatabaseChecks())).toEqual([]);
});
