import { database } from '@/records/database';
import { readHomeDetails } from './readHomeDetails';

const DAY = { schoolId: 'home', schoolYearId: 'year', day: '2026-09-15' };

beforeEach(() =>
  database.write(async (block) => {
    await block.reset();
    await block
      .collection('students')
      .createAll([
        { id: 'ana' },
        { id: 'ben' },
        { id: 'late' },
        { id: 'left' },
        { id: 'removed', deletedAt: new Date() },
      ]);
    const june = { classId: 'math', enrolledAt: '2026-06-15' };
    await block.collection('enrollments').createAll([
      { ...june, studentId: 'ana' },
      { ...june, studentId: 'ana', enrolledAt: '2026-06-20' },
      { ...june, studentId: 'ben' },
      { ...june, studentId: 'late', enrolledAt: '2026-09-10' },
      { ...june, studentId: 'left', droppedAt: '2026-09-01' },
      { ...june, studentId: 'removed' },
    ]);
    const quiz = { classId: 'math', maxScore: 20 };
    await block.collection('grade_items').createAll([
      { ...quiz, id: 'today', name: 'Quiz 10', itemDate: '2026-09-15' },
      { ...quiz, id: 'today too', name: 'Quiz 9', itemDate: '2026-09-15' },
      { ...quiz, id: 'early', name: 'Quiz 1', itemDate: '2026-07-01' },
      { ...quiz, id: 'tomorrow', name: 'Quiz 11', itemDate: '2026-09-16' },
      { ...quiz, id: 'undated', name: 'Quiz 12' },
      { ...quiz, id: 'deleted', name: 'Quiz 2', itemDate: '2026-07-01', deletedAt: new Date() },
    ]);
    const score = (gradeItemId: string, studentId: string, points: number | null) => ({
      gradeItemId,
      studentId,
      score: points,
    });
    await block
      .collection('grade_scores')
      .createAll([
        score('early', 'ana', 0),
        score('early', 'ana', 20),
        score('early', 'ben', 20),
        score('early', 'late', 12),
        score('today', 'ana', 21),
        score('today', 'ben', -1),
        score('today', 'late', null),
        score('today', 'left', 10),
        score('today too', 'ana', 10),
        { ...score('today too', 'ben', 10), deletedAt: new Date() },
      ]);
  }),
);

test('each learner on the roster of that day is expected to have one valid score', async () => {
  expect(await readHomeDetails(['math', 'empty'], DAY)).toEqual({
    date: DAY.day,
    isSchoolDay: null,
    gradeExpected: 8,
    gradeScored: 3,
    gradeGaps: [
      { classId: 'math', itemId: 'today too', name: 'Quiz 9', missing: 2 },
      { classId: 'math', itemId: 'today', name: 'Quiz 10', missing: 3 },
    ],
  });
});

test('a day is a school day when the calendar says nothing else of it', async () => {
  const { schoolId, schoolYearId, day: date } = DAY;
  const enter = (isSchoolDay: boolean) =>
    database.write((block) =>
      block.collection('school_days').create({ schoolId, schoolYearId, date, isSchoolDay }),
    );
  const isSchoolDay = async () => (await readHomeDetails(['math'], DAY)).isSchoolDay;
  await enter(true);
  expect(await isSchoolDay()).toBe(true);
  await enter(false);
  expect(await isSchoolDay()).toBe(false);
});
