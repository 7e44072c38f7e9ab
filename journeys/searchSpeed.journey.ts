import { timeToAnswer } from './answerTime';
import { expectWithin } from './expectWithin';
import { expect } from './fixtures';
import { timeOfLetter } from './letterTime';
import { button } from './pressing';
import { test } from './speedTest';

test.setTimeout(400_000);

const COUNT = /\d+ results? ·/;

test('a year of records is searched at every letter', async ({ teacherPage: page, backend }) => {
  const uploads = () => backend.control.requests({ path: '/functions/v1/sync-push' }).length;
  await expect.poll(uploads, { timeout: 200_000 }).toBe(1);
  await page.waitForTimeout(10_000);

  const times: Record<string, number[]> = { opened: [], shown: [], found: [] };
  const answer = { selector: '[dir]', text: 'Find the record you need' };
  for (let visits = 0; visits < 3; visits += 1) {
    if (visits > 0) await button(page, 'Back From Search').tap();
    await page.waitForTimeout(1500);
    const search = button(page, 'Search Your Workspace').filter({ visible: true });
    times.opened?.push(await timeToAnswer(page, search, answer));
  }

  await page.getByRole('textbox', { name: 'Search Your Workspace' }).tap();
  // The first of each is in nearly every record.
  for (const word of ['ang', 'mar', 'g8', '10']) {
    for (const letter of word) {
      for (const to of ['shown', 'found'] as const) {
        await page.waitForTimeout(700);
        times[to]?.push(await timeOfLetter(page, letter, { to, count: COUNT }));
        await page.waitForTimeout(700);
        if (to === 'shown') await page.keyboard.press('Backspace');
      }
    }
    for (const _letter of word) await page.keyboard.press('Backspace');
  }

  expectWithin({ opened: 1000, shown: 100, found: 300 }, times);
});
