import { timeToAnswer } from './answerTime';
import { expectWithin } from './expectWithin';
import { expect } from './fixtures';
import { timeOfLetter } from './letterTime';
import { test } from './speedTest';

test.setTimeout(400_000);

const COUNT = /(\d+ of )?540 students/;

test('540 learners are there at once, and are searched at every letter', async ({
  teacherPage: page,
  backend,
}) => {
  const uploads = () => backend.control.requests({ path: '/functions/v1/sync-push' }).length;
  await expect.poll(uploads, { timeout: 200_000 }).toBe(1);
  await page.waitForTimeout(10_000);

  const times: Record<string, number[]> = { opened: [], shown: [], found: [] };
  const student = { selector: '[role=button][aria-label$="Open student"]' };
  for (let visits = 0; visits < 3; visits += 1) {
    const tab = page.getByRole('tab', { name: 'Students' });
    times.opened?.push(await timeToAnswer(page, tab, student));
    await page.waitForTimeout(1000);
    await page.getByRole('tab', { name: 'Classes' }).tap();
    await page.waitForTimeout(1000);
  }

  await page.getByRole('tab', { name: 'Students' }).tap();
  await page.getByLabel(/^Search students/).tap();
  for (const word of ['mari', 'ang']) {
    for (const letter of word) {
      for (const to of ['shown', 'found'] as const) {
        times[to]?.push(await timeOfLetter(page, letter, { to, count: COUNT }));
        await page.waitForTimeout(500);
        if (to === 'shown') await page.keyboard.press('Backspace');
        await page.waitForTimeout(500);
      }
    }
    await page.getByRole('button', { name: 'Clear Search' }).first().tap();
    await page.waitForTimeout(500);
  }

  expectWithin({ opened: 300, shown: 100, found: 300 }, times);
});
