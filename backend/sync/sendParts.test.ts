import { addClass, saveScores, takeAttendance } from '../testing/classroom';
import { openSchool, type School, type TeacherPhone } from '../testing/school';

jest.setTimeout(60_000);

const PUSH = '/functions/v1/sync-push';
const DATES = ['2026-06-01', '2026-06-02', '2026-06-03'];

let school: School;
let phone: TeacherPhone;
let classId: string;
let learnerIds: string[];
beforeEach(async () => {
  school = await openSchool();
  phone = await school.startPhone();
  await phone.sync();
  ({ classId, learnerIds } = await addClass(phone, 45));
  await phone.sync();
});
afterEach(() => school.close());

async function takeRegisters() {
  const marks = Object.fromEntries(learnerIds.map((id) => [id, 'late' as const]));
  for (const date of DATES) await takeAttendance(phone, classId, date, marks);
  const taken = await phone.database.collection('attendance').fetch();
  return taken.map(({ id }) => id);
}

test('a score sheet above a total that was lowered elsewhere waits, and all else arrives in the same run', async () => {
  const { id } = await phone.database.write((block) =>
    block
      .collection('grade_items')
      .create({ classId, quarter: 1, component: 'written_work', name: 'Quiz', maxScore: 50 }),
  );
  await phone.sync();
  const other = await school.startPhone();
  await other.sync();
  await other.database.write((block) =>
    block.collection('grade_items').update(id, { maxScore: 20 }),
  );
  await other.sync();

  await saveScores(phone, id, learnerIds, 45);
  await takeRegisters();
  // The line breaks once while the refused scores are searched for.
  school.control.answerNext({ call: `POST ${PUSH}`, delayMs: 0, times: 60 });
  school.control.answerNext({ call: `POST ${PUSH}`, drop: true });
  expect(await phone.sync()).toMatchObject({ status: 'synced', setAside: 45 });
  expect(await school.recordsOf('attendance')).toHaveLength(135);
});

test('a register arrives though more refused scores wait than the search goes through', async () => {
  const { id } = await phone.database.write((block) =>
    block
      .collection('grade_items')
      .create({ classId, quarter: 1, component: 'written_work', name: 'Quiz', maxScore: 50 }),
  );
  const { learnerIds: others } = await addClass(phone, 60);
  await phone.sync();
  await saveScores(phone, id, [...learnerIds, ...others], 60);
  expect(await phone.sync()).toMatchObject({ status: 'failed', code: 'invalid_record' });

  await takeAttendance(phone, classId, '2026-06-01', { [learnerIds[0] ?? '']: 'late' });
  expect(await phone.sync()).toMatchObject({ status: 'synced', uploaded: 1, setAside: 105 });
});

test('a server that refuses everything has nothing against the records', async () => {
  await takeRegisters();
  school.control.answerNext({ call: `POST ${PUSH}`, status: 403, times: 2 });
  expect(await phone.sync()).toMatchObject({ status: 'failed', code: 'http_403' });
  expect(await phone.sync()).toMatchObject({ status: 'synced', uploaded: 135 });
});

test('the search ends early with a server that takes nothing at all, and goes on once it takes something', async () => {
  const ids = await takeRegisters();
  school.control.refuseRows({ ids });
  expect(await phone.sync()).toMatchObject({ status: 'failed', code: 'invalid_record' });
  expect(await phone.review.readReviewCount()).toBe(0);
  expect(school.control.requests({ path: PUSH }).length).toBeLessThan(210);

  await addClass(phone, 0);
  expect(await phone.sync()).toMatchObject({ status: 'synced', setAside: 135 });
});
