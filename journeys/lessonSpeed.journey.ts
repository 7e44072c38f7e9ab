import { timeToAnswer, workToAnswer } from './answerTime';
import { expectWithin } from './expectWithin';
import { expect } from './fixtures';
import { button } from './pressing';
import { test } from './speedTest';

test.setTimeout(400_000);

test('with a year of records, classes open, are marked and are saved without a wait', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const uploads = () => backend.control.requests({ path: '/functions/v1/sync-push' }).length;
  const cards = page.getByRole('button', { name: /\. 45 students/ });
  const late = page.getByRole('radio', { name: /^Mark .* Late$/ });
  const none = (): Record<string, number[]> => ({ opened: [], next: [], marked: [], saved: [] });
  const [works, times] = [none(), none()];

  await expect.poll(uploads, { timeout: 200_000 }).toBe(1);
  await page.goto('/classes');
  await expect(cards).toHaveCount(12);
  // A teacher looks for the class first; meanwhile the app reads ahead.
  await page.waitForTimeout(15_000);
  // The sync that follows each save would count as its work.
  await network.cut();

  for (const place of [0, 1, 2, 3, 4, 5]) {
    // To record the work takes time itself, so each has lessons of its own.
    const [measure, taken] = place % 2 ? [timeToAnswer, times] : [workToAnswer, works];
    const learner = { selector: '[role=button][aria-label*="LRN"]' };
    taken.opened?.push(await measure(page, cards.nth(place), learner));
    await button(page, 'Record for this class').tap();
    await button(page, 'Take Attendance').tap();
    await expect(page.getByText('0 of 45 marked').last()).toBeVisible();
    await page.getByRole('tab', { name: 'One by One' }).tap();
    for (const position of [2, 3, 4]) {
      const next = { selector: '[dir]', text: `Student ${position} of 45` };
      const present = button(page, /^Mark .*, .* Present$/);
      // The app takes a tap right after a mark for the second one of a hurried hand.
      await page.waitForTimeout(250);
      taken.next?.push(await measure(page, present, next));
    }
    await page.getByRole('tab', { name: 'Class List' }).tap();
    for (const row of [0, 1, 2]) {
      const name = await late.nth(row).getAttribute('aria-label');
      const chosen = { selector: `[aria-checked=true][aria-label="${name}"]` };
      taken.marked?.push(await measure(page, late.nth(row), chosen));
    }
    await button(page, 'Mark the Rest Present (42)').tap();
    await page.waitForTimeout(1000);
    const toast = { selector: '[dir]', text: 'Saved on device' };
    taken.saved?.push(await measure(page, button(page, 'Save On Device'), toast));
    await expect(page.getByText('All 45 students marked').last()).toBeVisible();
    await button(page, 'Go Back').tap();
  }

  expectWithin({ opened: 700, next: 200, marked: 250, saved: 600 }, works, 'work');
  expectWithin({ opened: 1400, next: 400, marked: 500, saved: 1200 }, times);
});
