import { addClass, clearAttendance, takeAttendance } from '../testing/classroom';
import { holdBackCallsOf } from '../testing/network';
import { openSchool, type School } from '../testing/school';

jest.setTimeout(60_000);

const MONDAY = '2026-06-01';
const PUSH = '/functions/v1/sync-push';

let school: School;
beforeEach(async () => {
  school = await openSchool();
});
afterEach(() => school.close());

/** A phone that has given up an upload with new marks, and what else is needed to go on from there. */
async function phoneWithLateUpload() {
  const phone = await school.startPhone();
  await phone.sync();
  const { classId, learnerIds } = await addClass(phone, 2);
  await phone.sync();
  const marks = (status: 'present' | 'late') =>
    Object.fromEntries(learnerIds.map((id) => [id, status]));
  await takeAttendance(phone, classId, MONDAY, marks('present'));
  const { late, restore } = holdBackCallsOf(PUSH);
  expect(await phone.sync()).toMatchObject({ code: 'network' });
  restore();
  const arrive = async () => {
    for (const upload of late) await upload.arrive();
    await phone.sync();
    return (await school.recordsOf('attendance')).map(({ status }) => status);
  };
  return { phone, classId, marks, arrive };
}

test.each([
  ['was cut off', { drop: true }],
  ['was refused for another record', { status: 409, code: 'retired', times: 2 }],
])('a cleared register stays empty when the upload that cleared it %s', async (_case, answer) => {
  const { phone, classId, arrive } = await phoneWithLateUpload();
  await clearAttendance(phone, classId, MONDAY);
  school.control.answerNext({ call: `POST ${PUSH}`, ...answer });
  expect(await phone.sync()).toMatchObject({ status: 'failed' });
  expect(await phone.sync()).toMatchObject({ status: 'synced' });
  expect(await arrive()).toEqual([]);
});

test('a register that was cleared, taken again and cleared stays empty', async () => {
  const { phone, classId, marks, arrive } = await phoneWithLateUpload();
  await clearAttendance(phone, classId, MONDAY);
  school.control.answerNext({ call: `POST ${PUSH}`, drop: true });
  expect(await phone.sync()).toMatchObject({ status: 'failed' });
  await takeAttendance(phone, classId, MONDAY, marks('late'));
  expect(await phone.sync()).toMatchObject({ status: 'synced' });
  await clearAttendance(phone, classId, MONDAY);
  expect(await phone.sync()).toMatchObject({ status: 'synced' });
  expect(await arrive()).toEqual([]);
});

test('a register that another phone took too and cleared stays empty', async () => {
  const { phone, classId, marks, arrive } = await phoneWithLateUpload();
  const other = await school.startPhone();
  await other.sync();
  await takeAttendance(other, classId, MONDAY, marks('late'));
  for (const { sync } of [other, phone]) expect(await sync()).toMatchObject({ status: 'synced' });
  await other.sync();
  await clearAttendance(other, classId, MONDAY);
  expect(await other.sync()).toMatchObject({ status: 'synced' });
  expect(await arrive()).toEqual([]);
});

test('a mark that was put right stays right, also when its class was archived in between', async () => {
  const { phone, classId, marks, arrive } = await phoneWithLateUpload();
  expect(await phone.sync()).toMatchObject({ status: 'synced' });
  await takeAttendance(phone, classId, MONDAY, marks('late'));
  const { late, restore } = holdBackCallsOf(PUSH);
  await phone.sync();
  restore();
  await takeAttendance(phone, classId, MONDAY, marks('present'));
  school.control.archiveClass({ id: classId });
  expect(await phone.sync()).toMatchObject({ status: 'synced' });
  school.control.archiveClass({ id: classId, isArchived: false });
  for (const upload of late) await upload.arrive();
  expect(await arrive()).toEqual(['present', 'present']);
});
