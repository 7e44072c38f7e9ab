/*
 * Follows one path through the class list and a class's own page, where later stages build on
 * earlier ones. The list is sorted, shown in two views and narrowed until one card is left, and
 * that card's page is then edited, starred, searched and filtered by flags. With the network cut
 * and the page reloaded, the star set before picks out the same class again, so the end of the
 * path depends on the order of its steps.
 */
import { drag } from './finger';
import { expect, open, test } from './fixtures';
import { button, tap, tapTwice, useKeys } from './pressing';

test.use({ seed: 'big' });
test.slow();

test('one of twelve classes is found, starred and read, also without a connection', async ({
  teacherPage: page,
  network,
}) => {
  await open(page, '/classes');
  await expect(page.getByText('My Classes (12)')).toBeVisible();
  // Playwright looks this up anew at each use, so the same locator stands for twelve cards, for
  // one after a search and for one after the starred filter.
  const cards = page.getByRole('button', { name: /\. 45 students/ });
  await expect(cards).toHaveCount(12);
  await expect(cards.first()).toHaveAccessibleName(/^Filipino/);

  await tap(button(page, 'Sort'));
  await tap(page.getByText('Descending (Z to A)'));
  await expect(cards.first()).toHaveAccessibleName(/^Science/);
  for (const view of ['Grid', 'List']) {
    await tap(button(page, 'View'));
    await tap(page.getByText(view, { exact: true }));
    await expect(cards).toHaveCount(12);
  }
  const find = page.getByRole('textbox', { name: /^Search classes/ });
  await find.fill('nothing');
  await tapTwice(button(page, 'Clear Filters'));
  await expect(cards).toHaveCount(12);
  await find.fill('adelfa');
  await expect(cards).toHaveCount(1);
  await tap(cards);

  await expect(page.getByText('45 enrolled')).toBeVisible();
  const add = button(page, 'Add Student');
  const placeOf = async () => (await add.boundingBox()) ?? { x: 0, y: 0 };
  // Kept from the first window size to compare with later. With y at 600 the window becomes 690
  // high, and the button has to move to the left; once the window is 780 high, it must be back on
  // this very spot.
  const { x, y } = await placeOf();
  // So high that the round button would lie on it.
  await page.setViewportSize({ width: 360, height: Math.round(y) + 90 });
  await expect.poll(async () => (await placeOf()).x).toBeLessThan(100);
  await page.setViewportSize({ width: 360, height: 780 });
  await expect.poll(placeOf).toMatchObject({ x, y });
  await expect(page.getByRole('progressbar', { name: "Today's register" })).toBeVisible();
  const search = page.getByPlaceholder('Search name or LRN');
  await tap(button(page, 'Edit Class'));
  await tap(page.getByRole('checkbox', { name: 'Saturday' }));
  await tapTwice(button(page, 'Save Changes'));
  await expect(page.getByText('Class updated on this device.')).toBeVisible();
  await expect(search).not.toBeFocused();
  await useKeys(button(page, /^Add .* To Starred$/));
  await expect(button(page, /^Remove .* From Starred$/)).toBeVisible();
  const record = button(page, 'Record for this class');
  // The second round opens the sheet again, so the first has to end with it closed.
  for (const press of [useKeys, tapTwice]) {
    await press(record);
    await expect(button(page, 'Take Attendance')).toBeVisible();
    // In a browser, a sheet takes no key in its first instant.
    await page.waitForTimeout(300);
    await page.keyboard.press('Escape');
    await expect(button(page, 'Take Attendance')).toBeHidden();
  }

  await tap(search);
  await page.keyboard.type('nobody');
  await expect(page.getByText('No student matches “nobody”.')).toBeVisible();
  await useKeys(button(page, 'Show All Students'));
  await expect(page.getByText('45 enrolled')).toBeVisible();

  await useKeys(button(page, /students? flagged\. Show them in the list$/));
  await expect(page.getByText(/^\d+ of 45 shown$/)).toBeVisible();
  await expect(page.getByText(/^(Critical|Warning) flag$/).first()).toBeVisible();

  // Cut before the reload, so what the page shows next can't come over the network and has to come
  // from the device.
  await network.cut();
  await page.reload();
  await expect(page.getByText('45 enrolled')).toBeVisible();
  await open(page, '/classes');
  await tap(button(page, 'Filter Classes'));
  await tap(page.getByText('Starred', { exact: true }));
  await expect(cards).toHaveCount(1);
  await expect(cards).toHaveAccessibleName(/Adelfa/);

  await tap(cards);
  await expect(page.getByText('45 enrolled')).toBeVisible();
  // At once: a page that doesn't take taps yet scrolls.
  await drag(page, [180, 650], [180, 350]);
  await expect(page.getByRole('button', { name: /LRN/ }).first()).toBeInViewport();
});
