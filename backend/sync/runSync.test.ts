import demoAccount from '@/devserver/demoAccount.json';
import type { SyncRow } from '@/domain/sync/changeSet';
import { addClass, clearAttendance, enrol, takeAttendance } from '../testing/classroom';
import { loseAnswerOf } from '../testing/network';
import { openSchool, type School, type TeacherPhone } from '../testing/school';

jest.setTimeout(60_000);

const MONDAY = '2026-06-01';
const TUESDAY = '2026-06-02';
const DAY_MS = 24 * 60 * 60 * 1000;
const PUSH = '/functions/v1/sync-push';

let school: School;
beforeEach(async () => {
  school = await openSchool();
});
afterEach(() => school.close());

/** Lets the teacher save between the arrival of the next download and the upload that follows it. */
function saveBeforeUpload({ database }: TeacherPhone, save: () => Promise<void>): void {
  const { synchronise } = database;
  database.synchronise = (exchange) => {
    database.synchronise = synchronise;
    const afterPull = async () => {
      await exchange.afterPull?.();
      await save();
    };
    return synchronise({ ...exchange, afterPull });
  };
}

const allPresent = (learnerIds: readonly string[]) =>
  Object.fromEntries(learnerIds.map((id) => [id, 'present' as const]));

/** The server's marks as "day: status", by learner. */
async function marksOf(learnerIds: readonly string[]) {
  const marks = await school.recordsOf('attendance');
  const textOf = ({ date, status }: SyncRow) => `${date}: ${status}`;
  return learnerIds.map((id) =>
    marks
      .filter(({ student_id: studentId }) => studentId === id)
      .map(textOf)
      .sort()
      .join(', '),
  );
}

async function preparedClass(phone: TeacherPhone, size: number) {
  await phone.sync();
  const classroom = await addClass(phone, size);
  expect(await phone.sync()).toMatchObject({ status: 'synced' });
  return classroom;
}

test('downloads everything, and sends later what was recorded offline', async () => {
  const phone = await school.startPhone();
  expect(await phone.sync()).toMatchObject({ status: 'synced', uploaded: 0 });
  expect(await phone.database.collection('schools').count()).toBe(1);

  phone.storage.network = { connected: false, internetReachable: false, type: 'none' };
  const { classId, learnerIds } = await addClass(phone, 3);
  await takeAttendance(phone, classId, MONDAY, allPresent(learnerIds));
  expect(await phone.sync()).toEqual({ status: 'offline' });

  phone.storage.network = { connected: true, internetReachable: null, type: 'cellular' };
  expect(await phone.sync()).toMatchObject({ status: 'synced', uploaded: 13 });
  expect(await marksOf(learnerIds)).toEqual(Array(3).fill('2026-06-01: present'));
  expect((await phone.database.pendingChanges()).size).toBe(0);
});

test('one refused learner among 137 records is held, and the rest arrives within two runs', async () => {
  const phone = await school.startPhone();
  await phone.sync();
  const { classId, learnerIds } = await addClass(phone, 27);
  for (const date of [MONDAY, TUESDAY, '2026-06-03']) {
    await takeAttendance(phone, classId, date, allPresent(learnerIds));
  }
  const refusedId = learnerIds[13] ?? '';
  school.control.refuseRows({ ids: [refusedId] });

  const outcomes = [await phone.sync(), await phone.sync()];
  expect(outcomes.at(-1)).toMatchObject({ status: 'synced' });
  const others = learnerIds.filter((id) => id !== refusedId);
  const marks = await marksOf(others);
  expect(new Set(marks).size).toBe(1);
  expect(marks[0]).toBe('2026-06-01: present, 2026-06-02: present, 2026-06-03: present');
  const waiting = (await phone.review.readReviewCount()) + (await phone.readQuarantinedCount());
  expect(waiting).toBe(5);

  school.control.acceptAllRows({});
  await phone.review.restoreReviewed(phone.ownerId);
  expect(await phone.sync()).toMatchObject({ status: 'synced' });
  expect(await marksOf([refusedId])).toEqual(marks.slice(0, 1));
  expect(await phone.readQuarantinedCount()).toBe(0);
});

test('two phones take the same register: each mark is there once, as it was sent last', async () => {
  const first = await school.startPhone();
  const { classId, learnerIds } = await preparedClass(first, 4);
  const second = await school.startPhone();
  await second.sync();

  await takeAttendance(first, classId, MONDAY, allPresent(learnerIds));
  await takeAttendance(second, classId, MONDAY, { [learnerIds[0] ?? '']: 'late' });
  expect(await first.sync()).toMatchObject({ status: 'synced' });
  expect(await second.sync()).toMatchObject({ status: 'synced' });
  expect(await marksOf(learnerIds)).toEqual([
    '2026-06-01: late',
    ...Array(3).fill('2026-06-01: present'),
  ]);
  await first.sync();
  expect(await first.database.collection('attendance').where({ status: 'late' }).count()).toBe(1);
});

test('work in a class that is archived elsewhere waits, and arrives when the class is restored', async () => {
  const phone = await school.startPhone();
  const { classId, learnerIds } = await preparedClass(phone, 2);
  await takeAttendance(phone, classId, MONDAY, allPresent(learnerIds));
  school.control.archiveClass({ id: classId });
  expect(await phone.sync()).toMatchObject({ status: 'synced', uploaded: 0 });
  expect(await phone.readQuarantinedCount()).toBe(2);

  // The teacher restores it on this phone and goes on at once.
  await phone.database.write((block) =>
    block.collection('classes').update(classId, { isArchived: false }),
  );
  await takeAttendance(phone, classId, TUESDAY, allPresent(learnerIds));
  expect(await phone.sync()).toMatchObject({ status: 'synced' });
  expect(await marksOf(learnerIds)).toEqual(
    Array(2).fill('2026-06-01: present, 2026-06-02: present'),
  );
  expect(await phone.readQuarantinedCount()).toBe(0);
});

test('what a colleague saved who had the class meanwhile counts, not what waited for its return', async () => {
  const phone = await school.startPhone();
  const { classId, learnerIds } = await preparedClass(phone, 3);
  const [known = '', unknown = '', other = ''] = learnerIds;
  await takeAttendance(phone, classId, MONDAY, { [known]: 'present' });
  await phone.sync();
  await takeAttendance(phone, classId, MONDAY, { [known]: 'late', [unknown]: 'late' });
  await takeAttendance(phone, classId, TUESDAY, { [other]: 'late' });
  school.control.archiveClass({ id: classId });
  await phone.sync();
  expect(await phone.readQuarantinedCount()).toBe(3);

  school.control.archiveClass({ id: classId, isArchived: false });
  const { database, sync } = await school.startPhone();
  await sync();
  const colleague = { database, ownerId: '2f1c7a3e-5b0d-4e6f-8a9b-1c2d3e4f5a6b' };
  await takeAttendance(colleague, classId, MONDAY, { [known]: 'excused', [unknown]: 'excused' });
  await sync();
  expect(await phone.sync()).toMatchObject({ status: 'synced' });
  expect(await marksOf(learnerIds)).toEqual([
    '2026-06-01: excused',
    '2026-06-01: excused',
    '2026-06-02: late',
  ]);
  expect(await phone.readQuarantinedCount()).toBe(0);
});

test('work that was quarantined outlives a wrong clock, and returns however late it is', async () => {
  const phone = await school.startPhone();
  const { classId, learnerIds } = await preparedClass(phone, 2);
  await takeAttendance(phone, classId, MONDAY, allPresent(learnerIds));
  school.control.archiveClass({ id: classId });
  await phone.sync();
  phone.storage.clockAheadMs = 40 * DAY_MS;
  await phone.sync();
  phone.storage.clockAheadMs = 0;
  school.control.setClock({ now: Date.now() + 40 * DAY_MS });
  await phone.sync();
  school.control.setClock({ now: null });
  expect(await phone.readQuarantinedCount()).toBe(2);

  const letExpire = () =>
    phone.database.write(async (block) => {
      const key = 'elom_quarantined_changes_v1';
      const waiting = await block.keyValues.get<object[]>(key);
      await block.keyValues.set(
        key,
        waiting?.map((change) => ({ ...change, expiresAt: 1 })),
      );
    });
  await letExpire();
  school.control.archiveClass({ id: classId, isArchived: false });
  expect(await phone.sync()).toMatchObject({ status: 'synced', uploaded: 2 });

  await takeAttendance(phone, classId, TUESDAY, allPresent(learnerIds));
  school.control.archiveClass({ id: classId });
  await phone.sync();
  await letExpire();
  await phone.sync();
  expect(await phone.readQuarantinedCount()).toBe(0);
});

test('a mark saved again while the upload begins counts, not the one that was quarantined', async () => {
  const phone = await school.startPhone();
  const { classId, learnerIds } = await preparedClass(phone, 1);
  const [learner = ''] = learnerIds;
  await takeAttendance(phone, classId, MONDAY, { [learner]: 'absent' });
  school.control.archiveClass({ id: classId });
  await phone.sync();
  expect(await phone.readQuarantinedCount()).toBe(1);

  saveBeforeUpload(phone, async () => {
    await phone.database.write((block) =>
      block.collection('classes').update(classId, { isArchived: false }),
    );
    await takeAttendance(phone, classId, MONDAY, { [learner]: 'late' });
  });
  await phone.sync();
  await phone.sync();
  expect(await marksOf(learnerIds)).toEqual(['2026-06-01: late']);
  expect(await phone.readQuarantinedCount()).toBe(0);
});

test('a mark that is refused counts, not the earlier one that was quarantined in the same run', async () => {
  const phone = await school.startPhone();
  const { classId, learnerIds } = await preparedClass(phone, 1);
  const [learner = ''] = learnerIds;
  await takeAttendance(phone, classId, MONDAY, { [learner]: 'absent' });
  school.control.archiveClass({ id: classId });
  saveBeforeUpload(phone, () => takeAttendance(phone, classId, MONDAY, { [learner]: 'late' }));
  await phone.sync();
  expect(await phone.review.readReviewCount()).toBe(1);

  school.control.archiveClass({ id: classId, isArchived: false });
  await phone.sync();
  await phone.review.restoreReviewed(phone.ownerId);
  await phone.sync();
  expect(await marksOf(learnerIds)).toEqual(['2026-06-01: late']);
});

test('two phones that come online together keep what each has changed', async () => {
  const first = await school.startPhone();
  const { learnerIds } = await preparedClass(first, 1);
  const [id = ''] = learnerIds;
  const second = await school.startPhone();
  await second.sync();
  const change = (phone: TeacherPhone, values: object) =>
    phone.database.write((block) => block.collection('students').update(id, values));

  await change(first, { suffix: 'Jr.' });
  await change(second, { firstName: 'Ana' });
  saveBeforeUpload(second, async () => void (await first.sync()));
  expect(await second.sync()).toMatchObject({ status: 'synced' });
  expect(await school.recordsOf('students')).toMatchObject([{ suffix: 'Jr.', first_name: 'Ana' }]);
});

test('a push whose answer is lost is sent again without doubling anything', async () => {
  const phone = await school.startPhone();
  const { classId, learnerIds } = await preparedClass(phone, 3);
  await takeAttendance(phone, classId, MONDAY, allPresent(learnerIds));
  const lost = loseAnswerOf(PUSH);
  expect(await phone.sync()).toMatchObject({ status: 'failed', code: 'network', retryable: true });
  lost.restore();
  expect(await marksOf(learnerIds)).toEqual(Array(3).fill('2026-06-01: present'));
  expect(await phone.sync()).toMatchObject({ status: 'synced', uploaded: 3 });
  expect(await marksOf(learnerIds)).toEqual(Array(3).fill('2026-06-01: present'));
});

test('a learner who arrived without an answer keeps what another phone has changed since', async () => {
  const phone = await school.startPhone();
  await phone.sync();
  const { learnerIds } = await addClass(phone, 1);
  const [id = ''] = learnerIds;
  const lost = loseAnswerOf(PUSH);
  await phone.sync();
  lost.restore();
  const other = await school.startPhone();
  await other.sync();
  await other.database.write((block) =>
    block.collection('students').update(id, { suffix: 'Jr.', firstName: 'Ana' }),
  );
  await other.sync();
  await phone.database.write((block) =>
    block.collection('students').update(id, { firstName: 'Bea' }),
  );
  expect(await phone.sync()).toMatchObject({ status: 'synced' });
  expect(await school.recordsOf('students')).toMatchObject([{ suffix: 'Jr.', first_name: 'Bea' }]);
});

describe('consent of a guardian whom another phone gives a new address', () => {
  const [OLD, NEW] = ['ana@old.example', 'ana@new.example'];
  const given = new Date('2026-06-01T08:00:00Z');

  async function twoPhones(consentGivenAt: Date | null) {
    const first = await school.startPhone();
    const { learnerIds } = await preparedClass(first, 1);
    const [studentId = ''] = learnerIds;
    const { id } = await first.database.write((block) =>
      block
        .collection('parent_contacts')
        .create({ studentId, fullName: 'Ana Reyes', email: OLD, consentGivenAt }),
    );
    await first.sync();
    const second = await school.startPhone();
    await second.sync();
    const change = (phone: TeacherPhone, values: { email?: string; consentGivenAt?: Date }) =>
      phone.database.write((block) => block.collection('parent_contacts').update(id, values));
    return { first, second, change };
  }

  async function expectEverywhere(phones: readonly TeacherPhone[], contact: object) {
    for (const phone of [...phones, ...phones]) {
      expect(await phone.sync()).toMatchObject({ status: 'synced' });
    }
    for (const { database } of phones) {
      expect(await database.collection('parent_contacts').fetch()).toMatchObject([contact]);
    }
  }

  test.each(['address', 'consent'])('is gone when the %s arrives first', async (earlier) => {
    const { first, second, change } = await twoPhones(null);
    await change(first, { email: NEW });
    await change(second, { consentGivenAt: given });
    const phones = earlier === 'address' ? [first, second] : [second, first];
    await expectEverywhere(phones, { email: NEW, consentGivenAt: null });
  });

  test('stays when it was given for the new one too', async () => {
    const { first, second, change } = await twoPhones(given);
    await change(first, { email: NEW });
    await expectEverywhere([second, first], { email: NEW, consentGivenAt: given });
  });
});

test('tokens that expired offline are renewed later, and nobody has to sign in again', async () => {
  const phone = await school.startPhone();
  const { classId, learnerIds } = await preparedClass(phone, 1);
  await takeAttendance(phone, classId, MONDAY, allPresent(learnerIds));
  const now = Date.now();
  const later = jest.spyOn(Date, 'now').mockImplementation(() => now + 2 * 60 * 60 * 1000);
  const errors = jest.spyOn(console, 'error').mockImplementation(() => {});
  school.control.switch({ online: false });
  expect(await phone.sync()).toEqual({
    status: 'failed',
    code: 'network',
    message: 'Could not reach ELOM. Your saved records remain available.',
    retryable: true,
  });

  school.control.switch({ online: true });
  expect(await phone.sync()).toMatchObject({ status: 'synced', uploaded: 1 });
  later.mockRestore();
  errors.mockRestore();
});

test('a phone whose clock is behind renews its login when the server calls for it', async () => {
  const phone = await school.startPhone();
  const { classId, learnerIds } = await preparedClass(phone, 1);
  await takeAttendance(phone, classId, MONDAY, allPresent(learnerIds));
  const letTokenExpire = (hours: number) =>
    school.control.setClock({ now: Date.now() + hours * 60 * 60 * 1000 });

  letTokenExpire(2);
  expect(await phone.sync()).toMatchObject({ status: 'synced', uploaded: 1 });
  letTokenExpire(4);
  const errors = jest.spyOn(console, 'error').mockImplementation(() => {});
  school.control.answerNext({ call: 'POST /auth/v1/token', status: 429 });
  expect(await phone.sync()).toMatchObject({ code: 'network', retryable: true });
  // The client goes on trying.
  expect((await phone.backendClient().auth.refreshSession()).error).toBeNull();
  errors.mockRestore();

  const other = await school.startPhone();
  school.control.endSessions({ email: demoAccount.email });
  expect(await other.sync()).toEqual({ status: 'signed-out' });
});

test('a run that is stopped or overtaken by another account says so', async () => {
  const phone = await school.startPhone();
  const first = phone.sync();
  expect(await phone.runSync('somebody')).toEqual({ status: 'signed-out' });
  expect(phone.runSync(phone.ownerId)).toBe(first);
  await phone.cancelActiveSync();
  expect(await first).toEqual({
    status: 'failed',
    message: 'Sync took too long. Your changes remain on this device. Try again when connected.',
    code: expect.stringMatching(/interrupted|network/),
    retryable: true,
  });
  phone.storage.network = { connected: true, internetReachable: null, type: 'cellular' };
  phone.useSyncPrefsStore.getState().toggle('wifiOnly');
  expect(await phone.sync()).toEqual({ status: 'wifi-only' });
});

test('each trouble that can be mended is mended once in a run', async () => {
  const phone = await school.startPhone();
  const { classId, learnerIds } = await preparedClass(phone, 2);
  await takeAttendance(phone, classId, MONDAY, allPresent(learnerIds));
  const retired = { call: `POST ${PUSH}`, status: 410, code: 'retired' };
  school.control.answerNext(retired);
  expect(await phone.sync()).toMatchObject({ status: 'synced', uploaded: 2 });

  await takeAttendance(phone, classId, TUESDAY, allPresent(learnerIds));
  school.control.answerNext({ ...retired, times: 2 });
  expect(await phone.sync()).toMatchObject({ code: 'retired', retryable: true });
  school.control.answerNext({ call: 'POST /functions/v1/sync-pull', status: 503, retryAfter: 7 });
  expect(await phone.sync()).toMatchObject({
    code: 'http_503',
    retryable: true,
    retryAfterMs: 7000,
  });
  school.control.answerNext({ call: `POST ${PUSH}`, status: 401, code: 'forbidden', times: 2 });
  expect(await phone.sync()).toEqual({ status: 'signed-out' });
  school.control.answerNext({ call: `POST ${PUSH}`, body: { protocolVersion: 2 } });
  expect(await phone.sync()).toMatchObject({ code: 'invalid_acknowledgment' });
  expect(await phone.sync()).toMatchObject({ status: 'synced', uploaded: 2 });
});

test('a learner entered on both phones becomes one, with the marks that waited for the other', async () => {
  const first = await school.startPhone();
  const { classId, schoolId } = await preparedClass(first, 0);
  const second = await school.startPhone();
  await second.sync();
  const add = (phone: TeacherPhone) =>
    phone.database.write((block) => enrol(block, schoolId, classId, '1001'));
  await add(first);
  await first.sync();
  const other = await add(second);
  await takeAttendance(second, classId, MONDAY, { [other]: 'late' });
  school.control.archiveClass({ id: classId });
  await second.sync();
  expect(await second.readQuarantinedCount()).toBe(2);

  school.control.archiveClass({ id: classId, isArchived: false });
  expect(await second.sync()).toMatchObject({ status: 'synced' });
  const [learner, ...more] = await school.recordsOf('students');
  expect(more).toEqual([]);
  expect(await marksOf([learner?.id ?? ''])).toEqual(['2026-06-01: late']);
});

/** Has the phone find no room for the statements that the condition names. */
async function fillUp(
  phone: TeacherPhone,
  isHit: (sql: string, parameters: readonly unknown[]) => boolean,
) {
  await phone.readQuarantinedCount();
  for (const opening of phone.storage.databases.opened.values()) {
    const { writer } = await opening;
    const { run } = writer;
    writer.run = async (sql, parameters = []) => {
      if (isHit(sql, parameters)) throw new Error('The storage is full.');
      return run(sql, parameters);
    };
  }
}

test('a note that can’t be stored does not turn an exchange that succeeded into a failure', async () => {
  const phone = await school.startPhone();
  await fillUp(phone, (_sql, parameters) => parameters.includes('elom_snapshot_applied'));
  expect(await phone.sync()).toMatchObject({ status: 'synced' });
});

test('a download without room is no lost connection, and one that a Wi-Fi answers is', async () => {
  const phone = await school.startPhone();
  let isFull = true;
  await fillUp(phone, (sql) => isFull && sql.includes('jsonb'));
  expect(await phone.sync()).toMatchObject({
    code: 'sync_failed',
    message: 'Sync could not finish. Your changes remain on this device.',
  });

  isFull = false;
  const realFetch = globalThis.fetch;
  globalThis.fetch = async (input, init) =>
    String(input).includes('/sync-pull')
      ? new Response('<!doctype html><title>Free Wi-Fi</title>')
      : realFetch(input, init);
  const answered = await phone.sync();
  globalThis.fetch = realFetch;
  expect(answered).toMatchObject({ code: 'network', retryable: true });
  expect(await phone.sync()).toMatchObject({ status: 'synced' });
});

describe('a register that is cleared and taken again', () => {
  const late = (ids: readonly string[]) =>
    Object.fromEntries(ids.map((id) => [id, 'late' as const]));

  test('while the clearing uploads', async () => {
    const phone = await school.startPhone();
    const { classId, learnerIds } = await preparedClass(phone, 2);
    await takeAttendance(phone, classId, MONDAY, allPresent(learnerIds));
    await phone.sync();
    await clearAttendance(phone, classId, MONDAY);
    school.control.answerNext({ call: `POST ${PUSH}`, delayMs: 150 });
    let syncing: Promise<unknown> | undefined;
    await new Promise<void>((resolve) => {
      syncing = phone.runSync(phone.ownerId, ({ phase }) => phase === 'uploading' && resolve());
    });
    await takeAttendance(phone, classId, MONDAY, late(learnerIds));
    expect(await syncing).toMatchObject({ status: 'synced' });
    expect(await phone.sync()).toMatchObject({ status: 'synced', uploaded: 2 });
    expect(await marksOf(learnerIds)).toEqual(Array(2).fill('2026-06-01: late'));
  });

  test('after the clearing arrived without an answer', async () => {
    const phone = await school.startPhone();
    const { classId, learnerIds } = await preparedClass(phone, 2);
    await takeAttendance(phone, classId, MONDAY, allPresent(learnerIds));
    await phone.sync();
    await clearAttendance(phone, classId, MONDAY);
    const lost = loseAnswerOf(PUSH);
    await phone.sync();
    lost.restore();
    await takeAttendance(phone, classId, MONDAY, late(learnerIds));
    expect(await phone.sync()).toMatchObject({ status: 'synced' });
    expect(await marksOf(learnerIds)).toEqual(Array(2).fill('2026-06-01: late'));
    expect(await phone.readQuarantinedCount()).toBe(0);
  });
});
