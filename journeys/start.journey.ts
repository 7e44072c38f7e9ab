import { expect, test } from './fixtures';

test('the app opens, with a connection and without one', async ({ page, network }) => {
  await page.goto('/');
  await expect(page.getByText('ELOM').first()).toBeVisible();

  await network.cut();
  await page.reload();
  await expect(page.getByText('ELOM').first()).toBeVisible();
});
