import type { Page } from '@playwright/test';
import { addEarlierYear } from './earlierYear';
import { expect, open, test } from './fixtures';
import { button } from './pressing';
import { classAddress, readServer } from './serverRecords';

test.setTimeout(180_000);
test.use({ actionTimeout: 30_000 });

const shownClass = (page: Page) => button(page, /^View class record/).last();

test('a learner opens in the class that the teacher came from, else in one of this year', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const science = await classAddress(backend.url, 'Science');
  const students = await readServer(backend.url, 'students');
  const flag = (await readServer(backend.url, 'at_risk_flags')).find(
    ({ class_id, resolved_at }) => science.endsWith(String(class_id)) && !resolved_at,
  );
  const learner = students.find(({ id }) => id === flag?.student_id);
  const suffix = learner?.suffix ? ` ${learner.suffix}` : '';
  const name = `${learner?.last_name}${suffix}, ${learner?.first_name}`;
  // By its subject, last year's class comes first of all.
  await addEarlierYear(backend.url, 'Araling Panlipunan', [learner?.id]);
  await network.cut();
  await network.restore();

  await open(page, `/students/${learner?.id}`);
  await expect(shownClass(page)).toHaveText(/^Mathematics · Grade 8 – Sampaguita$/);
  await shownClass(page).tap();
  await expect(page.getByRole('radio')).toHaveText([
    /^Mathematics · Grade 8 – Sampaguita$/,
    /^Science · Grade 8 – Sampaguita$/,
    /^Araling Panlipunan · Grade 9 – Rizal · 2025\W+2026$/,
    /^English · Grade 8 – Sampaguita · Archived class$/,
  ]);
  await page.getByRole('radio', { name: / · 2025-2026$/ }).tap();
  await expect(shownClass(page)).toHaveText(/ · 2025\W+2026$/);

  await button(page, `Add ${name} To Starred`).tap();
  await open(page, '/starred');
  await button(page, `Open ${name}`).tap();
  await expect(shownClass(page)).toHaveText(/^Mathematics/);
  await button(page, 'Take Attendance').last().tap();
  await expect(page).toHaveURL(`${await classAddress(backend.url, 'Mathematics')}/attendance`);

  await open(page, '/reports/at-risk');
  await page.getByPlaceholder('Student, class, or reason').fill(name);
  await button(page, / Science · /).tap();
  await expect(shownClass(page)).toHaveText(/^Science/);

  await open(page, `${science}/grades`);
  await page.getByRole('tab', { name: 'Grades' }).filter({ visible: true }).last().tap();
  await page.getByPlaceholder('Student name or LRN').fill(String(learner?.lrn));
  await button(page, new RegExp(`^${name}\\. `)).tap();
  await button(page, 'Open Student Record').tap();
  await expect(shownClass(page)).toHaveText(/^Science/);
});
