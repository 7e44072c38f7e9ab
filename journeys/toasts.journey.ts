import type { Page } from '@playwright/test';
import type { useToastStore } from '@/shell/toasts/toastStore';
import { drag, putFinger } from './finger';
import { expect, test } from './fixtures';

async function show(page: Page, ...messages: string[]) {
  await expect(page.getByRole('heading').first()).toBeVisible();
  await page.evaluate((texts) => {
    const toasts = elomTest.toasts as typeof useToastStore;
    for (const text of texts) toasts.getState().show(text, 'success');
  }, messages);
}

const toast = (page: Page, message: string) => page.getByRole('status', { name: message });

test('toasts stand in a stack that is spread, folded, swiped and pushed away', async ({ page }) => {
  await page.goto('/');
  await show(page, 'First', 'Second', 'Third');
  await expect(toast(page, 'Third')).toBeVisible();
  await expect(toast(page, 'First')).toBeHidden();

  await drag(page, [150, 40], [150, 160]);
  await expect(toast(page, 'First')).toBeVisible();
  // Spread to be read, they stay.
  await page.waitForTimeout(4500);
  await drag(page, [150, 40], [300, 40]);
  await expect(toast(page, 'Third')).toHaveCount(0);
  await drag(page, [150, 120], [150, 60]);
  await expect(toast(page, 'First')).toBeHidden();

  await show(page, 'Fourth');
  await drag(page, [150, 60], [150, 10]);
  await expect(page.getByRole('status')).toHaveCount(0);
});

test('a single toast that is pulled down still leaves', async ({ page }) => {
  await page.goto('/');
  await show(page, 'Saved');
  await expect(toast(page, 'Saved')).toBeVisible();
  await drag(page, [150, 40], [150, 160]);
  await expect(toast(page, 'Saved')).toHaveCount(0, { timeout: 10_000 });
});

test('toasts come back to rest when one leaves under the finger or two are dragged at once', async ({
  page,
}) => {
  await page.goto('/');
  await show(page, 'First', 'Second', 'Third');
  const finger = await putFinger(page, [150, 40], [150, 100]);
  await page.evaluate(() => {
    const { toasts, dismiss } = (elomTest.toasts as typeof useToastStore).getState();
    dismiss(toasts[0]?.id);
  });
  await finger.lift();
  const topOf = async (message: string) =>
    (await page.getByText(message, { exact: true }).boundingBox())?.y ?? Number.NaN;
  await expect.poll(async () => (await topOf('First')) - (await topOf('Second'))).toBeLessThan(20);

  await drag(page, [150, 40], [150, 160]);
  await expect(toast(page, 'First')).toBeVisible();
  await drag(page, [150, 115], [150, 60]);
  await drag(page, [150, 45], [150, 10]);
  await expect(page.getByRole('status')).toHaveCount(0);
});

test('an action that failed stays under the finger that tries again', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByRole('heading').first()).toBeVisible();
  await page.evaluate(() => {
    let tries = 0;
    const onPress = () => {
      tries += 1;
      return tries === 1 ? Promise.reject(new Error('offline')) : new Promise(() => {});
    };
    const toasts = elomTest.toasts as typeof useToastStore;
    toasts.getState().show('Removed', { action: { label: 'Undo', onPress } });
  });
  const undo = page.getByRole('button', { name: 'Undo: Removed' });
  await undo.tap();
  await expect(page.getByText('Could not complete. Try again.')).toBeVisible();
  const before = await undo.boundingBox();
  await undo.tap();
  await expect(undo).toHaveAttribute('aria-busy', 'true');
  expect(await undo.boundingBox()).toEqual(before);
});
