/*
 * Drives the dock and the menu that is pulled up from it, by finger, by tap and by keyboard.
 * Strokes are given in page coordinates, and those that begin on a tab start from its measured
 * middle. An open tab is judged by its selected mark and by the pill's place together, so the two
 * can't drift apart unnoticed. Other tests check that the focus comes back to the menu button, and
 * that a page opened over the dock leaves nothing half done beneath it.
 */
import type { Locator, Page } from '@playwright/test';
import { drag, putFinger } from './finger';
import { dock, expect, openAbove, test } from './fixtures';
import { button, useKeys } from './pressing';

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

async function middleOf(target: Locator): Promise<[x: number, y: number]> {
  // A touch needs coordinates, and a target that isn't drawn has none; the error names it instead
  // of letting a stroke go to a wrong place.
  const box = await target.boundingBox();
  if (!box) throw new Error(`${target} is not on the page.`);
  return [box.x + box.width / 2, box.y + box.height / 2];
}

/** The tab is open, and the dock's pill stands on it. */
async function expectOpen(page: Page, name: string) {
  await expect(tab(page, name)).toHaveAttribute('aria-selected', 'true');
  const [x] = await middleOf(tab(page, name));
  // Found by its place in the page: two levels up from the dock, then the first child of the first
  // child, so a change of that nesting breaks it. Its middle is polled until it lies less than 2
  // pixels from the tab's, which gives it time to move.
  const pill = dock(page).locator('xpath=../../*[1]/*[1]');
  await expect.poll(async () => Math.abs((await middleOf(pill))[0] - x)).toBeLessThan(2);
}

test('the tabs are chosen by a tap, by holding and dragging, and by the keyboard', async ({
  teacherPage: page,
}) => {
  await expectOpen(page, 'Home');
  await tab(page, 'Classes').tap();
  await expectOpen(page, 'Classes');
  await expect(page).toHaveURL('/classes');

  const [x, y] = await middleOf(tab(page, 'Classes'));
  const [studentsX] = await middleOf(tab(page, 'Students'));
  // The finger rests on Students without lifting, and the address has to stay the same; the lift
  // is what chooses.
  const finger = await putFinger(page, [x, y], [studentsX, y]);
  await expect(page).toHaveURL('/classes');
  await finger.lift();
  await expectOpen(page, 'Students');

  // A finger that leaves the dock chooses nothing.
  await drag(page, [studentsX, y], [x, y], [x, y - 200]);
  await expectOpen(page, 'Students');

  await page.goBack();
  await expectOpen(page, 'Classes');
  await tab(page, 'Classes').tap();
  // Choosing the open tab shows nothing; going back in the same moment would overtake the choice.
  await page.waitForTimeout(1000);
  await page.goBack();
  await expectOpen(page, 'Home');

  await tab(page, 'Classes').focus();
  await page.keyboard.press('Enter');
  await expectOpen(page, 'Classes');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Space');
  await expectOpen(page, 'Students');
});

test('the menu is dragged open and closed, and leads everywhere', async ({ teacherPage: page }) => {
  const [, y] = await middleOf(tab(page, 'Home'));
  const reports = button(page, 'Reports');

  // 100 pixels up aren't enough to open the menu, 350 are. In the same way 70 down leave it open
  // and 350 down close it.
  await drag(page, [180, y], [180, y - 100]);
  await expect(reports).toBeHidden();
  await drag(page, [180, y], [180, y - 350]);
  await expect(reports).toBeVisible();
  await drag(page, [180, y - 200], [180, y - 130]);
  await expect(reports).toBeVisible();
  await drag(page, [180, y - 350], [180, y]);
  await expect(reports).toBeHidden();

  await button(page, 'Open Menu').tap();
  await expect(reports).toBeVisible();
  await page.touchscreen.tap(180, 40);
  await expect(reports).toBeHidden();

  await button(page, 'Open Menu').focus();
  await page.keyboard.press('Enter');
  await expect(reports).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(reports).toBeHidden();

  await button(page, 'Open Menu').tap();
  await reports.tap();
  await expect(page).toHaveURL('/reports');
  await expect(dock(page)).toBeHidden();
  await page.goBack();
  await expectOpen(page, 'Home');
});

test('a finger on the dock does nothing to the screen that opens meanwhile', async ({
  teacherPage: page,
}) => {
  const [x, y] = await middleOf(tab(page, 'Classes'));
  const finger = await putFinger(page, [x, y]);
  await openAbove(page, '/reports');
  await expect(dock(page)).toBeHidden();
  // The same 350 pixels up open the menu when the dock is free. Here another page has covered the
  // dock since the finger came down, so the stroke must neither open the menu nor choose Classes.
  await finger.lead([x, y - 350]);
  await finger.lift();
  await page.goBack();
  await expectOpen(page, 'Home');
  await expect(button(page, 'Reports')).toBeHidden();
});

test('another workspace is opened from the menu', async ({ teacherPage: page }) => {
  await tab(page, 'Classes').tap();
  await button(page, 'Open Menu').tap();
  await page.getByRole('button', { name: /Switch Workspace$/ }).tap();
  const workspaces = page.getByRole('dialog', { name: 'Choose Workspace' });
  await expect(workspaces).toBeVisible();
  // A tapped notification opens its page over the choice, which is gone on the way back.
  await openAbove(page, '/notifications');
  await button(page, 'Go Back').tap();
  await expect(button(page, 'Open Menu')).toBeVisible();
  await expect(workspaces).toBeHidden();

  await button(page, 'Open Menu').tap();
  await page.getByRole('button', { name: /Switch Workspace$/ }).tap();
  await page.getByRole('radio', { name: /^San Roque/ }).tap();
  await expect(page).toHaveURL('/');
  await button(page, 'Open Menu').tap();
  await expect(page.getByRole('button', { name: /^San Roque.*Switch Workspace$/ })).toBeVisible();
});

/** The names of what the Tab key comes to, one after another, until one repeats or the page ends. */
async function tabThrough(page: Page): Promise<string[]> {
  const names: string[] = [];
  for (;;) {
    const name = await page.evaluate(
      () => document.activeElement?.getAttribute('aria-label') ?? '',
    );
    // Checked before the name is added: from A, B, C and back to A the result is A, B, C. A menu
    // that keeps the focus inside thus ends the loop by itself.
    if (name === '' || names.includes(name)) return names;
    names.push(name);
    await page.keyboard.press('Tab');
  }
}

test('the menu is walked by the keyboard alone, there and back', async ({ teacherPage: page }) => {
  const menuButton = button(page, 'Open Menu');
  const workspace = button(page, /Switch Workspace$/);
  await useKeys(menuButton);
  await expect(workspace).toBeFocused();
  expect(await tabThrough(page)).toEqual([
    expect.stringMatching(/Switch Workspace$/),
    ...['Home', 'Classes', 'Students', 'Messages', 'Reports', 'Sync', 'At Risk', 'Archive'],
    'Profile',
  ]);
  await page.keyboard.press('Escape');
  await expect(menuButton).toBeFocused();

  // Opens the menu only because Escape gave the focus back to its button.
  await page.keyboard.press('Enter');
  await expect(workspace).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(button(page, 'Close Workspaces')).toBeFocused();
  // One Escape leaves the choice of workspaces, and the focus goes to the menu button, not to the
  // workspace button that led there.
  await page.keyboard.press('Escape');
  await expect(menuButton).toBeFocused();

  await page.keyboard.press('Enter');
  await expect(workspace).toBeFocused();
  await useKeys(button(page, 'Reports'));
  await expect(page).toHaveURL('/reports');
  await useKeys(button(page, 'Go Back'));
  await expect(page).toHaveURL('/');
  await expect(menuButton).toBeFocused();
});

test('after a reload the keyboard begins on the open tab', async ({ teacherPage: page }) => {
  await page.goto('/classes');
  // Home is drawn beneath it a moment later.
  await page.getByLabel(/^Up next: Mathematics/).waitFor({ state: 'attached' });
  // Home's content is in the page by now too, so this shows that the first Tab passes it by.
  await page.keyboard.press('Tab');
  await expect(button(page, 'Add Class')).toBeFocused();
});

test('in a low window the menu scrolls', async ({ teacherPage: page }) => {
  await page.setViewportSize({ width: 360, height: 380 });
  await button(page, 'Open Menu').tap();
  await expect(button(page, /Switch Workspace$/)).toBeInViewport({ ratio: 1 });
  const profile = button(page, 'Profile');
  await expect(profile).not.toBeInViewport();
  // The stroke goes up, so it scrolls the menu and brings Profile into view instead of pulling the
  // menu closed.
  await drag(page, [180, 300], [180, 40]);
  await expect(profile).toBeInViewport({ ratio: 1 });
  await profile.tap();
  await expect(page).toHaveURL('/profile');
});
