import { addClass, clearAttendance, takeAttendance } from '../testing/classroom';
import { holdBackCallsOf } from '../testing/network';
import { openSchool, type School, type TeacherPhone } from '../testing/school';

jest.setTimeout(60_000);

const MONDAY = '2026-06-01';
const PUSH = '/functions/v1/sync-push';

let school: School;
let phone: TeacherPhone;
let classId: string;
let schoolId: string;
let learnerIds: string[];

beforeEach(async () => {
  school = await openSchool();
  phone = await school.startPhone();
  await phone.sync();
  ({ classId, schoolId, learnerIds } = await addClass(phone, 2));
  await phone.sync();
});
afterEach(() => school.close());

const mark = (status: 'present' | 'late', by = phone) =>
  takeAttendance(by, classId, MONDAY, Object.fromEntries(learnerIds.map((id) => [id, status])));
const clear = (by = phone) => clearAttendance(by, classId, MONDAY);

async function expectSynced(...phones: TeacherPhone[]) {
  for (const { sync } of phones) expect(await sync()).toMatchObject({ status: 'synced' });
}

/** The phone gives its upload up. The server gets it when the function that comes back is called. */
async function uploadLate() {
  const { late, restore } = holdBackCallsOf(PUSH);
  expect(await phone.sync()).toMatchObject({ code: 'network' });
  restore();
  return async () => {
    for (const upload of late) await upload.arrive();
    await expectSynced(phone);
  };
}

const savedMarks = async () =>
  (await school.recordsOf('attendance')).map(({ status }) => String(status));

test.each([
  ['was cut off', { drop: true }],
  ['was refused for another record', { status: 409, code: 'retired', times: 2 }],
])('a cleared register stays empty when the upload that cleared it %s', async (_case, answer) => {
  await mark('present');
  const arrive = await uploadLate();
  await clear();
  school.control.answerNext({ call: `POST ${PUSH}`, ...answer });
  expect(await phone.sync()).toMatchObject({ status: 'failed' });
  await expectSynced(phone);
  await arrive();
  expect(await savedMarks()).toEqual([]);
});

test('a register that was cleared, taken again and cleared stays empty', async () => {
  await mark('present');
  const arrive = await uploadLate();
  await clear();
  school.control.answerNext({ call: `POST ${PUSH}`, drop: true });
  expect(await phone.sync()).toMatchObject({ status: 'failed' });
  await mark('late');
  await expectSynced(phone);
  await clear();
  await expectSynced(phone);
  await arrive();
  expect(await savedMarks()).toEqual([]);
});

test('a register that another phone took too and cleared stays empty', async () => {
  await mark('present');
  const arrive = await uploadLate();
  const other = await school.startPhone();
  await other.sync();
  await mark('late', other);
  await expectSynced(other, phone, other);
  await clear(other);
  await expectSynced(other);
  await arrive();
  expect(await savedMarks()).toEqual([]);
});

test('a mark that was put right stays right, though its class was archived in between', async () => {
  await mark('present');
  await expectSynced(phone);
  await mark('late');
  const arrive = await uploadLate();
  await mark('present');
  school.control.archiveClass({ id: classId });
  await expectSynced(phone);
  school.control.archiveClass({ id: classId, isArchived: false });
  await arrive();
  expect(await savedMarks()).toEqual(['present', 'present']);
});

test('a register that is taken again is there, however late its clearing arrives', async () => {
  await mark('present');
  await expectSynced(phone);
  await clear();
  const arrive = await uploadLate();
  // Of the next upload a learner arrives, an assessment is refused, and then the line is cut.
  const { id } = await phone.database.write(async (block) => {
    await block
      .collection('students')
      .create({ schoolId, lrn: '100009', firstName: 'Ana', lastName: 'Cruz' });
    return block
      .collection('grade_items')
      .create({ classId, quarter: 1, component: 'written_work', name: 'Quiz', maxScore: 9 });
  });
  school.control.refuseRows({ ids: [id] });
  school.control.answerNext({ call: `POST ${PUSH}`, delayMs: 1, times: 3 });
  school.control.answerNext({ call: `POST ${PUSH}`, drop: true });
  expect(await phone.sync()).toMatchObject({ code: 'network' });
  school.control.acceptAllRows({});
  await mark('late');
  await arrive();
  expect(await savedMarks()).toEqual(['late', 'late']);
});
