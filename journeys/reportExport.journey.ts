import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { expect, open, openAbove, test } from './fixtures';
import { button } from './pressing';

// What a small phone leaves between its bars.
test.use({ viewport: { width: 360, height: 592 } });

async function exportAs(page: Page, kind: 'PDF Report' | 'CSV Spreadsheet') {
  await button(page, 'Export Report').tap();
  const start = page
    .getByRole('dialog')
    .getByRole('button', { name: 'Export Report', exact: true });
  await expect(start).toBeInViewport({ ratio: 1 });
  await page.getByRole('radio', { name: new RegExp(kind) }).tap();
  const download = page.waitForEvent('download');
  await start.tap();
  await expect(page.getByText('Report Exported')).toBeVisible();
  const file = await download;
  return { name: file.suggestedFilename(), bytes: await readFile(await file.path()) };
}

test('the reports leave the app as a spreadsheet of one class and as pages of all', async ({
  teacherPage: page,
}) => {
  await open(page, '/reports');
  await expect(page.getByText('Grade Average')).toBeVisible();
  const pdf = await exportAs(page, 'PDF Report');
  expect(pdf.name).toMatch(/^elom-q2-all-classes-2026-09-15-\w+-1\.pdf$/);
  expect(pdf.bytes.subarray(0, 5).toString()).toBe('%PDF-');
  await button(page, 'Close Export Report').tap();

  await button(page, /^Class Scope/).tap();
  await page.getByRole('radio', { name: /^Science · Grade 8/ }).tap();
  const csv = await exportAs(page, 'CSV Spreadsheet');
  expect(csv.name).toMatch(/^elom-q2-science-grade-8-sampaguita-2026-09-15-\w+-2\.csv$/);
  const text = csv.bytes.toString('utf8');
  expect(text.startsWith('\uFEFF"Class","Section","LRN or School ID"')).toBe(true);
  const lines = text.split('\r\n');
  expect(lines.slice(1, -1)).toHaveLength(37);
  expect(lines[1]).toMatch(/^"Science","Grade 8 – Sampaguita","\d{12}",/);
  // Away and back: the sheet is closed, and the next export begins anew.
  await page.goBack();
  await page.goForward();
  await expect(page.getByText('Report Exported')).toBeHidden();

  // A notification leads away while the pages are still being made, which takes for ever.
  const fonts = new Promise((resolve) => page.route('**/*.ttf*', resolve));
  await expect(page.getByText('Grade Average')).toBeVisible();
  await button(page, 'Export Report').tap();
  await page.getByRole('radio', { name: /PDF Report/ }).tap();
  await button(page, 'Export Report').last().tap();
  await fonts;
  await expect(button(page, 'Exporting Report…')).toBeVisible();
  await openAbove(page, '/activities');
  await expect(page.getByText('Notifications').last()).toBeVisible();
  await page.goBack();
  await button(page, 'Export Report').tap();
  // Its time would be over later.
  const spreadsheet = page.getByRole('radio', { name: /CSV Spreadsheet/ });
  await expect(spreadsheet).toBeEnabled({ timeout: 10_000 });
});
