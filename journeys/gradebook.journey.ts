import type { Locator, Page } from '@playwright/test';
import { push, sendable } from '@/devserver/testing/syncCalls';
import { makeTeacherClient } from '@/devserver/testing/testClient';
import type { GradeComponent } from '@/domain/grading/gradeComponents';
import { WEIGHT_PRESETS } from '@/domain/grading/weightPresets';
import { fling } from './finger';
import { expect, open, test } from './fixtures';
import { button } from './pressing';
import { returnAfter } from './returnAfter';
import { classAddress, readServer } from './serverRecords';

test.setTimeout(180_000);
test.use({ actionTimeout: 30_000 });

/** A text of the screen on top; those beneath stay in the page. */
const onTop = (page: Page, text: string | RegExp) =>
  page.getByText(text).filter({ visible: true }).last();

const scoreFields = (page: Page) => page.getByLabel(/^Score for /).filter({ visible: true });
const filterChip = (page: Page, name: RegExp) =>
  page.getByRole('radio', { name }).filter({ visible: true });

/** Types scores as from a paper list, from the focused field on. */
async function typeScores(page: Page, scores: readonly string[]) {
  for (const score of scores) {
    if (score !== '') await page.keyboard.type(score);
    await page.keyboard.press('Enter');
  }
}

/** Saves the sheet, also with learners who have no score. */
async function saveScores(page: Page, told: string | RegExp) {
  const anyway = button(page, 'Save Anyway');
  await button(page, /^Save (Scores|On Device)$/).tap();
  await expect(anyway.or(onTop(page, told)).first()).toBeVisible();
  if (await anyway.isVisible()) await anyway.tap();
  await expect(onTop(page, told)).toBeVisible();
}

type Assessment = { name: string; component: string; points: string; scores: string[] };

/** Adds an assessment from the gradebook's form and scores its first learners. */
async function addAssessment(page: Page, { name, component, points, scores }: Assessment) {
  await page.getByLabel('Assessment Name, required').fill(name);
  await page.getByLabel('Total Points, required').fill(points);
  await button(page, /^Grade Component/).tap();
  await page.getByRole('radio', { name: component, exact: true }).tap();
  await button(page, 'Add Assessment').last().tap();
  await expect(onTop(page, `${name} added on this device. Ready to sync.`)).toBeVisible();
  await scoreFields(page).first().tap();
  await typeScores(page, scores);
  await saveScores(page, /^\d scores? saved on this device\. Ready to sync\.$/);
}

/** The scores of an assessment on the server that hold a number. */
async function scoresOnServer(backendUrl: string, itemId: unknown) {
  const scores = await readServer(backendUrl, 'grade_scores');
  return scores.filter(({ grade_item_id, score }) => grade_item_id === itemId && score !== null);
}

async function itemOnServer(backendUrl: string, name: string) {
  const items = await readServer(backendUrl, 'grade_items');
  const found = items.find((item) => item.name === name);
  if (!found) throw new Error(`The server has no assessment "${name}".`);
  return found;
}

/** Gives Mathematics the weights 30, 50 and 20. */
async function weighAsCore(backendUrl: string) {
  const subjects = await readServer(backendUrl, 'subjects');
  const mathematics = subjects.find(({ name }) => name === 'Mathematics');
  const weights = await readServer(backendUrl, 'grade_components');
  const core = weights
    .filter(({ subject_id }) => subject_id === mathematics?.id)
    .map((row) => sendable(row, { weight: WEIGHT_PRESETS.core[row.component as GradeComponent] }));
  const otherPhone = await makeTeacherClient(backendUrl);
  expect(await push(otherPhone, { grade_components: { updated: core } })).toBe('applied');
}

type Network = { cut: () => Promise<void>; restore: () => Promise<void> };

/** The phone syncs when its connection comes back. */
async function receive(network: Network) {
  await network.cut();
  await network.restore();
}

test('a quarter is graded from the class page on, corrected, and cleared of an assessment', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const address = await classAddress(backend.url, 'Mathematics');
  await weighAsCore(backend.url);
  await receive(network);
  await open(page, address);
  await button(page, 'Record for this class').tap();
  await button(page, 'New Assessment').tap();
  const add = button(page, 'Add Assessment').last();
  await add.tap();
  await expect(page.getByText('Enter an assessment name.')).toBeVisible();
  await expect(page.getByText('Enter the points available.')).toBeVisible();
  await expect(page.getByLabel('Assessment Name, required')).toBeFocused();
  await typeScores(page, ['Maikling pagsusulit', '0']);
  await add.tap();
  await expect(page.getByText('Enter a maximum above zero.')).toBeVisible();
  await page.getByLabel('Total Points, required').fill('20');
  await page.getByRole('radio', { name: 'Quarter 4' }).tap();
  await add.tap();

  await expect(onTop(page, 'Quarter 4 · Written Work · Out of 20 points')).toBeVisible();
  await scoreFields(page).first().tap();
  await typeScores(page, ['18', '21', '', '15']);
  await expect(onTop(page, 'Enter a score from 0 to 20.')).toBeVisible();
  await button(page, 'Save Scores').tap();
  await expect(onTop(page, '1 score needs attention. Enter a value from 0 to 20.')).toBeAttached();
  await expect(scoreFields(page).nth(1)).toBeFocused();
  await page.keyboard.type('12');
  await saveScores(page, '3 scores saved on this device. Ready to sync.');

  // It was opened from the class page, and leads back there.
  await button(page, /Open the gradebook$/).tap();
  await button(page, /^Grading period/).tap();
  await page.getByRole('radio', { name: 'Quarter 4' }).tap();
  await expect(onTop(page, 'No scores yet')).toBeHidden();
  await button(page, 'Add Assessment').tap();
  await addAssessment(page, {
    name: 'Proyekto',
    component: 'Performance Task',
    points: '50',
    scores: ['40', '30', '35', '35'],
  });
  await button(page, 'Add Assessment').tap();
  await addAssessment(page, {
    name: 'Pagsusulit',
    component: 'Quarterly Assessment',
    points: '50',
    scores: ['45', '25', '35'],
  });

  await expect(onTop(page, '82.0')).toBeVisible();
  await page.getByRole('tab', { name: 'Grades' }).tap();
  await page.getByRole('radio', { name: /^Passing/ }).tap();
  await button(page, /\. Grade 90, Outstanding\. 3 of 3 scores\./).tap();
  await expect(page.getByText('Transmuted from an initial grade of 85.00.')).toBeVisible();
  await button(page, 'Close').tap();
  await page.getByRole('radio', { name: /^Below Passing/ }).tap();
  await expect(button(page, /\. Grade 74, Did Not Meet/)).toBeVisible();
  await page.getByRole('radio', { name: /^Incomplete/ }).tap();
  await expect(page.getByText('Needs evidence: Written Work.')).toHaveCount(1);

  await page.getByRole('tab', { name: 'Assessments' }).tap();
  await button(page, /^Maikling pagsusulit, /).tap();
  await filterChip(page, /^Unscored/).tap();
  await scoreFields(page).first().tap();
  await typeScores(page, ['17', '19']);
  await expect(onTop(page, /^5 \/ \d+$/)).toBeAttached();
  await expect(scoreFields(page).first()).toHaveValue('');
  await filterChip(page, /^All/).tap();
  await expect(scoreFields(page).nth(2)).toHaveValue('17');
  await saveScores(page, '5 scores saved on this device. Ready to sync.');

  await button(page, /^Maikling pagsusulit, /).tap();
  await button(page, 'More Actions').tap();
  await button(page, 'Edit Assessment').tap();
  const save = button(page, 'Save Changes');
  await expect(save).toBeDisabled();
  await page.getByLabel('Total Points, required').fill('18');
  await save.tap();
  await expect(
    onTop(page, 'A saved score exceeds the new maximum. Update that score first.'),
  ).toBeVisible();
  await page.getByLabel('Total Points, required').fill('25');
  await save.tap();
  await expect(onTop(page, 'Quarter 4 · Written Work · Out of 25 points')).toBeVisible();
  await expect(scoreFields(page).nth(2)).toHaveValue('17');
  await button(page, 'Back To Grades').last().tap();
  await expect(button(page, /^Maikling pagsusulit, Written Work, 25 points/)).toBeVisible();

  await button(page, /^Maikling pagsusulit, /).tap();
  await button(page, 'More Actions').tap();
  await button(page, 'Remove Assessment').tap();
  await button(page, 'Remove Assessment').last().tap();
  await expect(onTop(page, 'Assessment removed.')).toBeVisible();
  await expect(onTop(page, '2 shown')).toBeVisible();
  await button(page, 'Back to Class Details').tap();
  await expect(button(page, 'Record for this class')).toBeVisible();
});

/** Waits until the list no longer moves: until then, a tap anywhere only stops it. */
async function comesToRest(row: Locator) {
  let before: number | undefined;
  await expect(async () => {
    const last = before;
    before = (await row.boundingBox())?.y;
    expect(before).toBe(last);
  }).toPass({ intervals: [100] });
}

test('saving leads from the end of a long sheet back to a wrong score at its top', async ({
  teacherPage: page,
  backend,
}) => {
  const address = await classAddress(backend.url, 'Mathematics');
  const items = await readServer(backend.url, 'grade_items');
  const quiz = items.find(({ class_id }) => address.endsWith(String(class_id)));
  await open(page, `${address}/items/${quiz?.id}`);
  const label = await scoreFields(page).first().getAttribute('aria-label');
  const wrong = page.getByLabel(String(label), { exact: true });
  await wrong.fill('999');
  for (const distance of [4000, 1500]) {
    await fling(page, distance);
    await expect(wrong).not.toBeInViewport();
    await comesToRest(wrong);
    await button(page, 'Save Scores').tap();
    await expect(wrong).toBeFocused();
    await expect(wrong).toBeInViewport();
  }
});

test('a quiz from before the learners were enrolled takes its scores once its date is right', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const address = await classAddress(backend.url, 'Mathematics');
  const enrollments = await readServer(backend.url, 'enrollments');
  const today = enrollments
    .filter(({ class_id }) => address.endsWith(String(class_id)))
    .map((row) => sendable(row, { enrolled_at: '2026-09-15' }));
  const otherPhone = await makeTeacherClient(backend.url);
  expect(await push(otherPhone, { enrollments: { updated: today } })).toBe('applied');
  await receive(network);
  await open(page, `${address}/attendance?date=2026-09-14`);
  await expect(page.getByText('Nobody on this class list')).toBeVisible();

  const { id } = await itemOnServer(backend.url, 'Quiz 2: Relations and functions');
  await open(page, `${address}/items/${id}`);
  await scoreFields(page).first().tap();
  await typeScores(page, ['7', '8']);
  await button(page, 'More Actions').tap();
  await button(page, 'Edit Assessment').tap();
  await expect(
    onTop(page, 'Save or discard score changes before editing this assessment.'),
  ).toBeVisible();
  await saveScores(page, 'Scores require a student enrolled in this assessment’s class.');
  const advice = 'Change or remove the assessment’s date to save these scores.';
  await expect(onTop(page, new RegExp(`^Enrolled later: .*\\n${advice}$`))).toBeVisible();

  await button(page, 'More Actions').tap();
  await button(page, 'Edit Assessment').tap();
  await button(page, 'Remove Assessment Date').tap();
  await button(page, 'Save Changes').tap();
  await expect(onTop(page, /^Assessment updated on this device/)).toBeVisible();
  await expect(scoreFields(page).nth(1)).toHaveValue('8');
  await saveScores(page, /^\d+ scores saved on this device/);

  // An assessment that is entered over midnight keeps the day that its form shows.
  await open(page, `${address}/items/new`);
  await page.getByLabel('Assessment Name, required').fill('Quiz 3');
  await returnAfter(page, 24);
  await page.waitForTimeout(500);
  await expect(button(page, 'Assessment Date, optional, 09/15/2026')).toBeVisible();
});

test('typed scores outlast a restart, another sheet and another phone, and arrive once', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const address = await classAddress(backend.url, 'Mathematics');
  const quiz = await itemOnServer(backend.url, 'Quiz 2: Relations and functions');
  const task = await itemOnServer(backend.url, 'Comparing mobile data promos');
  await open(page, `${address}/items/${quiz.id}`);
  await scoreFields(page).first().tap();
  await typeScores(page, ['3']);
  await page.waitForTimeout(1500);

  await page.goto(`${address}/items/${task.id}`);
  await scoreFields(page).first().tap();
  await typeScores(page, ['21', '22']);
  const beforeTask = await scoresOnServer(backend.url, task.id);
  await network.cut();
  await saveScores(
    page,
    /^\d+ scores saved on this device\. They will sync when you are back online\.$/,
  );
  await expect(button(page, /^Quiz 2: Relations and functions, /)).toBeVisible();

  await page.goto(`${address}/items/${quiz.id}`);
  await expect(scoreFields(page).first()).toHaveValue('3');

  const second = await scoreFields(page).nth(1).getAttribute('aria-label');
  const before = await scoresOnServer(backend.url, quiz.id);
  const students = await readServer(backend.url, 'students');
  const corrected = before.find(({ student_id }) => {
    const student = students.find((each) => each.id === student_id);
    return second?.includes(`${student?.last_name}, ${student?.first_name}`);
  });
  if (!corrected) throw new Error(`The server has no ${second}.`);
  const otherPhone = await makeTeacherClient(backend.url);
  const correction = sendable(corrected, { score: 1 });
  expect(await push(otherPhone, { grade_scores: { updated: [correction] } })).toBe('applied');
  await network.restore();
  await expect(scoreFields(page).nth(1)).toHaveValue('1');
  await saveScores(page, /scores saved on this device\. Ready to sync\.$/);

  const sent = async (itemId: unknown) =>
    (await scoresOnServer(backend.url, itemId)).map(({ score }) => Number(score));
  await expect.poll(() => sent(quiz.id)).toEqual(expect.arrayContaining([1, 3]));
  await expect.poll(() => sent(task.id)).toEqual(expect.arrayContaining([21, 22]));
  expect(await sent(quiz.id)).toHaveLength(before.length);
  expect(await sent(task.id)).toHaveLength(beforeTask.length);
});
