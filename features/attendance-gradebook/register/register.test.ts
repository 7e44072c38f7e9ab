import { dateKey } from '@/domain/schedule/dateKeys';
import type { AttendanceStatus } from '@/domain/school/attendance';
import { database } from '@/records/database';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import { readRegisterBook, registerOnDate } from './registerBook';
import { clearSavedMarks, saveMarks } from './saveMarks';
import { readAttendanceHistory } from './useAttendanceHistory';

const id = (name: string) => `${name.padEnd(8, '0')}-0000-4000-8000-000000000000`;
const [ana, ben, carla, dora, moved] = ['a', 'b', 'c', 'd', 'e'].map(id) as [
  string,
  string,
  string,
  string,
  string,
];
const DAY = '2026-09-14';
const live = () => database.collection('attendance').where({ deletedAt: null }).fetch();

beforeEach(async () => {
  await beginWithRecords(async (block) => {
    await block.collection('schools').createAll([{ id: 'home', isPersonal: true }]);
    await block.collection('classes').createAll([
      { id: 'math', schoolId: 'home', teacherId: 'me', accessMode: 'teacher_managed' },
      {
        id: 'archived',
        schoolId: 'home',
        teacherId: 'me',
        accessMode: 'teacher_managed',
        isArchived: true,
      },
    ]);
    await block.collection('students').createAll([
      { id: ana, schoolId: 'home', firstName: 'Ana', lastName: 'Reyes' },
      { id: ben, schoolId: 'home', firstName: 'Ben', lastName: 'Cruz' },
      { id: carla, schoolId: 'home', firstName: 'Carla', lastName: 'Dizon' },
      { id: dora, schoolId: 'home', firstName: 'Dora', lastName: 'Abad', deletedAt: new Date() },
      { id: moved, schoolId: 'other', firstName: 'Eli', lastName: 'Sy' },
    ]);
    await block.collection('enrollments').createAll(
      [
        { studentId: ana, enrolledAt: '2026-06-15' },
        { studentId: ben, enrolledAt: '2026-06-15', droppedAt: DAY },
        { studentId: carla, enrolledAt: '2026-09-15' },
        { studentId: dora, enrolledAt: '2026-06-15' },
        { studentId: moved, enrolledAt: '2026-06-15' },
      ].map((each) => ({ classId: 'math', ...each })),
    );
  });
});

test('saving a day again writes into the same rows', async () => {
  const first = await saveMarks('math', DAY, { [ana]: 'absent', [ben]: 'late' }, 'me', {
    [ana]: '  Fever ',
    [ben]: '   ',
  });
  expect(first).toEqual({ saved: 2, created: 2, updated: 0 });
  expect((await live()).map(({ remarks }) => remarks)).toEqual(['Fever', null]);
  const again = await saveMarks('math', DAY, { [ana]: 'present' }, 'me');
  expect(again).toEqual({ saved: 1, created: 0, updated: 1 });
  expect((await live()).map(({ status, remarks }) => [status, remarks])).toEqual([
    ['present', null],
    ['late', null],
  ]);
});

test('a cleared day comes back in its rows, until the server knows of the clearing', async () => {
  await saveMarks('math', DAY, { [ana]: 'present' }, 'me');
  const [row] = await live();
  expect(await clearSavedMarks('math', DAY)).toBe(1);
  expect(await clearSavedMarks('math', DAY)).toBe(0);
  expect(await saveMarks('math', DAY, { [ana]: 'late' }, 'me')).toMatchObject({ updated: 1 });
  expect((await live())[0]?.id).toBe(row?.id);

  await clearSavedMarks('math', DAY);
  await database.write(async (block) => {
    const attendance = block.collection('attendance');
    const [sent] = await attendance.fetch();
    if (!sent) throw new Error('The cleared mark is gone');
    await attendance.remove([sent.id]);
    await attendance.insertRows([{ ...sent.raw, _status: 'synced', _changed: '' }]);
  });
  expect(await saveMarks('math', DAY, { [ana]: 'late' }, 'me')).toMatchObject({ created: 1 });
  expect((await live())[0]?.id).not.toBe(row?.id);
});

const tomorrow = () => dateKey(new Date(Date.now() + 26 * 60 * 60 * 1000));
const UNENROLLED = /requires a student enrolled/;

test.each<[string, string, string, string, string, RegExp]>([
  ['a date to come', 'math', tomorrow(), ana, 'me', /future date/],
  ['another teacher’s name', 'math', DAY, ana, 'other', /signed-in teacher/],
  ['an archived class', 'archived', DAY, ana, 'me', /Restore this archived class/],
  ['a learner who came later', 'math', DAY, carla, 'me', UNENROLLED],
  ['the day after a drop', 'math', '2026-09-15', ben, 'me', UNENROLLED],
  ['a deleted learner', 'math', DAY, dora, 'me', UNENROLLED],
  ['a learner of another school', 'math', DAY, moved, 'me', UNENROLLED],
  ['a date that does not exist', 'math', '2026-02-30', ana, 'me', /does not exist/],
])('%s is refused, and nothing of the day is saved', async (_case, ...given) => {
  const [classId, date, studentId, recorder, refusal] = given;
  const marks: Record<string, AttendanceStatus> = { [studentId]: 'present' };
  if (studentId !== ana) marks[ana] = 'present';
  await expect(saveMarks(classId, date, marks, recorder)).rejects.toThrow(refusal);
  expect(await live()).toEqual([]);
});

test('the register of a day lists who was enrolled then, with their marks alone', async () => {
  await saveMarks('math', DAY, { [ana]: 'absent', [ben]: 'late' }, 'me', { [ana]: 'Fever' });
  await database.write((block) =>
    block.collection('attendance').createAll([
      { classId: 'math', studentId: carla, date: DAY, status: 'present' },
      { classId: 'math', studentId: ana, date: DAY, status: 'excused' },
    ]),
  );
  const book = await readRegisterBook('math', 'home');
  expect(registerOnDate(book, DAY)).toMatchObject({
    roster: [{ name: 'Cruz, Ben' }, { name: 'Reyes, Ana' }],
    marks: { [ana]: 'excused', [ben]: 'late' },
    remarks: {},
  });
  expect(registerOnDate(book, '2026-09-16').roster.map(({ name }) => name)).toEqual([
    'Dizon, Carla',
    'Reyes, Ana',
  ]);
  await expect(readRegisterBook('math', 'other')).rejects.toThrow('not in the active workspace');
});

test('the history counts the days of the given learners, newest first', async () => {
  await saveMarks('math', DAY, { [ana]: 'absent', [ben]: 'late' }, 'me');
  await saveMarks('math', '2026-09-15', { [ana]: 'present' }, 'me');
  expect(await readAttendanceHistory('math', 'home', [ana])).toEqual([
    { date: '2026-09-15', counts: { present: 1, late: 0, absent: 0, excused: 0 }, total: 1 },
    { date: DAY, counts: { present: 0, late: 0, absent: 1, excused: 0 }, total: 1 },
  ]);
  expect(await readAttendanceHistory('math', 'home', [])).toEqual([]);
  expect(await readAttendanceHistory('math', 'other', [ana])).toEqual([]);
});
