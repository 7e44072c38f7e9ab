import { timeToAnswer } from './answerTime';
import { expectWithin } from './expectWithin';
import { expect, open } from './fixtures';
import { button } from './pressing';
import { test } from './speedTest';

test.setTimeout(400_000);

const LIMITS = { 'next step': 200, 'ticked finding': 200, 'readiness of twelve classes': 2000 };

test('with a year of records, the steps of a message answer at once', async ({
  teacherPage: page,
}) => {
  const times: Partial<Record<keyof typeof LIMITS, number[]>> = {};
  const measure = async (what: keyof typeof LIMITS, name: string | RegExp, text: string) => {
    const target = button(page, name).or(page.getByRole('checkbox', { name })).first();
    const time = await timeToAnswer(page, target, { selector: 'div', text });
    times[what] = [...(times[what] ?? []), time];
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
  expectWithin(LIMITS, times);
});
