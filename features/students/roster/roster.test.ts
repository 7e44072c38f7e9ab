import { dateKey, dateKeyDaysAgo } from '@/domain/schedule/dateKeys';
import { database } from '@/records/database';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import { dropFromClass, restoreToClass } from './enrollment';
import { readRoster } from './roster';
import { addStudentToClass, updateStudent } from './saveStudent';

const LRN = '136728140987';
const ana = { lrn: LRN, firstName: 'Ana', lastName: 'Reyes' };
const names = async (options = {}) =>
  (await readRoster('math', options)).map(({ displayName }) => displayName);
const own = { schoolId: 'home', teacherId: 'me', accessMode: 'teacher_managed' };

beforeEach(async () => {
  await beginWithRecords(async (block) => {
    await block
      .collection('schools')
      .createAll([{ id: 'home', isPersonal: true }, { id: 'school' }]);
    await block.collection('classes').createAll([
      { id: 'math', ...own },
      { id: 'arts', ...own },
      { id: 'archived', ...own, isArchived: true },
      { id: 'joined', ...own, schoolId: 'school' },
    ]);
  });
});

async function add(classId: string, input: Parameters<typeof addStudentToClass>[1]) {
  const result = await addStudentToClass(classId, input);
  if (!result.ok) throw new Error(result.message);
  return result.studentId;
}

test('a learner of the school is enrolled again as saved, with what was missing', async () => {
  const first = await add('math', { ...ana, middleName: 'Lopez', suffix: 'II' });
  const typed = { lrn: '136728-14-0987', firstName: 'ANA', middleName: 'Cruz', sex: 'F' as const };
  expect(await add('arts', { ...ana, ...typed })).toBe(first);
  expect(await database.collection('students').get(first)).toMatchObject({
    ...{ firstName: 'Ana', middleName: 'Lopez', suffix: 'II', sex: 'F', birthdate: null },
  });
  expect(await addStudentToClass('math', ana)).toMatchObject({ reason: 'already-enrolled' });
  await expect(add('arts', { ...ana, firstName: 'Anna' })).rejects.toThrow(
    'That identifier belongs to another saved student, Reyes II, Ana. Check the name',
  );
  expect(await database.collection('students').count()).toBe(1);
  expect(await database.collection('enrollments').count()).toBe(2);
});

test('a dropped learner stays on the day’s roster and comes back with the first enrolment', async () => {
  await add('math', ana);
  await add('math', { lrn: '42', firstName: 'Ben', lastName: 'Cruz', suffix: 'Jr.' });
  const [ben] = await readRoster('math');
  await database.write((block) =>
    block.collection('enrollments').update(ben?.enrollmentId ?? '', { enrolledAt: '2026-06-15' }),
  );
  await dropFromClass(ben?.enrollmentId ?? '');
  expect(await names()).toEqual(['Reyes, Ana']);
  expect(await names({ includeDropped: true })).toEqual(['Cruz Jr., Ben', 'Reyes, Ana']);
  expect(await names({ date: dateKey() })).toEqual(['Cruz Jr., Ben', 'Reyes, Ana']);
  expect(await names({ date: dateKeyDaysAgo(1) })).toEqual(['Cruz Jr., Ben']);

  await add('math', { lrn: '42', firstName: 'Ben', lastName: 'Cruz' });
  const enrollment = await database.collection('enrollments').get(ben?.enrollmentId ?? '');
  expect(enrollment).toMatchObject({ enrolledAt: '2026-06-15', droppedAt: null });
  await dropFromClass(enrollment.id);
  await restoreToClass(enrollment.id);
  expect(await names()).toHaveLength(2);
});

test('editing clears what was emptied and refuses another learner’s identifier', async () => {
  const studentId = await add('math', { ...ana, middleName: 'Lopez', sex: 'F' });
  await add('math', { lrn: '42', firstName: 'Ben', lastName: 'Cruz' });
  await expect(updateStudent(studentId, { ...ana, lrn: '42' })).rejects.toThrow('already uses');
  await updateStudent(studentId, { ...ana, middleName: ' ', firstName: 'Anna' });
  expect(await database.collection('students').get(studentId)).toMatchObject({
    firstName: 'Anna',
    middleName: null,
    sex: null,
  });
});

test.each([
  ['archived', 'Restore this archived class'],
  ['joined', 'Your school administrator manages student enrollment.'],
])('nobody is added to a class that is %s', async (classId, refusal) => {
  await expect(addStudentToClass(classId, ana)).rejects.toThrow(refusal);
  expect(await database.collection('students').count()).toBe(0);
});
