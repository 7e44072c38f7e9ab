import type { Page } from '@playwright/test';
import { timeToAnswer } from './answerTime';
import { expectWithin } from './expectWithin';
import { expect } from './fixtures';
import { button } from './pressing';
import { test } from './speedTest';

test.setTimeout(400_000);
test.use({ actionTimeout: 20_000 });

const VIEWS = {
  Attendance: 'Attendance by Class',
  Grades: 'Grade Results',
  Overview: 'Class Reports',
};

const averageOf = (period: string) => ({
  selector: `[aria-label^="Grade Average: "][aria-label$="${period}"]`,
});

async function timeToPeriod(page: Page, period: string) {
  await button(page, /^Grading Period: /).tap();
  await page.waitForTimeout(1000);
  return timeToAnswer(page, page.getByRole('radio', { name: period }), averageOf(period));
}

test('with a year of records, the reports are there at once and hold up no save', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const uploads = () => backend.control.requests({ path: '/functions/v1/sync-push' }).length;
  const times: Record<string, number[]> = { page: [], figures: [], view: [], saved: [] };

  await expect.poll(uploads, { timeout: 200_000 }).toBe(1);
  await page.waitForTimeout(10_000);
  // The sync that follows each save would count as its work.
  await network.cut();

  const reports = { selector: '[role=tablist][aria-label="Report View"]' };
  for (let visit = 0; visit < 3; visit += 1) {
    await button(page, 'Open Menu').tap();
    await page.waitForTimeout(1000);
    times.page?.push(await timeToAnswer(page, button(page, 'Reports'), reports));
    await page.waitForTimeout(1000);
    if (visit < 2) await button(page, 'Go Back').tap();
    await page.waitForTimeout(1000);
  }
  for (const period of ['Quarter 1', 'Quarter 3', 'Quarter 4']) {
    times.figures?.push(await timeToPeriod(page, period));
    await page.waitForTimeout(1000);
  }
  for (const [view, heading] of Object.entries(VIEWS)) {
    const tab = page.getByRole('tab', { name: view, exact: true });
    times.view?.push(await timeToAnswer(page, tab, { selector: '[dir]', text: heading }));
    await page.waitForTimeout(500);
  }

  for (const place of [0, 1, 2]) {
    await button(page, /^Open .*, Grade /)
      .nth(place)
      .tap();
    await button(page, 'Record for this class').tap();
    await button(page, 'Take Attendance').tap();
    await page.getByRole('tab', { name: 'Class List' }).tap();
    await button(page, 'Mark All Present').tap();
    await page.waitForTimeout(1000);
    const toast = { selector: '[dir]', text: 'Saved on device' };
    times.saved?.push(await timeToAnswer(page, button(page, 'Save On Device'), toast));
    await button(page, 'Go Back').tap();
    await page.waitForTimeout(3000);
  }

  expectWithin({ page: 600, figures: 4000, view: 200, saved: 300 }, times);
});
