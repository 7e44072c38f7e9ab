import './phoneInNode';
import { SNAPSHOT_COLUMNS } from '@/backend/sync/snapshotColumns';
import type { SyncedTableName } from '@/records/schema/tables';
import { ALL_TABLES } from '@/records/schema/tables';
import type { Benchmark } from './benchmark';

const { database, openDatabase } =
  require('@/records/database') as typeof import('@/records/database');
const { readTeacherClasses } =
  require('@/records/classes/teacherClasses') as typeof import('@/records/classes/teacherClasses');
const { useSessionStore } =
  require('@/backend/session/sessionStore') as typeof import('@/backend/session/sessionStore');

const CLASSES = 12;
const LEARNERS = 45;
const DAYS = 200;
const ASSESSMENTS = 60;
const TODAY = 'day 199';
const TEACHER = 'teacher';

const numbers = (count: number) => Array.from({ length: count }, (_, index) => index);
const padded = (number: number) => String(number).padStart(6, '0');

/** A year of records as the server sends it. Another `note` changes every mark and every score. */
function snapshotOf(note: string): Uint8Array {
  const time = '2026-11-03T07:30:00.123+00:00';
  const stamps = { created_at: time, updated_at: time, deleted_at: null };
  const rows: { [Name in SyncedTableName]?: object[] } = {
    schools: [],
    school_years: [],
    subjects: [],
    sections: [],
    classes: [],
    students: [],
    enrollments: [],
    attendance: [],
    grade_items: [],
    grade_scores: [],
  };
  const add = (table: SyncedTableName, row: object) => rows[table]?.push({ ...row, ...stamps });
  add('schools', { id: 'school', name: 'School', is_personal: true });
  const dates = { start_date: '', end_date: '' };
  add('school_years', {
    id: 'year',
    school_id: 'school',
    label: '2026',
    ...dates,
    is_active: true,
  });
  const subject = { name: 'Science', weight_preset: 'core' };
  add('subjects', { id: 'subject', school_id: 'school', ...subject });
  for (const number of numbers(CLASSES)) {
    const class_id = `class ${number}`;
    const place = { school_id: 'school', school_year_id: 'year' };
    add('sections', { id: class_id, ...place, grade_level_id: '', name: class_id });
    add('classes', {
      ...{ id: class_id, ...place, section_id: class_id, subject_id: 'subject' },
      ...{ teacher_id: TEACHER, access_mode: 'teacher_managed', is_archived: false },
    });
    for (const item of numbers(ASSESSMENTS)) {
      const fields = { quarter: 1, component: 'written_work', name: 'Quiz', max_score: 20 };
      add('grade_items', { id: `${class_id} item ${item}`, class_id, ...fields });
    }
    for (const learner of numbers(LEARNERS)) {
      const student_id = `${class_id} learner ${learner}`;
      const name = { first_name: 'Ana', last_name: `Reyes ${learner}`, lrn: student_id };
      add('students', { id: student_id, school_id: 'school', ...name });
      add('enrollments', { id: student_id, class_id, student_id, enrolled_at: '' });
      const recorded = { student_id, recorded_by: TEACHER };
      for (const day of numbers(DAYS)) {
        const id = `${student_id} ${padded(day)} of the school year`;
        const mark = { class_id, date: `day ${day}`, status: 'present', remarks: note };
        add('attendance', { id, ...recorded, ...mark });
      }
      for (const item of numbers(ASSESSMENTS)) {
        const grade_item_id = `${class_id} item ${item}`;
        const id = `${student_id} ${padded(item)} of the assessments`;
        add('grade_scores', { id, ...recorded, grade_item_id, score: note.length });
      }
    }
  }
  const changes = ALL_TABLES.map(({ name }) => [
    name,
    { created: [], updated: rows[name] ?? [], deleted: [] },
  ]);
  return new TextEncoder().encode(JSON.stringify({ changes: Object.fromEntries(changes) }));
}

const PIECE_BYTES = 1024 * 1024;

function* inPieces(bytes: Uint8Array) {
  for (let start = 0; start < bytes.length; start += PIECE_BYTES) {
    yield bytes.subarray(start, start + PIECE_BYTES);
  }
}

const takeIn = (snapshot: Uint8Array) =>
  database.synchronise({
    tables: ALL_TABLES.map(({ name }) => name),
    pull: async ({ download }) => {
      await download.load(inPieces(snapshot));
      const unpacked = await download.unpack(SNAPSHOT_COLUMNS);
      const unfit = unpacked.filter(({ misfits, repeated }) => misfits + repeated > 0);
      if (unfit.length > 0) throw new Error(JSON.stringify(unfit));
      return { timestamp: 1, changes: 'download' };
    },
    push: async () => {},
  });

openDatabase('bench');
useSessionStore.setState({ session: { user: { id: TEACHER } } as never });

const SNAPSHOTS = [snapshotOf('on time'), snapshotOf('late')] as const;
let turns = 0;

const tellFeed = { count: 0 };
database.subscribe(['attendance'], () => {
  tellFeed.count += 1;
});

async function saveRegister(): Promise<void> {
  turns += 1;
  const told = tellFeed.count;
  await database.write(async (block) => {
    const marks = await block
      .collection('attendance')
      .where({ classId: 'class 3', date: TODAY, deletedAt: null })
      .fetch();
    if (marks.length !== LEARNERS) throw new Error(`The register holds ${marks.length} marks.`);
    await block
      .collection('attendance')
      .updateAll(marks.map(({ id }) => ({ id, status: `status ${turns}` })));
  });
  if (tellFeed.count !== told + 1) throw new Error('The feed stayed silent.');
}

async function readClassList(): Promise<void> {
  const { cards } = await readTeacherClasses(TEACHER, TODAY, 'school', null);
  if (cards.length !== CLASSES || !cards.every(({ markedToday }) => markedToday === LEARNERS)) {
    throw new Error('The class list is incomplete.');
  }
}

async function countPending(): Promise<void> {
  const pending = await database.pendingChanges();
  if (pending.get('attendance')?.updated !== LEARNERS) throw new Error('A wrong count.');
}

export const benchmarks: Benchmark[] = [
  {
    name: 'take in a year of records, every mark and score changed',
    run: () => takeIn(SNAPSHOTS[turns++ % 2] as Uint8Array),
    runs: 5,
  },
  {
    name: 'take in a year of records, nothing changed',
    run: () => takeIn(SNAPSHOTS[0]),
    runs: 5,
  },
  { name: 'save a register of 45 marks', run: saveRegister },
  { name: 'count the changes that wait for sync', run: countPending },
  { name: 'read the list of 12 classes', run: readClassList },
];
