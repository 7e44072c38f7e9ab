/*
 * Times the opening of the inbox and the switch between its filters for an account with a year of
 * records. Five rounds start from the messages page, open the updates, choose two filters and go
 * back. The limits are checked after the last round, over the times of all rounds.
 */
import { timeToAnswer } from './answerTime';
import { expectWithin } from './expectWithin';
import { expect, open } from './fixtures';
import { button } from './pressing';
import { test } from './speedTest';

test.setTimeout(400_000);

test('with a year of messages and notices, the inbox and its filters answer at once', async ({
  teacherPage: page,
}) => {
  const times: Record<'opened' | 'filtered', number[]> = { opened: [], filtered: [] };
  const updates = button(page, /^Message Updates/);
  await open(page, '/messages');
  // Taps begin once the messages have arrived; before that, a short list would be timed.
  await expect(page.getByText('100 messages', { exact: true })).toBeVisible();
  // What the first sync leaves to do would count as the app's work.
  await page.waitForTimeout(15_000);
  for (let round = 0; round < 5; round += 1) {
    const delivery = { selector: '[role=link]', text: 'Delivery' };
    times.opened.push(await timeToAnswer(page, updates, delivery));
    await page.waitForTimeout(1000);
    // Each filter is paired with a text that shows its entries have been drawn.
    for (const [chip, text] of [
      ['Account', 'Faculty meeting'],
      ['At-Risk', 'flag raised'],
    ] as const) {
      const filter = page.getByRole('radio', { name: new RegExp(`^${chip}`) });
      // Scrolls beforehand, so that bringing the filter into view is not part of the measured
      // time.
      await filter.scrollIntoViewIfNeeded();
      const answer = { selector: '[role=link]', text };
      times.filtered.push(await timeToAnswer(page, filter, answer));
      await page.waitForTimeout(500);
    }
    await button(page, 'Go Back').tap();
    await page.waitForTimeout(1000);
  }
  expectWithin({ opened: 800, filtered: 300 }, times);
});
