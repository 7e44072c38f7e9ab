/*
 * Checks that a list of 540 learners stays smooth, on a gallery page that needs no sign-in by a
 * teacher. `longestWork` gives the longest stretch of work during an action, and `crowding`
 * stretches the limits. The second test is about the pull gesture itself, repeated right after a
 * refresh.
 */
import { drag, fling } from './finger';
import { expect, test } from './fixtures';
import { crowding, longestWork } from './pageWork';

/** Milliseconds of work that are seen as a stutter while something moves, or as a late answer. */
const STUTTER = 50;
/**
 * Opening the calendar answers a tap and moves nothing, so it may take longer than a
 * frame-by-frame movement.
 */
const LATE = 150;

test('540 learners scroll, refresh and filter without a stutter, and the calendar opens at once', async ({
  page,
}) => {
  await page.goto('/gallery/learners');
  const refreshes = page.getByText(/^Refreshed \d+$/);
  await expect(refreshes).toBeVisible();
  const rows = page.getByRole('button', { name: /, .*Grade/ });
  await page.waitForTimeout(1000);
  // Those out of sight wait for the first scroll.
  expect(await rows.count()).toBeLessThan(30);

  const scrolling = await longestWork(page, async () => {
    for (let times = 0; times < 4; times++) await fling(page, 3000);
    for (let times = 0; times < 3; times++) await fling(page, -3000);
  });
  // Seven flings through 540 learners must still leave fewer than 100 rows in the document.
  expect(await rows.count()).toBeLessThan(100);

  await refreshes.scrollIntoViewIfNeeded();
  await page.waitForTimeout(500);
  // The counter's text before the pull. Any other text afterwards proves that a refresh took
  // place.
  const before = await refreshes.textContent();
  const refreshing = await longestWork(page, async () => {
    await drag(page, [180, 300], [180, 460]);
    await expect(refreshes).not.toHaveText(before ?? '');
    await page.waitForTimeout(1000);
  });
  const filtering = await longestWork(page, async () => {
    await page.getByRole('radio', { name: 'Grade 9' }).tap();
    // Filtering is done when no row without "Grade 9" is left.
    await expect(rows.filter({ hasNotText: 'Grade 9' })).toHaveCount(0);
    await page.waitForTimeout(500);
  });
  const opening = await longestWork(page, async () => {
    await page.getByRole('button', { name: 'Choose Date' }).tap();
    await expect(page.getByRole('dialog')).toBeVisible();
    await page.waitForTimeout(800);
  });
  // The worst of the three decides. If `crowding` gave 2, the limit would be 100 ms.
  expect(Math.max(scrolling, refreshing, filtering)).toBeLessThan(STUTTER * crowding());
  expect(opening).toBeLessThan(LATE * crowding());
});

test('a page can be pulled again when it was scrolled while a short refresh folded away', async ({
  page,
}) => {
  await page.goto('/gallery/learners');
  await expect(page.getByText('Refreshed 0')).toBeVisible();
  for (const count of [1, 2, 3]) {
    await drag(page, [180, 300], [180, 460]);
    await expect(page.getByText(`Refreshed ${count}`)).toBeVisible();
    // Comes while the refresh folds away: 36 pixels up scroll the page a little, and 60 down bring
    // it back to its top. The next round must then be able to pull again.
    await drag(page, [180, 400], [180, 364]);
    await drag(page, [180, 400], [180, 460]);
    await page.waitForTimeout(1000);
  }
});
