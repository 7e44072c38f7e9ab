import { randomUUID } from 'node:crypto';
import type { SupabaseClient } from '@supabase/supabase-js';
import type { ChangeSet, SyncRow } from '@/domain/sync/changeSet';
import { type DevServer, startDevServer } from '../startDevServer';
import { pull, push, sendable } from '../testing/syncCalls';
import { makeTeacherClient } from '../testing/testClient';

let server: DevServer;
let client: SupabaseClient;
let records: ChangeSet;

beforeAll(async () => {
  server = await startDevServer({ port: 0, dataDir: null, seed: 'demo' });
  records = (await pull(await makeTeacherClient(server.url))).changes;
});
beforeEach(async () => {
  server.control.reset({ seed: 'demo' });
  client = await makeTeacherClient(server.url);
});
afterAll(() => server.stop());

const rowsOf = (table: string): SyncRow[] => records[table]?.created ?? [];

function find(table: string, matches: (row: SyncRow) => boolean): SyncRow {
  const row = rowsOf(table).find(matches);
  if (!row) throw new Error(`There is no such row in ${table}.`);
  return row;
}

const ownClass = () => find('classes', (row) => row.access_mode === 'teacher_managed');
const assignedClass = () => find('classes', (row) => row.access_mode === 'school_managed');

/** A mark for a day on which there is none yet. */
function newMark(cls: SyncRow, changes: object = {}): SyncRow {
  const { student_id } = find('enrollments', (row) => row.class_id === cls.id);
  return {
    id: randomUUID(),
    class_id: cls.id,
    student_id,
    date: '2030-01-07',
    status: 'present',
    remarks: null,
    recorded_by: cls.teacher_id,
    ...changes,
  };
}

async function marksOn(date: string): Promise<SyncRow[]> {
  const { changes } = await pull(client);
  return changes.attendance?.created.filter((row) => row.date === date) ?? [];
}

test('a push with one bad row changes nothing', async () => {
  const good = newMark(ownClass());
  const bad = newMark(ownClass(), { date: '2030-01-08', status: 'sleeping' });
  expect(await push(client, { attendance: { created: [good, bad] } })).toBe('422 invalid_record');
  expect(await marksOn('2030-01-07')).toEqual([]);
});

test('the same push sent twice leaves one copy of each record', async () => {
  const mark = newMark(ownClass());
  for (const _time of [1, 2]) {
    expect(await push(client, { attendance: { created: [mark] } })).toBe('applied');
  }
  expect(await marksOn('2030-01-07')).toEqual([
    {
      ...mark,
      created_at: expect.any(String),
      updated_at: expect.any(String),
      deleted_at: null,
    },
  ]);
});

test('takes a new class with its structure and learners in any order of tables', async () => {
  const [year] = rowsOf('school_years').filter((row) => row.school_id === ownClass().school_id);
  const school_id = year?.school_id;
  const level = { id: randomUUID(), school_id, name: 'Grade 6', level_order: 6 };
  const section = {
    id: randomUUID(),
    school_id,
    school_year_id: year?.id,
    grade_level_id: level.id,
    name: 'Molave',
  };
  const cls = sendable(ownClass(), { id: randomUUID(), section_id: section.id });
  const student = sendable(
    find('students', (row) => row.school_id === school_id),
    {
      id: randomUUID(),
      lrn: '000000000001',
    },
  );
  const enrolment = {
    id: randomUUID(),
    class_id: cls.id,
    student_id: student.id,
    enrolled_at: '2030-01-07',
    dropped_at: null,
  };
  const changes = {
    enrollments: { created: [enrolment] },
    students: { created: [student] },
    classes: { created: [cls] },
    sections: { created: [section] },
    grade_levels: { created: [level] },
  };
  expect(await push(client, changes)).toBe('applied');
  expect((await pull(client)).changes.classes?.created).toHaveLength(rowsOf('classes').length + 1);
});

test.each<[string, () => Record<string, object>, string]>([
  [
    'a missing parent',
    () => ({ attendance: { created: [newMark(ownClass(), { student_id: randomUUID() })] } }),
    '422 invalid_record',
  ],
  [
    'a learner of another school',
    () => {
      const { student_id } = newMark(assignedClass());
      return { attendance: { created: [newMark(ownClass(), { student_id })] } };
    },
    '422 invalid_record',
  ],
  [
    'a score above the maximum',
    () => {
      const score = sendable(
        find('grade_scores', () => true),
        { score: 1000 },
      );
      return { grade_scores: { updated: [score] } };
    },
    '422 invalid_record',
  ],
  [
    'a grading configuration that does not exist',
    () => {
      const cls = find('classes', (row) => row.grading_system === 'terms');
      return { classes: { updated: [sendable(cls, { grading_profile: null })] } };
    },
    '422 invalid_record',
  ],
  [
    'a class handed to somebody else',
    () => ({ classes: { updated: [sendable(ownClass(), { teacher_id: randomUUID() })] } }),
    '403 forbidden',
  ],
  [
    'a roster that the school manages',
    () => {
      const row = find('enrollments', ({ class_id }) => class_id === assignedClass().id);
      return { enrollments: { updated: [sendable(row, { dropped_at: '2030-01-07' })] } };
    },
    '403 forbidden',
  ],
  [
    'another mark of the same learner, class and day',
    () => {
      const mark = find('attendance', () => true);
      return { attendance: { created: [sendable(mark, { id: randomUUID() })] } };
    },
    '409 conflict',
  ],
  [
    'a row of a table that only the server writes',
    () => ({ at_risk_flags: { deleted: [find('at_risk_flags', () => true).id] } }),
    '403 read_only_table',
  ],
  ['a table that does not exist', () => ({ secrets: {} }), '400 unknown_table'],
])('refuses %s', async (_case, changes, refusal) => {
  expect(await push(client, changes())).toBe(refusal);
});

test('a class takes its last marks with its archiving, and new ones with its restoring', async () => {
  const cls = ownClass();
  const archive = (is_archived: boolean, date: string) =>
    push(client, {
      classes: { updated: [sendable(cls, { is_archived })] },
      attendance: { created: [newMark(cls, { date })] },
    });
  expect(await archive(true, '2030-01-07')).toBe('applied');
  expect(await archive(true, '2030-01-08')).toBe('403 forbidden');
  expect(await archive(false, '2030-01-08')).toBe('applied');

  server.control.archiveClass({ id: cls.id });
  const late = newMark(cls, { date: '2030-01-09' });
  expect(await push(client, { attendance: { created: [late] } })).toBe('403 forbidden');
});

test('what is deleted leaves the snapshot and stays deleted', async () => {
  const mark = newMark(ownClass());
  const deleted = [mark.id];
  expect(await push(client, { attendance: { created: [mark], deleted } })).toBe('applied');
  expect(await push(client, { attendance: { deleted } })).toBe('applied');
  expect(await push(client, { attendance: { created: [mark] } })).toBe('applied');
  expect(await marksOn('2030-01-07')).toEqual([]);
  const again = newMark(ownClass());
  expect(await push(client, { attendance: { created: [again] } })).toBe('applied');
});

test('a late upload does not undo what has changed since its download', async () => {
  const mark = newMark(ownClass());
  const lastPulledAt = Date.now();
  expect(await push(client, { attendance: { created: [mark] } }, { lastPulledAt })).toBe('applied');
  const late = { ...mark, status: 'late' };
  const changes = [{ created: [late] }, { updated: [late] }, { deleted: [mark.id] }];
  for (const attendance of changes) {
    expect(await push(client, { attendance }, { lastPulledAt })).toBe('409 retired');
  }
  expect(await marksOn('2030-01-07')).toMatchObject([{ status: 'present' }]);
  expect(await push(client, { attendance: { deleted: [mark.id] } })).toBe('applied');
  expect(await push(client, { attendance: { updated: [late] } }, { lastPulledAt })).toBe(
    '409 retired',
  );
  const twin = { attendance: { created: [newMark(ownClass())] } };
  expect(await push(client, twin, { lastPulledAt })).toBe('409 retired');
  expect(await push(client, twin)).toBe('applied');
});

test('refuses the rows that a test names', async () => {
  const [first, second] = [newMark(ownClass()), newMark(ownClass(), { date: '2030-01-08' })];
  server.control.refuseRows({ ids: [second.id], code: 'forbidden' });
  const created = [first, second];
  expect(await push(client, { attendance: { created } })).toBe('403 forbidden');
  expect(await push(client, { attendance: { created: [first] } })).toBe('applied');
  server.control.acceptAllRows({});
  expect(await push(client, { attendance: { created } })).toBe('applied');
});

test('looks of learners travel in version 3, and only to a server that knows them', async () => {
  const avatar = { version: 1, style: 'personas', seed: randomUUID(), wall: 'sky' };
  const learner = find('students', (row) => row.school_id === ownClass().school_id);
  const save = (avatar_config: object, protocolVersion: number) =>
    push(
      client,
      { students: { updated: [{ ...sendable(learner), avatar_config }] } },
      { protocolVersion },
    );
  expect(await save(avatar, 2)).toBe('400 bad_request');
  expect(await save({ ...avatar, wall: 'plaid' }, 3)).toBe('422 invalid_avatar');
  expect(await save(avatar, 3)).toBe('applied');
  expect(await push(client, { students: { updated: [sendable(learner)] } })).toBe('applied');
  const saved = (await pull(client)).changes.students?.created.find(({ id }) => id === learner.id);
  expect(saved?.avatar_config).toEqual(avatar);

  server.control.switch({ studentAvatars: false });
  expect(await save(avatar, 3)).toBe('400 bad_request');
});

test('a server without term grading neither sends nor takes its columns', async () => {
  server.control.switch({ termGrading: false });
  const { capabilities, changes } = await pull(client);
  expect(capabilities).toEqual({ termGrading: 0, studentAvatars: 1 });
  const [cls] = changes.classes?.created ?? [];
  expect(cls).not.toHaveProperty('grading_system');
  const updated = [sendable(ownClass())];
  expect(await push(client, { classes: { updated } })).toBe('422 term_grading_unavailable');
  expect(await push(client, { classes: { updated: [sendable(cls as SyncRow)] } })).toBe('applied');
});
