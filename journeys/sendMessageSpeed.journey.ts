import { median, timeToAnswer } from './answerTime';
import { expect, open } from './fixtures';
import { crowding } from './pageWork';
import { button } from './pressing';
import { test } from './speedTest';

test.setTimeout(400_000);

const LIMITS = { 'next step': 100, 'ticked finding': 100, 'readiness of twelve classes': 1000 };

test('with a year of records, the steps of a message answer at once', async ({
  teacherPage: page,
}) => {
  const times = new Map<string, number[]>();
  const measure = async (what: keyof typeof LIMITS, name: string | RegExp, text: string) => {
    const target = button(page, name).or(page.getByRole('checkbox', { name })).first();
    const time = await timeToAnswer(page, target, { selector: 'div', text });
    times.set(what, [...(times.get(what) ?? []), time]);
    await page.waitForTimeout(600);
  };
  // What the first sync leaves to do would count as the app's work.
  await page.waitForTimeout(15_000);
  for (let round = 0; round < 3; round += 1) {
    await open(page, '/messages/send?mode=report');
    await expect(button(page, 'Class Scope: All 12 classes selected')).toBeVisible();
    await measure('next step', 'Continue', 'What should the report include?');
    await measure('next step', 'Continue', 'How should it be sent?');
    await measure('readiness of twelve classes', 'Continue', 'eligible channel selections');
    await open(page, '/messages');
    await button(page, 'Discard Draft').tap();

    await open(page, '/messages/send?mode=alert');
    const findings = page.getByRole('checkbox');
    await findings.first().waitFor();
    await page.waitForTimeout(1000);
    for (const chosen of [1, 2, 3]) {
      const name = await findings.nth(chosen - 1).getAttribute('aria-label');
      await measure('ticked finding', name ?? '', `${chosen} selected`);
    }
    await measure('next step', 'Continue', 'How should it be sent?');
    await open(page, '/messages');
    await button(page, 'Discard Draft').tap();
  }
  for (const [what, limit] of Object.entries(LIMITS)) {
    const time = median(times.get(what) ?? []);
    console.log(`From the tap to the ${what}: ${time.toFixed(0)} ms on a phone`);
    expect.soft(time, what).toBeLessThan(2 * limit * crowding());
  }
});
