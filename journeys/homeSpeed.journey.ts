/*
 * Measures how fast Home and the views reached from it appear when the account holds a year of
 * records. `watchHome` is planted in the page before its own scripts and leaves performance marks,
 * which the test reads back after three reloads. Five rounds of taps are then timed with
 * `timeToAnswer`, each undone so that the next round starts alike. The times gather by name in
 * `times` and are compared with their limits at the very end.
 */
import type { Page } from '@playwright/test';
import { timeBetween, timeToAnswer } from './answerTime';
import { expectWithin } from './expectWithin';
import { button } from './pressing';
import { test } from './speedTest';

test.setTimeout(300_000);

/** Notes in the page when the stored sign-in is read, and when each part of Home is seen. */
function watchHome() {
  // Keeps the original method and calls it with the same `this`, so the app still gets its stored
  // value. The sign-in may be read more than once; the test takes the first mark.
  const read = Storage.prototype.getItem;
  Storage.prototype.getItem = function getItem(key) {
    if (key.endsWith('-auth-token')) performance.mark('signed-in');
    return read.call(this, key);
  };
  // A missing element yields undefined, which the comparison with true turns into false.
  const sees = (selector: string) =>
    document
      .querySelector(selector)
      ?.checkVisibility({ visibilityProperty: true, opacityProperty: true }) === true;
  const greeting = '[role=img][aria-label*="Quote of the day"]';
  // What still has to be seen, by the name of its mark. The figures count when the list and the
  // grades are there and the loading bar is gone.
  const awaited = new Map([
    ['greeting', () => sees(greeting)],
    ['classes', () => sees('[role=button][aria-label*="students marked"]')],
    // The list that counts the assessments without scores, and the figures of the performance card.
    [
      'figures',
      () =>
        sees('[role=button][aria-label^="View All ("]') &&
        sees('[role=img][aria-label*="computed grades"]') &&
        !sees('[role=progressbar][aria-label="Loading your class performance"]'),
    ],
  ]);
  // Looks once per frame. A part that is found leaves the map, so it is marked once, and the loop
  // ends when the map is empty.
  const look = () => {
    for (const [mark, isSeen] of awaited) {
      if (!isSeen()) continue;
      awaited.delete(mark);
      // The frame callback runs before the browser paints. The timer puts the mark into a later
      // task, so that the painting counts as well.
      setTimeout(() => performance.mark(mark));
    }
    if (awaited.size > 0) requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
}

const visible = (page: Page, name: string | RegExp) => button(page, name).filter({ visible: true });

test('with a year of records, Home answers at once', async ({ teacherPage: page }) => {
  const times: Record<string, number[]> = {};
  const note = (what: string, time: number) => {
    times[what] = [...(times[what] ?? []), time];
  };
  await page.addInitScript(watchHome);
  // This first visit is not timed; the three starts that are measured are reloads.
  await page.goto('/');
  const isWhole = () => performance.getEntriesByName('figures').length > 0;
  await page.waitForFunction(isWhole);

  for (let start = 0; start < 3; start += 1) {
    await timeBetween(page, { from: 'signed-in', to: 'figures' }, async () => {
      // A reload begins a new document without marks, so `isWhole` is false again until the new
      // figures are seen.
      await page.reload();
      await page.waitForFunction(isWhole);
    });
    // A mark that is missing becomes NaN. The defaults below replace undefined alone, so NaN
    // reaches the times and does not pass for a quick zero.
    const marks = await page.evaluate(() =>
      ['signed-in', 'greeting', 'classes', 'figures'].map(
        (name) => performance.getEntriesByName(name)[0]?.startTime ?? Number.NaN,
      ),
    );
    const [signedIn = 0, greeting = 0, classes = 0, figures = 0] = marks;
    // Times count from the reading of the sign-in: marks at 400 and 1500 give 1100 ms.
    note('greeting', greeting - signedIn);
    note('classes of today', classes - signedIn);
    note('last figure', figures - signedIn);
  }
  // The other tabs are drawn by then, and the first sync has ended.
  await page.waitForTimeout(12_000);

  for (let round = 0; round < 5; round += 1) {
    await page.getByRole('tab', { name: 'Classes' }).tap();
    await page.waitForTimeout(1500);
    const home = { selector: '[role=img][aria-label*="Quote of the day"]' };
    note('Home again', await timeToAnswer(page, page.getByRole('tab', { name: 'Home' }), home));
    await page.waitForTimeout(1500);

    const week = page.getByRole('tab', { name: 'This Week' });
    const monday = { selector: '[role=heading]', text: 'Monday' };
    note('this week', await timeToAnswer(page, week, monday));
    await page.waitForTimeout(1500);
    // Without `exact`, a tab whose name merely contains "Today" would match too.
    await page.getByRole('tab', { name: 'Today', exact: true }).tap();
    await page.waitForTimeout(1000);

    const all = { selector: '[role=button]', text: 'Show Less' };
    note('all that is unfinished', await timeToAnswer(page, visible(page, /^View All \(/), all));
    await page.waitForTimeout(3000);
    // Folds the list again, so that the next round finds "View All" to tap.
    await visible(page, 'Show Less').tap();
    await page.waitForTimeout(1000);

    const learner = { selector: '[role=button][aria-label*="LRN"]' };
    const featured = visible(page, /students marked\. Open class$/).first();
    note('class', await timeToAnswer(page, featured, learner));
    await page.waitForTimeout(1000);
    await button(page, 'Go Back').tap();
    await page.waitForTimeout(2000);
  }

  await page.getByRole('tab', { name: 'This Week' }).tap();
  await visible(page, 'View Schedules').tap();
  // Each day differs from the one before it, so its heading cannot be there already when the tap
  // is timed.
  for (const day of ['Wednesday, September 16', 'Thursday, September 17', 'Monday, September 14']) {
    await page.waitForTimeout(1500);
    const heading = { selector: '[role=heading]', text: day };
    note('another day', await timeToAnswer(page, visible(page, new RegExp(`^${day}`)), heading));
  }

  // Limits in milliseconds. Their names must be those given to `note`, as that is how a limit
  // finds its times.
  expectWithin(
    {
      greeting: 2000,
      'classes of today': 2600,
      'last figure': 5000,
      'Home again': 400,
      'this week': 300,
      'all that is unfinished': 300,
      class: 600,
      'another day': 300,
    },
    times,
  );
});
