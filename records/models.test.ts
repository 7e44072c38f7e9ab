import { randomUUID } from 'node:crypto';
import { createDatabase } from '@/platform/database/createDatabase';
import { openStorage } from '@/platform/database/driver';
import { ALL_MODELS, Class, Student } from './models';
import { LOCAL_SCHEMA } from './schema/localSchema';

const database = createDatabase({
  name: 'models',
  openStorage,
  schema: LOCAL_SCHEMA,
  migrations: [],
  newId: randomUUID,
  models: ALL_MODELS,
});

const columns = (
  id: string,
  table: 'classes' | 'students',
  values: Record<string, string | null>,
) => ({
  id,
  _status: 'synced' as const,
  _changed: '',
  ...Object.fromEntries(
    LOCAL_SCHEMA.tables
      .find(({ name }) => name === table)
      ?.columns.map(({ name, isOptional }) => [name, isOptional ? null : '']) ?? [],
  ),
  ...values,
});

const classWith = (values: Record<string, string | null>) =>
  new Class(columns('c', 'classes', values), database);

test('every table has one record class', () => {
  const names = ALL_MODELS.map(({ table }) => table.name);
  expect([...names].sort()).toEqual(LOCAL_SCHEMA.tables.map(({ name }) => name).sort());
});

test('a class without grading columns is graded by quarters', () => {
  expect(classWith({}).gradingConfig).toEqual({
    gradingSystem: 'quarters',
    gradingProfile: null,
    gradeScale: null,
  });
});

test.each([
  [{ grading_system: 'terms', grading_profile: 'ks23_academic' }, 'Choose a grade scale.'],
  [
    { grading_system: 'terms', grading_profile: 'legacy_subject', grade_scale: 'raw' },
    'Existing subject weights in transition use the adjusted grade scale.',
  ],
  [{ grading_profile: 'ks23_academic' }, 'Quarter classes cannot have a term grading profile.'],
])('%p fails to be read as a grading configuration', (values, message) => {
  const record = classWith(values);
  expect(() => record.gradingSystem).toThrow(message);
  expect(record.room).toBeNull();
});

test.each([
  [' mon , wed', ['mon', 'wed']],
  ['mon,MON,,holiday,mon', ['mon', 'mon']],
  ['', []],
  [null, []],
])('the meeting days %p', (meeting_days, days) => {
  expect(classWith({ meeting_days }).meetingDayList).toEqual(days);
});

test.each([
  [{ last_name: 'Dela Cruz', first_name: 'Juan', suffix: 'Jr.' }, 'Dela Cruz Jr., Juan'],
  [{ last_name: 'Reyes', first_name: 'Ana', suffix: '', middle_name: 'Santos' }, 'Reyes, Ana'],
])('a learner’s display name', (values, name) => {
  expect(new Student(columns('s', 'students', values), database).displayName).toBe(name);
});

test('texts, times and JSON objects are stored and read as their property says', async () => {
  const at = new Date('2026-06-01T00:00:00Z');
  const { student, contact, flag } = await database.write(async (block) => ({
    student: await block
      .collection('students')
      .create({ firstName: '  Ana\n', suffix: null, createdAt: at }),
    contact: await block.collection('parent_contacts').create({ fullName: ' Luz ' }),
    flag: await block
      .collection('at_risk_flags')
      .create({ details: ['not an object'] as never, resolvedAt: at }),
  }));
  expect([student.firstName, student.suffix, student.createdAt, student.deletedAt]).toEqual([
    'Ana',
    null,
    at,
    null,
  ]);
  expect(contact.fullName).toBe(' Luz ');
  expect([flag.raw.details, flag.details, flag.resolvedAt]).toEqual(['{}', {}, at]);
});

test.each(['[1]', 'null', '5', 'unreadable', ''])(
  'stored details %p read as nothing',
  async (details) => {
    const [id] = await database.write(async (block) => {
      const flag = await block.collection('at_risk_flags').create({});
      await block.collection('at_risk_flags').updateRows([{ id: flag.id, details }]);
      return [flag.id];
    });
    expect((await database.collection('at_risk_flags').get(id ?? '')).details).toEqual({});
  },
);

test('only the server sets when a class was last checked', async () => {
  const values = { riskEvaluatedAt: new Date() } as object;
  await expect(
    database.write((block) => block.collection('classes').create(values)),
  ).rejects.toThrow("riskEvaluatedAt can't be set");
});
