import type { useRouter } from 'expo-router';
import { timeToAnswer, timeToAnswerKey } from './answerTime';
import { expectWithin } from './expectWithin';
import { expect } from './fixtures';
import { button } from './pressing';
import { test } from './speedTest';

test.setTimeout(300_000);

test('with a year of records beneath, the page takes another theme and language at once', async ({
  teacherPage: page,
  network,
}) => {
  const times: Record<string, number[]> = { theme: [], language: [] };
  await page.getByRole('tab', { name: 'Classes', exact: true }).tap();
  await expect(page.getByRole('button', { name: /\. 45 students/ })).toHaveCount(12);
  // The other tabs are drawn by then, and the first sync has ended.
  await page.waitForTimeout(12_000);
  await network.cut();
  await page.evaluate(() => (elomTest.router as ReturnType<typeof useRouter>).push('/settings'));

  await button(page, /^Theme/).tap();
  await page.waitForTimeout(1500);
  for (const theme of ['Dark', 'Follow phone settings', 'Light', 'Dark', 'Follow phone settings']) {
    await page.getByRole('slider', { name: 'App theme' }).focus();
    const chosen = { selector: `[role=slider][aria-valuetext="${theme}"]` };
    times.theme?.push(await timeToAnswerKey(page, 'ArrowRight', chosen));
    await page.waitForTimeout(1500);
  }
  await button(page, 'Close Theme').tap();

  for (const [language, title] of Object.entries({
    Filipino: 'Mga setting',
    English: 'Settings',
  })) {
    await page.waitForTimeout(1500);
    await button(page, /^(Language|Wika)\./).tap();
    await page.waitForTimeout(1500);
    const choice = page.getByRole('radio', { name: new RegExp(`^${language}`) });
    const heading = { selector: '[role=heading], h1', text: title };
    times.language?.push(await timeToAnswer(page, choice, heading));
  }

  expectWithin({ theme: 400, language: 400 }, times);
});
