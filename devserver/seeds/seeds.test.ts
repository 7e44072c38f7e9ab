/*
 * Holds seeded records against the rules for syncing, and the risk check against seeded records.
 * Each test builds its own store through seeded, at a fixed moment, so the outcome does not hang
 * on the real date. The last three tests share a pattern: take an open flag, change rows, run
 * checkRisks again and look at the same flag.
 */
import { WEEKDAYS } from '@/domain/schedule/weekdays';
import { syncRowToDevice } from '@/domain/sync/rowForms';
import { ServerClock } from '../clock';
import { memoryShelf } from '../files/fileShelf';
import { addDays, manilaDateKey } from '../manilaDates';
import { checkRisks } from '../risk/riskCheck';
import type { TableName } from '../store/serverTables';
import { Store } from '../store/store';
import { columnsOf, SYNCED_TABLES } from '../store/wireRows';
import { requireFittingRow } from '../sync/classRules';
import { APPLY_ORDER, PUSH_SCHEMAS } from '../sync/recordSchemas';
import { requireParents } from '../sync/references';
import { requireUniqueRows } from '../sync/uniqueness';
import { sendable } from '../testing/syncCalls';
import { type Seed, seedRecords } from './seed';

function seeded(seed: Seed, today: string) {
  const clock = new ServerClock(new Date(today));
  const records = { store: new Store(null), clock, files: memoryShelf() };
  seedRecords(records, seed);
  // Rows made after seeding get ids such as new-1, which stand apart from the UUIDs of the seed.
  let count = 0;
  return { ...records, newId: () => `new-${++count}` };
}

/**
 * In UTC this is still 22:45 on 14 September, so a date key taken from UTC instead of Manila time
 * would be a day behind.
 */
const TODAY = '2026-09-15T06:45:00+08:00';

test.each([
  ['demo', TODAY],
  ['demo', '2027-01-01T12:00:00+08:00'],
  ['demo', '2027-04-20T12:00:00+08:00'],
  ['new', '2027-06-02T12:00:00+08:00'],
] as const)('the records of "%s" at %s are such as a phone takes and sends', (seed, today) => {
  const { store } = seeded(seed, today);
  const problems: unknown[] = [];
  for (const table of SYNCED_TABLES) {
    for (const row of store.rows(table)) {
      const stored = syncRowToDevice(row);
      for (const { name, type, isOptional } of columnsOf(table)) {
        const value = stored[name];
        // Null passes only in an optional column. A missing column is undefined, so it is reported
        // even there.
        const isEmpty = isOptional && value === null;
        if (!isEmpty && typeof value !== type) problems.push({ table, name, value });
      }
    }
  }
  // Misfits in form are gathered in problems, but the results of the three require calls are not
  // read, so those can fail the test only by throwing. Uniqueness waits until the ids of the whole
  // table are known.
  for (const table of APPLY_ORDER) {
    const ids = new Set<string>();
    for (const row of store.rows(table)) {
      ids.add(row.id);
      const { error } = PUSH_SCHEMAS[table].safeParse(sendable(row));
      if (error) problems.push(error.issues);
      requireParents(store, table, row);
      requireFittingRow(store, table, row);
    }
    requireUniqueRows(store, new Map([[table, ids]]));
  }
  expect(problems).toEqual([]);
});

test('the demo teacher has classes every day and marks up to yesterday', () => {
  const { store, clock } = seeded('demo', TODAY);
  const own = store.where(
    'classes',
    (row) => row.access_mode === 'teacher_managed' && !row.is_archived,
  );
  expect(own).toHaveLength(6);
  // The days of the six classes together must cover the week; no single class has to.
  expect(new Set(own.flatMap((row) => row.meeting_days ?? []))).toEqual(new Set(WEEKDAYS));
  const today = manilaDateKey(clock.now());
  const dates = store.where('attendance', () => true).map((row) => row.date);
  expect(dates.sort().at(-1)).toBe(addDays(today, -1));
  for (const row of own) {
    const size = store.where('enrollments', ({ class_id }) => class_id === row.id).length;
    expect(size).toBeGreaterThanOrEqual(25);
    expect(size).toBeLessThanOrEqual(45);
  }
});

test('the big account is as large as a year of twelve classes', () => {
  const { store } = seeded('big', TODAY);
  const count = (table: TableName) => [...store.rows(table)].length;
  // Twelve classes of 45 make 540 learners, and 720 items are 60 a class. With 200 days each,
  // attendance comes to 108,000 rows.
  expect([count('classes'), count('students'), count('grade_items')]).toEqual([12, 540, 720]);
  expect(count('attendance')).toBe(12 * 45 * 200);
  expect(count('account_notices')).toBe(50);
  // Any count from 1,351 to 1,649 passes.
  expect(Math.abs(count('notification_queue') - 1500)).toBeLessThan(150);
  expect(new Set([...store.rows('students')].map(({ lrn }) => lrn)).size).toBe(540);
});

test('the flags are those that the nightly check finds', () => {
  const records = seeded('demo', TODAY);
  const open = () =>
    records.store
      .where('at_risk_flags', (flag) => flag.resolved_at === null)
      .map(({ id, severity, details }) => ({ id, severity, details }));
  // Ids are compared too, so the check must keep the seeded flags themselves. Closing one and
  // opening a like one under a new id would fail.
  const before = open();
  expect(before.length).toBeGreaterThan(10);
  checkRisks(records);
  expect(open()).toEqual(before);
});

test('a learner who left the class is no longer at risk in it', () => {
  const records = seeded('demo', TODAY);
  const { store } = records;
  const [flag] = store.where('at_risk_flags', ({ resolved_at }) => resolved_at === null);
  const [enrolment] = store.where(
    'enrollments',
    (row) => row.class_id === flag?.class_id && row.student_id === flag.student_id,
  );
  store.update('enrollments', enrolment?.id ?? '', { dropped_at: enrolment?.enrolled_at });
  checkRisks(records);
  expect(store.find('at_risk_flags', flag?.id ?? '')?.resolved_at).not.toBeNull();
});

test('a score above its maximum leaves one class out of the check, not the others', () => {
  const records = seeded('demo', TODAY);
  const { store } = records;
  // This first run gives the number of classes checked before a score is spoilt, to compare with
  // the second.
  const { classes } = checkRisks(records);
  const [flag] = store.where('at_risk_flags', ({ resolved_at }) => resolved_at === null);
  const [item] = store.where('grade_items', (row) => row.class_id !== flag?.class_id);
  const [score] = store.where('grade_scores', (row) => row.grade_item_id === item?.id);
  // One point over the maximum, such as 21 out of 20, in a class other than the flag's.
  store.update('grade_scores', score?.id ?? '', { score: (item?.max_score ?? 0) + 1 });
  // Gives the check something to put right: if the old severity comes back, the flag's class was
  // still checked although another was left out.
  store.update('at_risk_flags', flag?.id ?? '', { severity: 'unknown' });

  const check = checkRisks(records);
  expect(check).toMatchObject({ classes: classes - 1, leftOut: [{ classId: item?.class_id }] });
  expect(store.find('at_risk_flags', flag?.id ?? '')?.severity).toBe(flag?.severity);
});

test('a learner who came back is no longer at risk', () => {
  const records = seeded('demo', TODAY);
  const { store } = records;
  const [flag] = store.where(
    'at_risk_flags',
    ({ reason, resolved_at }) => reason === 'consecutive_absences' && resolved_at === null,
  );
  const ofFlag = (row: { class_id: string; student_id: string }) =>
    row.class_id === flag?.class_id && row.student_id === flag.student_id;
  const last = store.where('attendance', ofFlag).sort((a, b) => (a.date < b.date ? 1 : -1))[0];
  // The newest mark must be an absence, or turning it into present would not break the run of
  // absences.
  expect(last?.status).toBe('absent');
  store.update('attendance', last?.id ?? '', { status: 'present' });
  checkRisks(records);
  expect(store.find('at_risk_flags', flag?.id ?? '')?.resolved_at).not.toBeNull();
});
