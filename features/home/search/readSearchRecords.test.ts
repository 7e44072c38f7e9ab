import { dateKey } from '@/domain/schedule/dateKeys';
import { database } from '@/records/database';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import { readSearchRecords } from './readSearchRecords';
import { findRecords } from './searchRows';
import { matchesSearch } from './searchRules';

const tomorrow = dateKey(new Date(Date.now() + 86_400_000));

beforeEach(async () => {
  await beginWithRecords(async (block) => {
    await block.collection('grade_levels').createAll([
      { id: '7', name: 'Grade 7' },
      { id: '8', name: 'Grade 8' },
    ]);
    await block.collection('sections').createAll([
      { id: 'rose', name: 'Rose', gradeLevelId: '7' },
      { id: 'g', name: 'G', gradeLevelId: '8' },
    ]);
    await block.collection('subjects').createAll([
      { id: 'math', name: 'Mathematics', code: 'M-101' },
      { id: 'art', name: 'Art' },
    ]);
    const own = { schoolId: 'home', teacherId: 'me', accessMode: 'teacher_managed' };
    await block.collection('classes').createAll([
      { ...own, id: 'math', subjectId: 'math', sectionId: 'rose' },
      {
        ...own,
        id: 'art',
        subjectId: 'art',
        sectionId: 'g',
        meetingDays: 'mon',
        startTime: '07:30',
        endTime: '08:30',
      },
      { ...own, id: 'old', subjectId: 'art', sectionId: 'rose', isArchived: true },
    ]);
    const here = { schoolId: 'home' };
    await block.collection('students').createAll([
      { ...here, id: 'ana', firstName: 'Ana', lastName: 'Peña', lrn: '108452152114' },
      { ...here, id: 'ben', firstName: 'Ben', lastName: 'Cruz', lrn: '2' },
      { ...here, id: 'carla', firstName: 'Carla', lastName: 'Diaz', lrn: '3' },
    ]);
    const enrolled = { enrolledAt: '2026-01-05' };
    await block.collection('enrollments').createAll([
      { ...enrolled, classId: 'math', studentId: 'ana' },
      { ...enrolled, classId: 'art', studentId: 'ana' },
      { ...enrolled, classId: 'old', studentId: 'ben' },
      { classId: 'math', studentId: 'carla', enrolledAt: tomorrow },
    ]);
    const item = { classId: 'math', component: 'written_work', maxScore: 10 };
    await block.collection('grade_items').createAll([
      { ...item, id: 'quiz', name: 'Quiz 1', quarter: 2, itemDate: '2026-09-14' },
      { ...item, id: 'odd', name: 'Odd one', quarter: 9, component: 'from elsewhere' },
    ]);
    const flag = { classId: 'math', severity: 'warning' };
    await block.collection('at_risk_flags').createAll([
      {
        ...flag,
        id: 'f',
        studentId: 'ana',
        reason: 'consecutive_absences',
        details: { observed: 4, threshold: 3 },
      },
      { ...flag, id: 'new', studentId: 'ana', reason: 'x', details: { observed: 1, threshold: 1 } },
      { ...flag, id: 'gone', studentId: 'carla' },
    ]);
  });
});

const find = async (query: string) => {
  const records = await readSearchRecords('me', 'home', null);
  return records.filter((record) => matchesSearch(record, query)).map(({ id }) => id);
};

test.each([
  [
    'a learner without accents, with their flags',
    'pena ana',
    ['student:ana', 'flag:f', 'flag:new'],
  ],
  ['half an LRN with dashes', '8452-1521', ['student:ana']],
  ['a subject code', 'm101', []],
  ['a subject code as written', 'M-101', ['class:math']],
  ['a class by its hour', '7:30', ['class:art']],
  ['an assessment by its short period', 'q2', ['assessment:quiz']],
  ['nobody who is not enrolled yet', 'carla', []],
  ['nobody of an archived class', 'ben', []],
])('%s', async (_case, query, found) => {
  expect((await find(query)).sort()).toEqual([...found].sort());
});

test('a grade level finds its classes, and no other one whose texts meet', async () => {
  const found = await find('g7');
  expect(found).toContain('class:math');
  expect(found).toContain('student:ana');
  expect(found).not.toContain('class:art');
});

test('“Quiz 2” finds the assessment of that name before those with a 2 in their dates', async () => {
  await database.write(async (block) => {
    const item = { classId: 'math', component: 'written_work', maxScore: 10, quarter: 2 };
    await block.collection('grade_items').createAll([
      { ...item, id: 'second', name: 'Long Quiz #2' },
      { ...item, id: 'third', name: 'Quiz 3' },
    ]);
  });
  const { records } = findRecords(await readSearchRecords('me', 'home', null), 'quiz 2');
  expect(records.map(({ title }) => title)).toEqual(['Long Quiz #2', 'Quiz 1', 'Quiz 3']);
});

test('records tell what they are, and leave out what the app does not know', async () => {
  const records = await readSearchRecords('me', 'home', null);
  const record = (id: string) => records.find((each) => each.id === id);
  expect(record('student:ana')).toMatchObject({
    title: 'Ana Peña',
    subtitle: 'Grade 8 – G · Grade 7 – Rose',
    href: '/students/ana?classId=art',
  });
  expect(record('assessment:quiz')).toMatchObject({
    subtitle: 'Mathematics · Grade 7 – Rose',
    detail: 'Written Work · Quarter 2 · 2026-09-14',
    href: '/classes/math/items/quiz',
  });
  expect(record('assessment:odd')?.detail).toBe('');
  expect(record('flag:f')).toMatchObject({
    subtitle: 'Consecutive absences · Mathematics · Grade 7 – Rose',
    detail: '4 consecutive absences (threshold: 3).',
  });
  expect(record('flag:new')).toMatchObject({ subtitle: 'Mathematics · Grade 7 – Rose' });
  expect(await readSearchRecords('me', 'elsewhere', null)).toEqual([]);
});
