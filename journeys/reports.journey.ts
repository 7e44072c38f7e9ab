import type { Page } from '@playwright/test';
import { push, sendable } from '@/devserver/testing/syncCalls';
import { makeTeacherClient } from '@/devserver/testing/testClient';
import type { SyncRow } from '@/domain/sync/changeSet';
import { expect, open, test } from './fixtures';
import { button, useKeys } from './pressing';
import { classAddress, readServer } from './serverRecords';

test.setTimeout(180_000);
test.use({ actionTimeout: 30_000 });

/** What the screen on top shows; those beneath stay in the page. */
const onTop = (page: Page, text: string | RegExp) =>
  page.getByText(text).filter({ visible: true }).last();

/** A figure under its name, in the card of a class or in the one that sums up. */
async function figureIn(page: Page, card: string | RegExp, name: string): Promise<string> {
  const shown = await button(page, card).filter({ visible: true }).last().innerText();
  const lines = shown.split('\n');
  return lines[lines.indexOf(name) + 1] ?? '';
}

test('reports agree with the class’s own screens, and follow what is recorded there', async ({
  teacherPage: page,
}) => {
  const mathematics = /^Open Mathematics, /;
  await open(page, '/reports');
  await expect(onTop(page, 'Class Reports')).toBeVisible();
  await button(page, /^Grades not available yet/).tap();
  await expect(onTop(page, 'Grades by Class')).toBeVisible();
  await button(page, /^Grading Period: /).tap();
  await page.getByRole('radio', { name: 'Quarter 1' }).tap();
  await expect(onTop(page, 'Grade Results')).toBeVisible();
  const average = await figureIn(page, mathematics, 'Average');
  expect(average).toMatch(/^\d\d\.\d$/);
  await button(page, mathematics).tap();
  await expect(button(page, /^Grading period/)).toBeVisible();
  await expect(onTop(page, 'Class Average').locator('xpath=..')).toContainText(average);
  await button(page, 'Back to Class Details').tap();

  await open(page, '/reports?view=attendance');
  await button(page, /^Class Scope: /).tap();
  await page.getByRole('radio', { name: /^Mathematics · / }).tap();
  await expect(page.getByRole('button', { name: /^Open .*, / })).toHaveCount(1);
  const before = Number(await figureIn(page, mathematics, 'Recorded Marks'));
  await useKeys(button(page, mathematics));
  await button(page, 'Take Attendance').tap();
  const register = await onTop(page, /^\d+ of \d+ marked$/).innerText();
  const [marked = 0, all = 0] = register.split(' of ').map(Number.parseFloat);
  // A page that has just come up takes no tap.
  await page.waitForTimeout(500);
  await page.getByRole('tab', { name: 'Class List' }).tap();
  await button(page, /^Mark (All|the Rest) Present/).tap();
  await button(page, /^Save (Attendance|On Device)$/).tap();
  await expect(page.getByText('Saved on device').first()).toBeVisible();
  await button(page, 'Go Back').last().tap();
  await button(page, 'Go Back').last().tap();
  await expect
    .poll(async () => Number(await figureIn(page, mathematics, 'Recorded Marks')))
    .toBe(before + all - marked);

  await button(page, /^Grading Period: /).tap();
  await page.getByRole('radio', { name: 'Term 1' }).tap();
  await expect(button(page, 'Class Scope: All Classes')).toBeVisible();
  await expect(onTop(page, 'Showing classes that use three terms.')).toBeVisible();
  await expect(button(page, mathematics)).toHaveCount(0);
});

/** The last marks of a learner of the class who has no flag, newest first. */
async function marksOfQuietLearner(backendUrl: string, classId: string): Promise<SyncRow[]> {
  const flags = await readServer(backendUrl, 'at_risk_flags');
  const marks = (await readServer(backendUrl, 'attendance'))
    .filter(({ class_id }) => class_id === classId)
    .sort((a, b) => String(b.date).localeCompare(String(a.date)));
  for (const id of new Set(marks.map(({ student_id }) => student_id))) {
    const last = marks.filter(({ student_id }) => student_id === id).slice(0, 5);
    const isQuiet = !flags.some(({ student_id }) => student_id === id);
    if (isQuiet && last.length === 5 && last.every(({ status }) => status === 'present')) {
      return last;
    }
  }
  throw new Error('Every learner has been absent of late.');
}

test('absences in a row raise a flag that leads to the learner, and leaves once resolved', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const address = await classAddress(backend.url, 'Mathematics');
  const marks = await marksOfQuietLearner(backend.url, address.replace('/classes/', ''));
  const studentId = marks[0]?.student_id;
  const students = await readServer(backend.url, 'students');
  const name = String(students.find(({ id }) => id === studentId)?.last_name);
  const otherPhone = await makeTeacherClient(backend.url);

  /** Another phone changes the last four marks, the check runs, and the teacher's phone syncs. */
  async function markAndCheck(status: string) {
    const updated = marks.slice(0, 4).map((mark) => sendable(mark, { status }));
    expect(await push(otherPhone, { attendance: { updated } })).toBe('applied');
    backend.control.checkRisks({});
    await network.cut();
    await network.restore();
  }

  await open(page, '/reports/at-risk');
  await markAndCheck('absent');
  // What the keyboard leaves of a small screen.
  await page.setViewportSize({ width: 360, height: 440 });
  await page.getByPlaceholder('Student, class, or reason').fill(`${name}, `);
  const finding = button(page, /\. 4 consecutive absences \(threshold: 3\)\.+ Mathematics · /);
  await expect(finding).toHaveCount(1);
  await expect(finding).toBeInViewport();
  await useKeys(finding);
  await expect(page).toHaveURL(new RegExp(`/students/${studentId}`));

  await open(page, '/thresholds');
  await button(page, /^Choose class/).tap();
  await page.getByRole('radio', { name: /^Mathematics · / }).tap();
  await expect(onTop(page, 'A student is flagged after 3 absences in a row.')).toBeVisible();
  await page
    .getByRole('link', { name: /students? flagged\. Open At-Risk\.$/ })
    .first()
    .tap();

  await page.getByPlaceholder('Student, class, or reason').last().fill(`${name}, `);
  await expect(finding).toHaveCount(1);
  await markAndCheck('present');
  await expect(finding).toHaveCount(0);
  await button(page, 'Show All Findings').tap();
  await expect(onTop(page, /^\d+ open flags$/)).toBeVisible();
});
