import demoAccount from '@/devserver/demoAccount.json';
import { addClass, enrol, takeAttendance } from '../testing/classroom';
import { newPhoneStorage } from '../testing/phoneStorage';
import { openSchool, type School } from '../testing/school';
import { type App, openApp } from '../testing/signedInApp';

jest.setTimeout(60_000);

let school: School;
let app: App;
let ownerId: string;
beforeEach(async () => {
  school = await openSchool();
  app = await openApp(school, newPhoneStorage());
  ownerId = await app.signIn(demoAccount);
  await app.sync();
});
afterEach(() => school.close());

const counts = () => {
  const { pendingCount, reviewCount, quarantinedCount } = app.useConnectivityStore.getState();
  return { pendingCount, reviewCount, quarantinedCount };
};

test('two learners with one identifier: the second is held, corrected and sent with the marks', async () => {
  const teacher = { database: app.database, ownerId };
  const { classId, schoolId, learnerIds } = await addClass(teacher, 1);
  await app.sync();
  const [first] = await app.database.collection('students').fetch();
  const lrn = first?.lrn ?? '';

  const second = await openApp(school, newPhoneStorage());
  await second.signIn(demoAccount);
  await second.sync();
  await second.database.write(async (block) => {
    const id = await enrol(block, schoolId, classId, '77');
    await block.collection('students').update(id, { lrn, firstName: 'Bea' });
    learnerIds.push(id);
  });
  const bea = learnerIds[1] ?? '';
  await takeAttendance({ database: second.database, ownerId }, classId, '2026-06-01', {
    [bea]: 'late',
  });
  await second.sync();
  const { review } = second;
  expect(await review.readReviewedStudents(ownerId)).toEqual([
    { id: bea, schoolId, name: 'Bea Reyes', lrn },
  ]);
  await expect(review.assertNoReviewedIdentifier(schoolId, lrn)).rejects.toThrow('Open Sync');
  await expect(review.assertNoReviewedIdentifier(schoolId, lrn, bea)).resolves.toBeUndefined();

  const correct = (text: string) => review.correctReviewedStudents(ownerId, new Map([[bea, text]]));
  await expect(correct(lrn)).rejects.toThrow('Another student in this workspace');
  await expect(review.readReviewedStudents('somebody')).rejects.toThrow('Sign in again');
  await correct('12-34');
  await review.restoreReviewed(ownerId);
  expect(await second.sync()).toMatchObject({ status: 'synced' });
  const students = await school.recordsOf('students');
  expect(students.map((student) => student.lrn).sort()).toEqual([lrn, '1234'].sort());
  expect(await school.recordsOf('attendance')).toMatchObject([{ student_id: bea, status: 'late' }]);
});

test('a held edit gives back its own columns alone, and a held deletion is sent again', async () => {
  const { classId, learnerIds } = await addClass({ database: app.database, ownerId }, 2);
  await app.sync();
  const [edited = '', removed = ''] = learnerIds;
  await app.database.write(async (block) => {
    await block.collection('students').update(edited, { suffix: 'Jr.' });
    await block.collection('students').delete([removed]);
  });
  school.control.refuseRows({ ids: [edited, removed], code: 'forbidden' });
  expect(await app.sync()).toMatchObject({ status: 'synced', setAside: 2 });
  expect(counts()).toEqual({ pendingCount: 0, reviewCount: 2, quarantinedCount: 0 });
  expect(await app.review.readReviewSummary()).toEqual([{ table: 'students', count: 2 }]);

  // The school changes the name meanwhile.
  school.control.acceptAllRows({});
  const colleague = await openApp(school, newPhoneStorage());
  await colleague.signIn(demoAccount);
  await colleague.sync();
  await colleague.database.write((block) =>
    block.collection('students').update(edited, { firstName: 'Corrected' }),
  );
  await colleague.sync();
  await app.sync();
  expect(await app.review.restoreReviewed(ownerId)).toBe(2);
  expect(await app.sync()).toMatchObject({ status: 'synced', uploaded: 2 });
  const students = await school.recordsOf('students');
  expect(students).toMatchObject([{ id: edited, first_name: 'Corrected', suffix: 'Jr.' }]);
  expect(classId).toBeTruthy();
});

test('a held edit comes back without what was edited again since, sent or not', async () => {
  const { learnerIds } = await addClass({ database: app.database, ownerId }, 1);
  await app.sync();
  const [id = ''] = learnerIds;
  const edit = (values: {
    suffix?: string;
    middleName?: string;
    sex?: string;
    birthdate?: string;
  }) => app.database.write((block) => block.collection('students').update(id, values));
  await edit({ suffix: 'held', middleName: 'held', sex: 'F' });
  school.control.refuseRows({ ids: [id] });
  expect(await app.sync()).toMatchObject({ status: 'synced', setAside: 1 });

  school.control.acceptAllRows({});
  await edit({ suffix: 'later' });
  expect(await app.sync()).toMatchObject({ status: 'synced', uploaded: 1 });
  await edit({ birthdate: '2012-02-03' });
  school.control.refuseRows({ ids: [id] });
  await app.sync();
  school.control.acceptAllRows({});
  await edit({ middleName: 'later' });
  expect(await app.review.restoreReviewed(ownerId)).toBe(1);
  await app.sync();
  expect(await school.recordsOf('students')).toMatchObject([
    { suffix: 'later', middle_name: 'later', sex: 'F', birthdate: '2012-02-03' },
  ]);
});

test('discarding gives up what is held and leaves the records alone', async () => {
  const { learnerIds } = await addClass({ database: app.database, ownerId }, 1);
  school.control.refuseRows({ ids: learnerIds });
  await app.sync();
  const { reviewCount: held, quarantinedCount } = counts();
  expect(held).toBeGreaterThan(0);
  expect(quarantinedCount).toBeGreaterThan(0);
  expect(await app.review.discardReviewed('somebody')).toBe(0);
  expect(await app.review.discardReviewed(ownerId)).toBe(held);
  await app.sync();
  expect(counts()).toEqual({ pendingCount: 0, reviewCount: 0, quarantinedCount: 0 });
});
