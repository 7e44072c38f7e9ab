import { expect, test } from './fixtures';
import { longestWork } from './pageWork';

test.use({ seed: 'big' });
test.setTimeout(300_000);

test('a year of records syncs without the app standing still', async ({
  teacherPage,
  backend,
  network,
}) => {
  const uploads = () => backend.control.requests({ path: '/functions/v1/sync-push' }).length;
  await expect.poll(uploads, { timeout: 200_000 }).toBe(1);
  // The screens draw what came.
  await teacherPage.waitForTimeout(3000);

  const longest = await longestWork(teacherPage, async () => {
    await network.cut();
    await network.restore();
    await expect.poll(uploads, { timeout: 100_000 }).toBe(2);
  });
  console.log(`Longest work of the page while a year of records syncs: ${longest.toFixed(0)} ms`);
  // Some 30 ms on a quiet machine. Read as one text, the answer alone would take 200 to 600.
  expect(longest).toBeLessThan(120);
});
