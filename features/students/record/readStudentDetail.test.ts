import { database } from '@/records/database';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import { readStudentDetail } from './readStudentDetail';

const deletedAt = new Date();
const own = {
  schoolId: 'home',
  schoolYearId: 'year',
  sectionId: 'rose',
  teacherId: 'me',
  accessMode: 'teacher_managed',
};

beforeEach(async () => {
  await beginWithRecords(async (block) => {
    await block
      .collection('schools')
      .createAll([{ id: 'home', isPersonal: true }, { id: 'school' }]);
    await block.collection('school_years').createAll([
      { id: 'year', schoolId: 'home', label: '2026–2027', startDate: '2026-06-15' },
      { id: 'before', schoolId: 'home', label: '2025–2026', startDate: '2025-06-16' },
    ]);
    await block.collection('grade_levels').createAll([{ id: 'g7', name: 'Grade 7', deletedAt }]);
    await block
      .collection('sections')
      .createAll([{ id: 'rose', name: 'Rose', gradeLevelId: 'g7', deletedAt }]);
    await block.collection('subjects').createAll([
      { id: 'math', schoolId: 'home', name: 'Mathematics', weightPreset: 'stem' },
      { id: 'art', schoolId: 'home', name: 'Art', deletedAt },
    ]);
    await block.collection('classes').createAll([
      { id: 'math', ...own, subjectId: 'math' },
      { id: 'art', ...own, subjectId: 'art' },
      { id: 'left', ...own, subjectId: 'gone', isArchived: true },
      {
        id: 'terms',
        ...own,
        subjectId: 'gone',
        gradingSystemRaw: 'terms',
        gradingProfileRaw: 'ks4_research_design',
        gradeScaleRaw: 'adjusted',
      },
      { id: 'colleague’s', ...own, teacherId: 'other' },
      { id: 'elsewhere', ...own, schoolId: 'school' },
    ]);
    await block.collection('students').createAll([
      { id: 'ana', schoolId: 'home', lastName: 'Reyes', firstName: 'Ana', lrn: '0042' },
      { id: 'deleted', schoolId: 'home', deletedAt },
      { id: 'unenrolled', schoolId: 'home' },
    ]);
    await block.collection('enrollments').createAll([
      { classId: 'math', studentId: 'ana', enrolledAt: '2026-06-15', droppedAt: '2026-07-01' },
      { classId: 'math', studentId: 'ana', enrolledAt: '2026-08-01' },
      { classId: 'terms', studentId: 'ana', enrolledAt: '2099-01-01' },
      { classId: 'left', studentId: 'ana', enrolledAt: '2026-06-15', droppedAt: '2026-07-01' },
      { classId: 'colleague’s', studentId: 'ana' },
      { classId: 'elsewhere', studentId: 'ana' },
      { classId: 'art', studentId: 'ana', deletedAt },
      { classId: 'math', studentId: 'deleted' },
      { classId: 'math', studentId: 'unenrolled', deletedAt },
    ]);
  });
});

const read = (classId: string | null = null, studentId = 'ana') =>
  readStudentDetail(studentId, classId, 'home');

type Scored = { quarter?: number; component?: string; maxScore?: number; itemDate?: string };

/** An assessment of the mathematics class, with Ana's score. */
const assess = (name: string, score: number | null, item: Scored = {}) =>
  database.write(async (block) => {
    const { id } = await block.collection('grade_items').create({
      ...{ classId: 'math', quarter: 1, component: 'written_work', maxScore: 20, ...item },
      name,
    });
    await block.collection('grade_scores').create({ gradeItemId: id, studentId: 'ana', score });
  });

test('a learner’s classes are named, in order, with the enrolment that holds', async () => {
  const student = await read();
  expect(student).toMatchObject({
    found: true,
    displayName: 'Reyes, Ana',
    selectedClassId: 'math',
  });
  expect(
    student.classes.map(({ id, subjectName, enrolledAt, canEdit }) => [
      id,
      subjectName,
      enrolledAt,
      canEdit,
    ]),
  ).toEqual([
    ['math', 'Mathematics', '2026-08-01', true],
    ['terms', 'Unknown subject', '2099-01-01', true],
    ['left', 'Unknown subject', '2026-06-15', false],
  ]);
  expect(student.selectedClass).toMatchObject({
    sectionLabel: 'Grade 7 – Rose',
    schoolYearLabel: '2026–2027',
    droppedAt: null,
  });
});

test('the classes of the year in view come first, whatever the others are called', async () => {
  await database.write(async (block) => {
    await block.collection('subjects').createAll([
      { id: 'algebra', schoolId: 'home', name: 'Algebra' },
      { id: 'biology', schoolId: 'home', name: 'Biology' },
    ]);
    await block.collection('classes').createAll([
      { id: 'archived', ...own, subjectId: 'algebra', isArchived: true },
      { id: 'earlier', ...own, subjectId: 'biology', schoolYearId: 'before' },
    ]);
    await block.collection('enrollments').createAll([
      { classId: 'archived', studentId: 'ana' },
      { classId: 'earlier', studentId: 'ana' },
    ]);
  });
  const seenIn = async (viewedYearId: string | null) =>
    (await readStudentDetail('ana', null, 'home', viewedYearId)).classes.map(({ id }) => id);
  expect(await seenIn(null)).toEqual(['math', 'terms', 'archived', 'earlier', 'left']);
  expect(await seenIn('before')).toEqual(['earlier', 'archived', 'math', 'terms', 'left']);
});

test.each([
  ['a class that the learner isn’t in', 'art', 'ana'],
  ['a colleague’s class', 'colleague’s', 'ana'],
  ['a class elsewhere', 'elsewhere', 'ana'],
  ['a deleted learner', null, 'deleted'],
  ['a learner without a class', null, 'unenrolled'],
])('finds nobody in %s', async (_case, classId, studentId) => {
  expect((await read(classId, studentId)).found).toBe(false);
});

test('a day counts once, by its later mark', async () => {
  const mark = { classId: 'math', studentId: 'ana' };
  await database.write((block) =>
    block.collection('attendance').createAll([
      { ...mark, date: '2026-09-14', status: 'absent' },
      { ...mark, date: '2026-09-15', status: 'late' },
      { ...mark, date: '2026-09-14', status: 'excused', remarks: 'Fever' },
      { ...mark, date: '2026-09-16', status: 'present', deletedAt },
      { ...mark, date: '2026-09-16', status: 'present', classId: 'terms' },
    ]),
  );
  const { attendance } = await read('math');
  expect(attendance).toMatchObject({ total: 2, late: 1, excused: 1, absent: 0, rate: 50 });
  expect(attendance.records.map(({ date, remarks }) => [date, remarks])).toEqual([
    ['2026-09-15', null],
    ['2026-09-14', 'Fever'],
  ]);
  expect((await read('left')).attendance.rate).toBeNull();
});

test('a score above its maximum costs its own period the grade, and nothing else', async () => {
  for (const quarter of [1, 2]) {
    await assess('Quiz', 18, { quarter });
    await assess('Project', 15, { quarter, component: 'performance_task' });
    await assess('Exam', 16, { quarter, component: 'quarterly_assessment' });
  }
  await assess('Quiz 2', 25, { quarter: 2 });
  const { quarters, quartersWithWork } = await read('math');
  expect(quartersWithWork).toEqual([1, 2]);
  expect(quarters.map(({ quarterlyGrade }) => quarterlyGrade)).toEqual([88, null, null, null]);
  expect(quarters[1]).toMatchObject({
    missing: ['written_work'],
    components: [
      { itemCount: 2, scoredItems: 2, percentageScore: null, weight: 40 },
      { percentageScore: 75 },
      { percentageScore: 80 },
    ],
  });
  expect(quarters[1]?.items.map(({ name, score }) => [name, score])).toContainEqual(['Quiz 2', 25]);
});

test('without weights there is no grade, but what each component has come to', async () => {
  await database.write((block) =>
    block
      .collection('grade_components')
      .create({ subjectId: 'math', component: 'written_work', weight: 25 }),
  );
  await assess('Quiz 10', 18, { itemDate: '2026-07-01' });
  await assess('Undated', null);
  await assess('Quiz 9', 9, { itemDate: '2026-07-01' });
  await assess('Newest', null, { itemDate: '2026-08-01' });
  const [first] = (await read('math')).quarters;
  expect(first).toMatchObject({ quarterlyGrade: null, missing: { length: 3 } });
  expect(first?.components[0]).toMatchObject({
    scoredItems: 2,
    itemCount: 4,
    percentageScore: 67.5,
  });
  expect(first?.items.map(({ name }) => name)).toEqual(['Newest', 'Quiz 9', 'Quiz 10', 'Undated']);
});

test('a term class without its subject has its three terms and the weights of its profile', async () => {
  const { quarters, weightPreset } = await read('terms');
  expect(weightPreset).toBe('core');
  expect(quarters).toHaveLength(3);
  expect((await read('left')).quarters[0]?.missing).toHaveLength(3);
});

test('open flags come with the most pressing first', async () => {
  const flag = { studentId: 'ana', classId: 'math', reason: 'absence_rate', details: {} };
  const at = (day: number) => new Date(2026, 8, day);
  await database.write((block) =>
    block.collection('at_risk_flags').createAll([
      { ...flag, id: 'old', severity: 'warning', flaggedAt: at(1) },
      { ...flag, id: 'new', severity: 'warning', flaggedAt: at(9) },
      { ...flag, id: 'critical', severity: 'critical', flaggedAt: at(2) },
      { ...flag, id: 'resolved', severity: 'critical', flaggedAt: at(3), resolvedAt: at(4) },
      { ...flag, id: 'elsewhere', severity: 'critical', flaggedAt: at(3), classId: 'terms' },
    ]),
  );
  const { openFlags } = await read('math');
  expect(openFlags.map(({ id }) => id)).toEqual(['critical', 'new', 'old']);
});
