import { timeToAnswer, timeToAnswerKey } from './answerTime';
import { expectWithin } from './expectWithin';
import { expect } from './fixtures';
import { button } from './pressing';
import { test } from './speedTest';

test.setTimeout(400_000);

test('with a year of records, grades open and scores are typed and saved without a wait', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const uploads = () => backend.control.requests({ path: '/functions/v1/sync-push' }).length;
  const cards = page.getByRole('button', { name: /\. 45 students/ });
  const fields = page.getByLabel(/^Score for /).filter({ visible: true });
  const field = { selector: 'input[aria-label^="Score for"]' };
  const times: Record<string, number[]> = { gradebook: [], sheet: [], digit: [], saved: [] };

  await expect.poll(uploads, { timeout: 200_000 }).toBe(1);
  await page.goto('/classes');
  await expect(cards).toHaveCount(12);
  await page.waitForTimeout(10_000);
  // The sync that follows each save would count as its work.
  await network.cut();

  for (const place of [0, 1, 2]) {
    await cards.nth(place).tap();
    const gradebook = button(page, /Open the gradebook$/);
    await gradebook.waitFor();
    await page.waitForTimeout(1000);
    const figures = { selector: '[dir]', text: 'students graded' };
    times.gradebook?.push(await timeToAnswer(page, gradebook, figures));
    const assessment = button(page, /Record scores\.$/).first();
    times.sheet?.push(await timeToAnswer(page, assessment, field));
    await button(page, 'Back To Grades').tap();

    await button(page, 'Add Assessment').tap();
    await page.getByLabel('Assessment Name, required').fill('Quiz');
    await page.getByLabel('Total Points, required').fill('20');
    await button(page, 'Add Assessment').last().tap();
    await fields.first().tap();
    for (let learner = 1; learner <= 45; learner += 1) {
      if (learner % 9 === 0) {
        const entered = { selector: '[dir]', text: `${learner} / 45` };
        times.digit?.push(await timeToAnswerKey(page, '1', entered));
      } else {
        await page.keyboard.press('1');
      }
      await page.keyboard.press('Enter');
    }
    await page.waitForTimeout(1000);
    const toast = { selector: '[dir]', text: '45 scores saved on this device' };
    times.saved?.push(await timeToAnswer(page, button(page, 'Save On Device'), toast));
    await button(page, 'Back to Class Details').tap();
    await button(page, 'Go Back').tap();
  }

  expectWithin({ gradebook: 800, sheet: 800, digit: 200, saved: 300 }, times);
});
