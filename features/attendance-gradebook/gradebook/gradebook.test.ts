import { act, renderHook } from '@testing-library/react-native';
import type { GradeItemInput } from '@/domain/grading/gradeItem';
import { database } from '@/records/database';
import { useGradeScoreDraft } from '@/records/drafts/gradeScoreDraftStore';
import { closeKeptDrafts, countUnsavedWork, openKeptDrafts } from '@/records/drafts/keptDrafts';
import { scoreDraft } from '@/records/drafts/scoreDraft';
import { useScreenDraft } from '@/records/drafts/useScreenDraft';
import { readComponentWeights } from '@/records/gradebook/componentWeights';
import { readGradeBook } from '@/records/gradebook/readGradeBook';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import { readItemSheet, readItemSheets, readScores } from '../scoring/readItemSheet';
import { saveScores } from '../scoring/saveScores';
import { createItem, deleteItem, updateItem } from './gradeItems';

const id = (letter: string) => `${letter.repeat(8)}-0000-4000-8000-000000000000`;
const ana = id('a');
const ben = id('b');
const carla = id('c');

const quiz: GradeItemInput = {
  name: ' Quiz 1 ',
  component: 'written_work',
  quarter: 1,
  maxScore: 20,
};
const own = { schoolId: 'home', teacherId: 'me', accessMode: 'teacher_managed' };
const ofSchool = { schoolId: 'school', teacherId: 'me', accessMode: 'school_managed' };

beforeEach(async () => {
  await beginWithRecords(async (block) => {
    await block
      .collection('schools')
      .createAll([{ id: 'home', isPersonal: true }, { id: 'school' }]);
    await block.collection('subjects').createAll([
      { id: 'math', schoolId: 'home', weightPreset: 'stem' },
      { id: 'school math', schoolId: 'school', weightPreset: 'stem' },
    ]);
    await block.collection('classes').createAll([
      { id: 'quarters', ...own, subjectId: 'math' },
      { id: 'ofSchool', ...ofSchool, subjectId: 'school math' },
      {
        id: 'terms',
        ...own,
        subjectId: 'gone',
        gradingSystemRaw: 'terms',
        gradingProfileRaw: 'ks4_research_design',
        gradeScaleRaw: 'adjusted',
      },
    ]);
    await block.collection('students').createAll([
      { id: ana, schoolId: 'home', lastName: 'Reyes', firstName: 'Ana' },
      { id: ben, schoolId: 'home', lastName: 'Cruz', firstName: 'Ben' },
      { id: carla, schoolId: 'home', lastName: 'Dizon', firstName: 'Carla' },
    ]);
    await block.collection('enrollments').createAll([
      { classId: 'quarters', studentId: ana, enrolledAt: '2026-06-15' },
      { classId: 'quarters', studentId: ben, enrolledAt: '2026-08-01' },
      {
        classId: 'quarters',
        studentId: carla,
        enrolledAt: '2026-06-15',
        droppedAt: '2026-07-15',
      },
    ]);
  });
});

test('a class’s book holds its assessments, scores, grades and statistics', async () => {
  const items = await Promise.all([
    createItem('quarters', quiz),
    createItem('quarters', { ...quiz, name: 'Quiz 10' }),
    createItem('quarters', { ...quiz, name: 'Project', component: 'performance_task' }),
    createItem('quarters', { ...quiz, name: 'Exam', component: 'quarterly_assessment' }),
  ]);
  await createItem('quarters', { ...quiz, quarter: 2 });
  for (const item of items) await saveScores(item, [{ studentId: ana, score: 18 }], 'me');
  await saveScores(items[0] ?? '', [{ studentId: ben, score: 9 }], 'me');

  const book = await readGradeBook('quarters', 1);
  expect(book).toMatchObject({
    weights: { written_work: 40, performance_task: 40, quarterly_assessment: 20 },
    missingWeights: [],
    total: 4,
    rosterSize: 2,
    scoredEntries: 5,
    scoreTarget: 8,
    computedLearners: 1,
    classAverage: 93,
    stats: { passing: 1, belowPassing: 0, incomplete: 1, highest: 93, lowest: 93 },
  });
  expect(book.byComponent.written_work).toMatchObject([
    { name: 'Quiz 1', scored: 2, averageScore: 13.5, highestScore: 18, lowestScore: 9 },
    { name: 'Quiz 10', scored: 1 },
  ]);
  expect(book.learners).toMatchObject([
    { name: 'Cruz, Ben', scored: 1, quarterlyGrade: null, missingComponents: expect.any(Array) },
    { name: 'Reyes, Ana', scored: 4, initialGrade: 90, quarterlyGrade: 93 },
  ]);
});

test('a learner’s term grade waits for the examination that they missed, and for one yet to be given', async () => {
  await database.write(async (block) => {
    await block.collection('classes').update('terms', { gradingProfileRaw: 'ks23_academic' });
    const enrolments = [ana, ben].map((studentId) => ({ studentId, enrolledAt: '2026-06-15' }));
    await block
      .collection('enrollments')
      .createAll(enrolments.map((enrolment) => ({ classId: 'terms', ...enrolment })));
  });
  const exam = { ...quiz, component: 'quarterly_assessment' } as const;
  const first = await createItem('terms', { ...exam, assessmentPart: 'summative_1' });
  const second = await createItem('terms', { ...exam, assessmentPart: 'summative_2' });
  await saveScores(first, [{ studentId: ana, score: 18 }], 'me');
  for (const studentId of [ana, ben]) await saveScores(second, [{ studentId, score: 9 }], 'me');

  const { learners } = await readGradeBook('terms', 1);
  const exams = learners.map(({ needed }) => needed.filter(([name]) => name === 'Examinations'));
  const last = ['Examinations', 'Term Examination'];
  expect(exams).toEqual([[['Examinations', 'Summative Assessment 1'], last], [last]]);
});

test('missing weights are created once in the own workspace, and never in a school', async () => {
  await Promise.all([readGradeBook('quarters', 1), readGradeBook('quarters', 2)]);
  expect(await database.collection('grade_components').count()).toBe(3);
  const book = await readGradeBook('ofSchool', 1);
  expect(book.missingWeights).toHaveLength(3);
  expect(await database.collection('grade_components').count()).toBe(3);
});

test.each([
  ['a little off', [30, 50, 19.9995], 0],
  ['not adding up', [30, 50, 19.99], 3],
  ['one above 100', [30, 50, 120], 1],
  ['one of nothing', [50, 50, 0], 1],
])('weights %s', async (_case, weights, missing) => {
  const components = ['written_work', 'performance_task', 'quarterly_assessment'];
  await database.write((block) =>
    block
      .collection('grade_components')
      .createAll(
        components.map((component, i) => ({ subjectId: 'math', component, weight: weights[i] })),
      ),
  );
  expect((await readComponentWeights('math')).missing).toHaveLength(missing);
});

test('a term class brings its own weights, and knows three periods', async () => {
  const book = await readGradeBook('terms', 3);
  expect(book).toMatchObject({ weights: { quarterly_assessment: 0 }, missingWeights: [] });
  await expect(readGradeBook('terms', 4)).rejects.toThrow('Choose a term from 1 to 3.');
  await expect(readGradeBook('quarters', 5)).rejects.toThrow('Choose a quarter from 1 to 4.');
});

test('scores are written into the same rows, and a blank takes one back', async () => {
  const item = await createItem('quarters', quiz);
  expect(await saveScores(item, [{ studentId: ana, score: null }], 'me')).toEqual({ saved: 1 });
  expect(await database.collection('grade_scores').count()).toBe(0);
  await saveScores(item, [{ studentId: ana, score: 20 }], 'me');
  await saveScores(item, [{ studentId: ana, score: null }], 'me');
  expect(await database.collection('grade_scores').count()).toBe(1);
  expect(await readScores(item)).toEqual(new Map([[ana, null]]));
  expect((await readGradeBook('quarters', 1)).scoredEntries).toBe(0);
});

test.each([
  ['above the maximum', { studentId: ana, score: 20.5 }, 'me', /exceeds this assessment’s maximum/],
  ['negative', { studentId: ana, score: -1 }, 'me', /cannot be negative/],
  ['of a learner who came later', { studentId: ben, score: 5 }, 'me', /require a student enrolled/],
  ['by somebody else', { studentId: ana, score: 5 }, 'other', /must be the signed-in teacher/],
])('a score %s is refused with the whole list', async (_case, entry, recorder, refusal) => {
  const item = await createItem('quarters', { ...quiz, itemDate: '2026-07-15' });
  const entries = [{ studentId: carla, score: 5 }, entry];
  await expect(saveScores(item, entries, recorder)).rejects.toThrow(refusal);
  expect(await readScores(item)).toEqual(new Map());
});

test('the sheets of a period, read together, are what each is by itself', async () => {
  const other = { ...quiz, name: 'Quiz 2', itemDate: '2026-08-15' };
  const [first, second, gone] = [
    await createItem('quarters', quiz),
    await createItem('quarters', other),
    await createItem('quarters', quiz),
  ];
  await createItem('quarters', { ...quiz, quarter: 2 });
  await deleteItem(gone);
  await saveScores(first, [{ studentId: ana, score: 12.5 }], 'me');
  await saveScores(second, [{ studentId: ana, score: 0 }], 'me');
  await saveScores(second, [{ studentId: ben, score: 7 }], 'me');
  const sheets = await readItemSheets('quarters', 1);
  expect([...sheets.keys()]).toEqual([first, second]);
  expect(sheets.get(first)).toEqual(await readItemSheet(first));
  expect(sheets.get(second)).toEqual(await readItemSheet(second));
  expect(sheets.get(second)?.scores).toEqual({ [ana]: 0, [ben]: 7 });
});

test('an assessment is not lowered beneath its scores, and takes them along when it goes', async () => {
  const item = await createItem('quarters', quiz);
  await saveScores(item, [{ studentId: ana, score: 18 }], 'me');
  await expect(updateItem(item, { ...quiz, maxScore: 17 })).rejects.toThrow('saved score exceeds');
  await updateItem(item, { ...quiz, maxScore: 18, quarter: 2 });
  expect((await readGradeBook('quarters', 2)).total).toBe(1);
  await deleteItem(item);
  const [score] = await database.collection('grade_scores').fetch();
  const deleted = await database.collection('grade_items').get(item);
  expect(score?.deletedAt).toEqual(deleted.deletedAt);
  await expect(readScores(item)).rejects.toThrow('This assessment has been removed.');
  await expect(updateItem(item, quiz)).rejects.toThrow('This assessment has been removed.');
});

test('a score above the maximum, as a sync can bring it, doesn’t keep a wrong date from being corrected', async () => {
  const item = await createItem('quarters', quiz);
  await saveScores(item, [{ studentId: ana, score: 18 }], 'me');
  await database.write((block) => block.collection('grade_items').update(item, { maxScore: 15 }));
  await updateItem(item, { itemDate: '2026-08-03' });
  expect(await database.collection('grade_items').get(item)).toMatchObject({
    itemDate: '2026-08-03',
    maxScore: 15,
  });
  await expect(updateItem(item, { maxScore: 16 })).rejects.toThrow('saved score exceeds');
});

test('an update keeps the part that it leaves out, and clears one that is null', async () => {
  const item = await createItem('quarters', quiz);
  await database.write((block) =>
    block.collection('grade_items').update(item, { assessmentPart: 'summative_1' }),
  );
  await expect(updateItem(item, quiz)).rejects.toThrow('do not use term examination parts');
  await updateItem(item, { ...quiz, assessmentPart: null });
  expect((await database.collection('grade_items').get(item)).assessmentPart).toBeNull();
});

test.each([
  ['a score above its maximum', { maxScore: 9 }, [null, 96]],
  ['an assessment that no longer fits the class', { assessmentPart: 'summative_1' }, [null, null]],
])('%s leaves its component open, and all else in the book', async (_case, synced, grades) => {
  const quizId = await createItem('quarters', quiz);
  const items = [
    quizId,
    await createItem('quarters', { ...quiz, name: 'Project', component: 'performance_task' }),
    await createItem('quarters', { ...quiz, name: 'Exam', component: 'quarterly_assessment' }),
  ];
  for (const item of items) {
    await saveScores(item, [{ studentId: ana, score: 18 }], 'me');
    await saveScores(item, [{ studentId: ben, score: 18 }], 'me');
  }
  await saveScores(quizId, [{ studentId: ben, score: 9 }], 'me');
  await database.write((block) => block.collection('grade_items').update(quizId, synced));

  const { learners, byComponent } = await readGradeBook('quarters', 1);
  const [reyes, cruz] = [learners[1], learners[0]];
  expect([reyes?.quarterlyGrade, cruz?.quarterlyGrade]).toEqual(grades);
  expect(reyes).toMatchObject({
    scored: 3,
    missingComponents: ['written_work'],
    components: [
      { component: 'written_work', scoredItems: 1, percentageScore: null, weightedScore: null },
      { component: 'performance_task', percentageScore: 90 },
      { component: 'quarterly_assessment', percentageScore: 90 },
    ],
  });
  expect(byComponent.written_work).toMatchObject([{ highestScore: 18, lowestScore: 9 }]);
});

test('typed scores outlast another score sheet and a restart, until they are saved', async () => {
  await openKeptDrafts();
  const first = await createItem('quarters', quiz);
  const second = await createItem('quarters', { ...quiz, name: 'Quiz 2' });
  const open = async (key: string) => {
    const saved = { key, scores: Object.fromEntries(await readScores(key)) };
    return renderHook(() => useScreenDraft(scoreDraft, key, saved)).result.current;
  };
  const type = (text: string) => act(() => useGradeScoreDraft.getState().setValue(ana, text));
  const save = async (itemId: string) => {
    const score = Number(useGradeScoreDraft.getState().values[ana]);
    await saveScores(itemId, [{ studentId: ana, score }], 'me');
  };
  await open(first);
  type('12');
  const sheet = await open(second);
  type('7');
  await save(second);
  act(() => sheet.drop());
  expect(await countUnsavedWork()).toEqual({ count: 1, last: { itemId: first } });

  await closeKeptDrafts();
  await openKeptDrafts();
  await open(first);
  await save(first);
  expect(await readScores(first)).toEqual(new Map([[ana, 12]]));
  expect(await countUnsavedWork()).toMatchObject({ count: 0 });

  await open(second);
  type('9');
  expect(await countUnsavedWork()).toMatchObject({ count: 1 });
  await deleteItem(second);
  expect(await countUnsavedWork()).toMatchObject({ count: 0 });
  await closeKeptDrafts();
});
