import { addClass, clearAttendance, takeAttendance } from '../testing/classroom';
import { openSchool, type School, type TeacherPhone } from '../testing/school';

jest.setTimeout(60_000);

const MONDAY = '2026-06-01';
const PUSH = 'POST /functions/v1/sync-push';

let school: School;
beforeEach(async () => {
  school = await openSchool();
});
afterEach(() => school.close());

/** Two phones have taken the same register, and the second one was cut off before its upload. */
async function cutOffAfterDownload() {
  const first = await school.startPhone();
  await first.sync();
  const { classId, learnerIds } = await addClass(first, 12);
  await first.sync();
  const second = await school.startPhone();
  await second.sync();
  const marks = (status: 'present' | 'late' | 'absent') =>
    Object.fromEntries(learnerIds.map((id) => [id, status]));

  await takeAttendance(first, classId, MONDAY, marks('present'));
  await first.sync();
  await takeAttendance(second, classId, MONDAY, marks('late'));
  school.control.answerNext({ call: PUSH, drop: true });
  expect(await second.sync()).toMatchObject({ status: 'failed' });
  return { first, second, classId, learnerIds, marks };
}

const marksOn = ({ database }: TeacherPhone) =>
  database.collection('attendance').where({ deletedAt: null }).fetch();

const statuses = (rows: readonly object[]) => rows.map((row) => 'status' in row && row.status);

test('a register shows this phone’s marks, though another phone’s came and the upload did not go', async () => {
  const { first, second, learnerIds } = await cutOffAfterDownload();
  const late = learnerIds.map(() => 'late');
  expect(statuses(await marksOn(second))).toEqual(late);
  await second.sync();
  await first.sync();
  expect(statuses(await school.recordsOf('attendance'))).toEqual(late);
  expect(statuses(await marksOn(first))).toEqual(late);
});

test('a register that is then cleared and taken again stays, though another record is refused', async () => {
  const { second, classId, learnerIds, marks } = await cutOffAfterDownload();
  await clearAttendance(second, classId, MONDAY);
  await takeAttendance(second, classId, MONDAY, marks('absent'));
  const { id: refusedId } = await second.database.write((block) =>
    block.collection('parent_contacts').create({ studentId: learnerIds[0], fullName: 'Ana Reyes' }),
  );
  school.control.refuseRows({ ids: [refusedId] });
  await second.sync();
  await second.sync();
  const absent = learnerIds.map(() => 'absent');
  expect(statuses(await school.recordsOf('attendance'))).toEqual(absent);
  expect(statuses(await marksOn(second))).toEqual(absent);
});
