import { timeToAnswer, workToAnswer } from './answerTime';
import { expectWithin } from './expectWithin';
import { expect } from './fixtures';
import { button } from './pressing';
import { test } from './speedTest';

test.setTimeout(400_000);

test('with a year of records, a learner’s page and its tabs open without a wait', async ({
  teacherPage: page,
  backend,
}) => {
  const uploads = () => backend.control.requests({ path: '/functions/v1/sync-push' }).length;
  const none = (): Record<string, number[]> => ({ opened: [], changed: [] });
  const [works, times] = [none(), none()];
  const tab = (name: string) =>
    page.locator('[role=tab]:not([inert] *)').filter({ hasText: name, visible: true });

  await expect.poll(uploads, { timeout: 200_000 }).toBe(1);
  await page.goto('/classes');
  await button(page, /\. 45 students/)
    .first()
    .tap();
  const learners = button(page, /Open student$/);
  await expect(learners.first()).toBeVisible();
  await page.waitForTimeout(5000);

  for (const place of [0, 1, 2, 3, 4, 5]) {
    // To record the work takes time itself, so each has learners of its own.
    const [measure, taken] = place % 2 ? [timeToAnswer, times] : [workToAnswer, works];
    const record = { selector: '[dir]', text: 'recorded days' };
    taken.opened?.push(await measure(page, learners.nth(place), record));
    await page.waitForTimeout(1000);
    const days = { selector: '[dir]', text: 'Daily records' };
    taken.changed?.push(await measure(page, tab('Attendance'), days));
    await page.waitForTimeout(1000);
    const grades = { selector: '[dir]', text: 'Grading period' };
    taken.changed?.push(await measure(page, tab('Grades'), grades));
    await button(page, 'Go Back').tap();
    await page.waitForTimeout(1000);
  }

  expectWithin({ opened: 400, changed: 200 }, works, 'work');
  expectWithin({ opened: 800, changed: 400 }, times);
});
