import type { Page } from '@playwright/test';
import { push, sendable } from '@/devserver/testing/syncCalls';
import { makeTeacherClient } from '@/devserver/testing/testClient';
import type { TableChange } from '@/domain/sync/changeSet';
import { expect, open, test } from './fixtures';
import { button, tapInPlace } from './pressing';
import { returnAfter } from './returnAfter';
import { classAddress, readServer } from './serverRecords';

test.setTimeout(240_000);

const HOUR = 3_600_000;
const OUTSIDE = 'This date is outside the current school year.';

const year = (page: Page, name: string | RegExp) => page.getByRole('radio', { name });
const heading = (page: Page, name: string) =>
  page.getByRole('heading', { name, exact: true }).filter({ visible: true });
const text = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true });

test('from the last day over the vacation to the first, when last year’s records are still at hand', async ({
  teacherPage: page,
  backend,
  startsAt,
}) => {
  let now = Date.parse(startsAt);
  /** The teacher comes back to the app on a later morning. */
  async function returnOn(day: string) {
    const then = Date.parse(`${day}T06:45:00+08:00`);
    backend.control.setClock({ now: then });
    await returnAfter(page, (then - now) / HOUR);
    now = then;
  }
  /** The school changes its years. */
  const change = async (years: Partial<TableChange>) =>
    expect(await push(await makeTeacherClient(backend.url), { school_years: years })).toBe(
      'applied',
    );
  const mathematics = await classAddress(backend.url, 'Mathematics');
  const [schoolClass] = (await readServer(backend.url, 'classes')).filter(({ id }) =>
    mathematics.endsWith(String(id)),
  );
  const [lastYear] = (await readServer(backend.url, 'school_years')).filter(
    ({ id }) => id === schoolClass?.school_year_id,
  );
  if (!lastYear) throw new Error('The class has no school year.');
  const nextYear = sendable(lastYear, {
    ...{ id: crypto.randomUUID(), label: '2027-2028', is_active: false },
    ...{ start_date: '2027-06-07', end_date: '2028-03-31' },
  });

  await returnOn('2027-03-29');
  await open(page, '/classes/schedule');
  await tapInPlace(button(page, /^Tuesday, March 30, 2027/));
  await expect(heading(page, 'Tuesday, March 30')).toBeVisible();
  await returnOn('2027-03-30');
  await expect(page.getByRole('img', { name: /^Today, Tuesday, March 30/ })).toBeVisible();
  await returnOn('2027-03-31');
  await expect(heading(page, 'Wednesday, March 31')).toBeVisible();
  await open(page, '/');
  await expect(button(page, /^Up next: Mathematics/)).toBeVisible();

  await change({ created: [nextYear] });
  await returnOn('2027-04-20');
  // A start brings what the school has changed.
  await page.reload();
  await expect(text(page, 'No classes today')).toBeVisible();
  await expect(text(page, OUTSIDE)).toBeVisible();
  await open(page, mathematics);
  await expect(text(page, OUTSIDE)).toBeVisible();
  await open(page, '/settings?section=school-year');
  await expect(year(page, '2027-2028. Upcoming')).toBeVisible();

  // The school has not closed last year yet.
  await change({ updated: [{ ...nextYear, is_active: true }] });
  await returnOn('2027-06-07');
  await page.reload();
  await expect(year(page, '2027-2028. Active school year')).toBeVisible();
  await open(page, '/students');
  await expect(text(page, 'No students yet')).toBeVisible();
  await page.getByRole('link', { name: 'School Year Settings' }).tap();
  await year(page, '2026-2027').tap();
  await page.goBack();
  await expect(text(page, /^\d+ students across 6 classes$/)).toBeVisible();
  await open(page, '/messages/send');
  await expect(text(page, 'S.Y. 2026-2027')).toBeVisible();
  await open(page, '/classes/schedule');
  await expect(text(page, 'Viewing another school year')).toBeVisible();
  await open(page, '/');
  await expect(text(page, 'Viewing another school year')).toBeVisible();
  await button(page, 'School Year Settings').tap();
  await year(page, 'Follow active school year').tap();
  await page.goBack();
  await expect(button(page, 'School Year Settings')).toBeVisible();

  await button(page, 'Create Class').tap();
  await button(page, 'School, San Roque Integrated High School').tap();
  await expect(year(page, /Workspace. School year 2027-2028$/)).toBeVisible();
});
