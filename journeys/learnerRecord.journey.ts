/*
 * Follows one learner through the app and compares what the pages say with what the server holds.
 * `flaggedLearner` picks the learner from the server's rows, so most tests begin with the address
 * of Mathematics and that learner's id. Changes made elsewhere go through a second client with
 * `push`, and cutting and restoring the network makes this phone fetch them. Because pages beneath
 * stay in the document, `onTop` and `recordTab` narrow a search to what the user really meets.
 */
import type { Page } from '@playwright/test';
import { push, sendable } from '@/devserver/testing/syncCalls';
import { makeTeacherClient } from '@/devserver/testing/testClient';
import type { SyncRow } from '@/domain/sync/changeSet';
import { dock, expect, open, test } from './fixtures';
import { button, tap, tapInPlace, useKeys } from './pressing';
import { classAddress, readServer } from './serverRecords';

test.setTimeout(180_000);
test.use({ actionTimeout: 30_000 });

/**
 * How long a sheet that closes still takes the taps of a hurried hand. To tap then would scroll the page,
 * and its tabs away.
 */
const SHEET_GONE_MS = 500;

/** What the page on top holds; those beneath stay in the browser's page. */
const onTop = (page: Page, text: string | RegExp) =>
  page.getByText(text).filter({ visible: true }).last();

/** Only that of two copies which fingers, keys and screen readers meet. */
const recordTab = (page: Page, name: string) =>
  page.locator('[role=tab]:not([inert] *)').filter({ hasText: name, visible: true });

/** A learner of the class whom the nightly check has flagged. */
async function flaggedLearner(backendUrl: string, classAddress: string): Promise<SyncRow> {
  const flags = await readServer(backendUrl, 'at_risk_flags');
  const students = await readServer(backendUrl, 'students');
  // A flag that has been resolved does not count, and the class is recognised by the id at the end
  // of its address.
  const flag = flags.find(
    ({ class_id, resolved_at }) => classAddress.endsWith(String(class_id)) && !resolved_at,
  );
  // Without a flag the search compares with undefined and finds nobody, so the test stops here
  // with a clear message and not later on an empty page.
  const found = students.find(({ id }) => id === flag?.student_id);
  if (!found) throw new Error('Nobody is flagged in this class.');
  return found;
}

// Registers the same test twice, once with taps and once with keys; `press` is the one difference.
for (const [way, press] of Object.entries({ touch: tap, keys: useKeys })) {
  test(`a learner’s record is that of register and gradebook, read by ${way}`, async ({
    teacherPage: page,
    backend,
  }) => {
    const mathematics = await classAddress(backend.url, 'Mathematics');
    const learner = await flaggedLearner(backend.url, mathematics);
    const name = `${learner.last_name}, ${learner.first_name}`;
    await open(page, '/students');
    await page.getByRole('textbox').fill(String(learner.lrn));
    const found = button(page, /Open student$/);
    // Typing filters the list with some delay. Waiting for a single row keeps the press from
    // hitting another learner.
    await expect(found).toHaveCount(1);
    await press(found);
    await press(button(page, /^View class record/));
    await press(page.getByRole('radio', { name: /^Mathematics/ }));
    await expect(onTop(page, /^Flagged /)).toBeVisible();
    // Kept until the end, where the gradebook must show the same grade for the same quarter.
    const grade = await button(page, /^View Quarter \d student grades$/).textContent();

    // A day of the rail, then the same day in the list.
    const newest = page
      .getByRole('list')
      .getByRole('button', { name: /, \w+$/ })
      .last();
    // The spoken label ends in the status of that day, which is looked for in the list and on the
    // server below.
    const spokenDay = (await newest.getAttribute('aria-label')) ?? '';
    const day = page.getByRole('dialog').getByText('Attendance record');
    await press(newest);
    await expect(day).toBeVisible();
    await press(button(page, 'Done'));
    await page.waitForTimeout(SHEET_GONE_MS);
    await press(recordTab(page, 'Grades'));
    await expect(onTop(page, 'Component Breakdown')).toBeVisible();
    // English is graded by terms and Mathematics by quarters. Mathematics has to come last, since
    // the attendance compared afterwards is that of this class.
    for (const [subject, period] of Object.entries({ English: 'Term', Mathematics: 'Quarter' })) {
      await press(button(page, /^View class record/));
      await press(page.getByRole('radio', { name: new RegExp(`^${subject}`) }));
      await expect(button(page, new RegExp(`^Grading period, ${period} \\d$`))).toBeVisible();
    }
    await page.waitForTimeout(SHEET_GONE_MS);
    await press(recordTab(page, 'Attendance'));
    // Takes the last word: a label ending in ", Present" gives "Present". The list is then
    // searched for a row with a date followed by that status.
    const status = /\w+$/.exec(spokenDay)?.[0] ?? '';
    await press(button(page, new RegExp(`^[A-Z][a-z]{2} \\d+, \\d{4}, ${status}`)).first());
    await expect(day).toBeVisible();
    await press(button(page, 'Done'));

    const marks = await readServer(backend.url, 'attendance');
    const own = marks.filter(
      (mark) => mark.student_id === learner.id && mathematics.endsWith(String(mark.class_id)),
    );
    // Dates written year first sort correctly as text, so the last mark is the newest. The server
    // writes the status in small letters.
    const last = own.sort((a, b) => String(a.date).localeCompare(String(b.date))).at(-1);
    expect(last?.status).toBe(status.toLowerCase());
    await expect(onTop(page, `${own.length} total`)).toBeAttached();

    // Splits the text of the button: "Quarter 2 average 87" gives 2 and 87. If it does not end in
    // digits, the average is an empty string, and the gradebook is expected to say "Grade
    // incomplete".
    const [, quarter, average] = /Quarter (\d).*?(\d*)$/.exec(grade ?? '') ?? [];
    await open(page, `${mathematics}/grades?quarter=${quarter}`);
    await press(recordTab(page, 'Grades'));
    const row = average ? `Grade ${average},` : 'Grade incomplete';
    await page.getByRole('textbox').filter({ visible: true }).fill(String(learner.lrn));
    await expect(button(page, new RegExp(`^${name}\\. ${row}`))).toBeVisible();
  });
}

test('the tabs stay below the header of a scrolled page, and there is one set of them', async ({
  teacherPage: page,
  backend,
}) => {
  const mathematics = await classAddress(backend.url, 'Mathematics');
  const { id } = await flaggedLearner(backend.url, mathematics);
  await open(page, `/students/${id}?classId=${mathematics.split('/').at(-1)}`);
  await tapInPlace(recordTab(page, 'Attendance'));
  await expect(onTop(page, 'Daily records')).toBeVisible();
  // The wheel turns whatever lies under the pointer, so the pointer is put over the page first.
  await page.mouse.move(180, 500);
  await page.mouse.wheel(0, 2000);
  const place = async () => (await recordTab(page, 'Grades').boundingBox())?.y;
  // Waits until the tabs have moved up under the header; the height read next is the one they must
  // keep.
  await expect.poll(place).toBeLessThan(120);
  const pinned = await place();
  for (const [tab, content] of [
    ['Grades', 'Component Breakdown'],
    ['Overview', 'Take Attendance'],
    ['Attendance', 'Present and late marks count toward attendance.'],
  ] as const) {
    await recordTab(page, tab).tap();
    await expect(onTop(page, content)).toBeInViewport();
    // The three tabs hold contents of different length. Exact equality shows that changing between
    // them does not shift the row of tabs.
    expect(await place()).toEqual(pinned);
    await expect(recordTab(page, tab)).toHaveCount(1);
  }
});

test('a learner is corrected, dropped and restored, and every list follows', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const mathematics = await classAddress(backend.url, 'Mathematics');
  const classId = mathematics.split('/').at(-1);
  const { id } = await flaggedLearner(backend.url, mathematics);
  const address = `/students/${id}?classId=${classId}`;
  const openDetails = () => button(page, 'View student details').tap();
  // Reads the server afresh at each call, so it can be polled until a change has been sent. A row
  // with a drop date does not count as enrolled.
  const isEnrolledThere = async () =>
    (await readServer(backend.url, 'enrollments')).some(
      (row) => row.student_id === id && row.class_id === classId && !row.dropped_at,
    );
  await open(page, mathematics);
  // The list must have been drawn before the number is read, or the comparison further down would
  // start from a wrong count.
  await button(page, /Open student$/)
    .first()
    .waitFor();
  const enrolled = await onTop(page, /^\d+ enrolled$/).textContent();
  await open(page, address);

  await openDetails();
  await button(page, 'Edit Student').tap();
  // The new name also serves to find the learner in the archive later.
  await page.getByLabel('First Name, required').fill('Abby');
  await button(page, 'Save Changes').tap();
  await expect(page.getByRole('heading', { name: /^Abby/ })).toBeVisible();

  await openDetails();
  // The first tap opens the question, the second answers it with a button of the same name.
  await button(page, 'Drop From Class').tap();
  await button(page, 'Drop From Class').tap();
  await expect(onTop(page, 'Student dropped from class')).toBeVisible();
  await expect(onTop(page, 'Not enrolled')).toBeVisible();
  await open(page, mathematics);
  // "40 enrolled" becomes "39 enrolled".
  const fewer = `${Number.parseInt(enrolled ?? '', 10) - 1} enrolled`;
  await expect(onTop(page, fewer)).toBeVisible();

  await open(page, '/archive');
  await page.getByRole('tab', { name: 'Students' }).filter({ visible: true }).first().tap();
  await button(page, /^Abby/).filter({ hasText: 'Mathematics' }).tap();
  await openDetails();
  await button(page, 'Restore Enrollment').tap();
  await button(page, 'Restore Enrollment').tap();
  await expect(onTop(page, 'Student restored to class')).toBeVisible();
  await expect(onTop(page, 'Enrolled')).toBeVisible();
  await open(page, mathematics);
  await expect(onTop(page, enrolled ?? '')).toBeVisible();

  // Another phone archives the class while the question is open, and the refusal can be read.
  await open(page, address);
  await openDetails();
  await button(page, 'Drop From Class').tap();
  // The question has to be open before the class is archived, as the point is what happens to an
  // answer given too late.
  await expect(onTop(page, 'Drop from this class?')).toBeVisible();
  const rowOf = async (table: string, wantedId: unknown) =>
    (await readServer(backend.url, table)).find((row) => row.id === wantedId) as SyncRow;
  // From then on, the server would refuse the restored enrolment.
  await expect.poll(isEnrolledThere).toBe(true);
  // Both rows are read again here, because the learner and the enrolment have been changed since
  // the test began.
  const archived = sendable(await rowOf('classes', classId), { is_archived: true });
  // The new name travels in the same push as the archiving. Once "Lourdes" shows on the page, this
  // phone has the archived class as well.
  const renamed = sendable(await rowOf('students', id), { first_name: 'Lourdes' });
  const changes = { classes: { updated: [archived] }, students: { updated: [renamed] } };
  expect(await push(await makeTeacherClient(backend.url), changes)).toBe('applied');
  await network.cut();
  await network.restore();
  await expect(page.getByText(/^Lourdes /)).toBeAttached();
  // Confirms the question that was opened earlier. The reason for the refusal must stand in the
  // dialog, and the learner stays enrolled.
  await button(page, 'Drop From Class').tap();
  await expect(page.getByRole('dialog').getByText(/Restore this archived class/)).toBeVisible();
  await button(page, 'Cancel').tap();
  await expect(onTop(page, 'Enrolled')).toBeVisible();
});

test('hidden reference numbers stay hidden on every page, and after a reload', async ({
  teacherPage: page,
  backend,
}) => {
  const mathematics = await classAddress(backend.url, 'Mathematics');
  const { id, lrn } = await flaggedLearner(backend.url, mathematics);
  // The number is shown in groups of six, two and four digits, so its last four stand together and
  // can be searched for.
  const digits = new RegExp(String(lrn).slice(-4));
  await open(page, `/students/${id}`);
  await expect(onTop(page, digits)).toBeVisible();
  await button(page, 'Hide learner reference number').tap();
  await expect(page.getByLabel('LRN hidden')).toBeVisible();
  await page.reload();
  await expect(page.getByLabel('LRN hidden')).toBeVisible();
  // No filter for visible text here: the digits must be absent from hidden copies as well.
  await expect(page.getByText(digits)).toHaveCount(0);
  await open(page, mathematics);
  await expect(button(page, /LRN hidden\. .*Open student$/).first()).toBeVisible();
  await open(page, '/students');
  await expect(button(page, /LRN hidden\. .*Open student$/).first()).toBeVisible();
  // Fits the number of any learner, since the lists hold many more than this one.
  const shown = page.getByText(/\d{6}-\d{2}-\d{4}/);
  await expect(shown).toHaveCount(0);
  await open(page, `${mathematics}/attendance`);
  // Waits for a sign that the page is drawn. A blank page would contain no numbers either, and the
  // check after it would prove nothing.
  await expect(button(page, 'Undo Last Mark')).toBeVisible();
  await expect(shown).toHaveCount(0);
  await page.getByRole('tab', { name: 'Class List' }).tap();
  await expect(button(page, /^Add a note for/).first()).toBeVisible();
  await expect(shown).toHaveCount(0);
});

test('a score above its maximum leaves a learner’s page open, and an unknown learner leads on', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const mathematics = await classAddress(backend.url, 'Mathematics');
  const { id } = await flaggedLearner(backend.url, mathematics);
  // Takes the graded items of the first quarter in this class; the page is switched to that
  // quarter further down.
  const items = (await readServer(backend.url, 'grade_items')).filter(
    ({ class_id, quarter }) => mathematics.endsWith(String(class_id)) && quarter === 1,
  );
  // With a maximum of 1, scores recorded earlier lie above it: 18 would now read "18/1".
  const updated = items.map((item) => sendable(item, { max_score: 1 }));
  const lowered = { grade_items: { updated } };
  expect(await push(await makeTeacherClient(backend.url), lowered)).toBe('applied');
  await network.cut();
  await network.restore();

  await open(page, `/students/${id}?classId=${mathematics.split('/').at(-1)}`);
  await tapInPlace(recordTab(page, 'Grades'));
  await button(page, /^Grading period/).tap();
  await page.getByRole('radio', { name: 'Quarter 1' }).tap();
  await expect(onTop(page, /\/1$/)).toBeVisible();
  // The page must still work out its summary from such scores and not give up.
  await expect(onTop(page, /^Still needed: /)).toBeVisible();

  await open(page, '/students/nobody');
  await expect(onTop(page, 'Student unavailable')).toBeVisible();
  await button(page, 'Back to Students').tap();
  await expect(page).toHaveURL(/\/students$/);
  // One dock means that going back did not leave a second set of main tabs in the document.
  await expect(dock(page)).toHaveCount(1);
});

test('a learner is restored from the enrolment history, but not once the class is archived', async ({
  teacherPage: page,
  backend,
  network,
}) => {
  const mathematics = await classAddress(backend.url, 'Mathematics');
  const { id, last_name } = await flaggedLearner(backend.url, mathematics);
  const otherPhone = await makeTeacherClient(backend.url);
  // Asks the server each time, so that a poll sees new values.
  const rowIn = async (table: string, fits: (row: SyncRow) => boolean) =>
    (await readServer(backend.url, table)).find(fits) as SyncRow;
  const isHere = (classId: unknown) => mathematics.endsWith(String(classId));

  /** What another phone changes reaches this one with the next sync. */
  async function changeElsewhere(table: string, row: SyncRow, changes: object) {
    const updated = [sendable(row, changes)];
    expect(await push(otherPhone, { [table]: { updated } })).toBe('applied');
    await network.cut();
    await network.restore();
  }
  const enrolment = await rowIn(
    'enrollments',
    ({ student_id, class_id }) => student_id === id && isHere(class_id),
  );

  await open(page, mathematics);
  await button(page, 'Class Actions').tap();
  await button(page, 'Manage Enrollments').tap();
  // Climbs two levels from the name to the entry that holds the state and the button. The locator
  // searches anew at each use, so it stays good while the entry changes.
  const learner = page
    .getByText(new RegExp(`^${last_name}, `))
    .last()
    .locator('xpath=../..');
  await expect(learner).toContainText('Active enrollment');
  await changeElsewhere('enrollments', enrolment, { dropped_at: '2026-09-10' });
  await learner.getByRole('button', { name: 'Review & Restore' }).tap();
  await button(page, 'Restore Enrollment').tap();
  // The entry's button and the one that confirms share a name; the last is the one in the question
  // on top.
  await button(page, 'Restore Enrollment').last().tap();
  await expect(onTop(page, 'Student restored to class')).toBeVisible();
  await button(page, 'Go Back').last().tap();
  await expect(learner).toContainText('Active enrollment');

  // The restored enrolment must have reached the server before the other phone drops it again.
  // Otherwise the two changes could arrive in the wrong order.
  await expect
    .poll(() => rowIn('enrollments', (row) => row.id === enrolment.id))
    .toMatchObject({
      dropped_at: null,
    });
  await changeElsewhere('enrollments', enrolment, { dropped_at: '2026-09-10' });
  await learner.getByRole('button', { name: 'Review & Restore' }).tap();
  await button(page, 'Restore Enrollment').tap();
  // Again the question is open first. This time the reason must appear by itself when the archived
  // class arrives, without a tap on the confirming button.
  await expect(onTop(page, 'Restore enrollment?')).toBeVisible();
  const archived = await rowIn('classes', (row) => isHere(row.id));
  await changeElsewhere('classes', archived, { is_archived: true });
  await expect(onTop(page, /Restore this archived class/)).toBeVisible();
});
