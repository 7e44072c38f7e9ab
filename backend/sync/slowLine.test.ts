import type { ChangeSet } from '@/domain/sync/changeSet';
import { makeFakeClock } from '@/platform/fakeClock';
import { addClass, takeAttendance } from '../testing/classroom';
import { openSchool, type School, type TeacherPhone } from '../testing/school';

jest.setTimeout(60_000);

const PUSH = '/functions/v1/sync-push';
const LEARNERS = 45;
const DAYS = 30;

let school: School;
let phone: TeacherPhone;
beforeEach(async () => {
  school = await openSchool();
  phone = await school.startPhone();
  await phone.sync();
});
afterEach(() => school.close());

/** Six weeks of one class without signal: 1,350 marks. */
async function recordOffline() {
  const { classId, learnerIds } = await addClass(phone, LEARNERS);
  const marks = Object.fromEntries(learnerIds.map((id) => [id, 'present' as const]));
  for (let day = 0; day < DAYS; day += 1) {
    const date = new Date(Date.UTC(2026, 5, 1 + day)).toISOString().slice(0, 10);
    await takeAttendance(phone, classId, date, marks);
  }
  return { classId, learnerIds };
}

/** How many records each upload carried. */
const uploads = () =>
  school.control.requests({ path: PUSH }).flatMap(({ body }) => {
    const { changes } = body as { changes: ChangeSet };
    const sizes = Object.values(changes).map(
      ({ created, updated, deleted }) => created.length + updated.length + deleted.length,
    );
    return sizes.reduce((sum, size) => sum + size, 0) || [];
  });

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0);

test('what a broken line let through stays sent', async () => {
  await recordOffline();
  school.control.answerNext({ call: `POST ${PUSH}`, delayMs: 0 });
  school.control.answerNext({ call: `POST ${PUSH}`, drop: true });
  expect(await phone.sync()).toMatchObject({ status: 'failed', retryable: true });
  expect(await phone.sync()).toMatchObject({ status: 'synced' });
  const [first = 0, broken, rest] = uploads();
  expect(first).toBe(1000);
  expect(broken).toBe(rest);
  expect(await school.recordsOf('attendance')).toHaveLength(LEARNERS * DAYS);
});

test('a refused mark is searched for in its part alone, and waits', async () => {
  await recordOffline();
  const [mark] = await phone.database.collection('attendance').fetch();
  school.control.refuseRows({ ids: [mark?.id ?? ''] });
  expect(await phone.sync()).toMatchObject({ status: 'synced', setAside: 1 });
  expect(await school.recordsOf('attendance')).toHaveLength(LEARNERS * DAYS - 1);
  const total = LEARNERS * (DAYS + 2) + 4;
  // The refused part, then its halves: nothing that the server had taken.
  expect(sum(uploads())).toBeLessThan(total + 2000);
});

test('the marks of a refused learner wait with them, without being searched for', async () => {
  const { learnerIds } = await recordOffline();
  school.control.refuseRows({ ids: learnerIds.slice(7, 8) });
  expect(await phone.sync()).toMatchObject({ status: 'synced', setAside: 1 });
  expect(await phone.readQuarantinedCount()).toBe(DAYS + 1);
  expect(await school.recordsOf('attendance')).toHaveLength((LEARNERS - 1) * DAYS);
  school.control.acceptAllRows({});
  await phone.review.restoreReviewed(phone.ownerId);
  expect(await phone.sync()).toMatchObject({ status: 'synced', uploaded: DAYS + 2 });
});

describe('a slow download', () => {
  const BLANK_PIECE = new Uint8Array(512 * 1024).fill(' '.charCodeAt(0));

  /** Lets so many minutes pass before each piece of the next download. */
  function slowDown(minutes: readonly number[]) {
    const clock = makeFakeClock(Date.now());
    const realFetch = globalThis.fetch;
    globalThis.fetch = async (input, init) => {
      const answer = await realFetch(input, init);
      if (!String(input).includes('/sync-pull')) return answer;
      const waits = [...minutes];
      const body = new ReadableStream<Uint8Array>({
        async pull(stream) {
          const wait = waits.shift();
          if (wait === undefined) {
            stream.enqueue(new Uint8Array(await answer.arrayBuffer()));
            stream.close();
          } else {
            await clock.advance(wait * 60_000);
            stream.enqueue(BLANK_PIECE);
          }
        },
      });
      return new Response(body, { headers: answer.headers });
    };
    const restore = () => {
      globalThis.fetch = realFetch;
    };
    return { clock, restore };
  }

  test.each([
    ['that takes ten minutes arrives', Array(10).fill(1), { status: 'synced' }],
    [
      'that stands still for two minutes is ended',
      [1, 2, 1],
      { status: 'failed', retryable: true },
    ],
  ])('%s', async (_case, minutes, outcome) => {
    const { clock, restore } = slowDown(minutes);
    const synced = await phone.runSync(phone.ownerId, undefined, clock);
    restore();
    expect(synced).toMatchObject(outcome);
  });
});
