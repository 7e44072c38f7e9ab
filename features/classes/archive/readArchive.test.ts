/*
 * Checks what the archive of a school lists, against records that are written anew before each
 * test. Both tests share one set of classes, learners and enrolments, built from base objects so
 * that a row spells out just the fields that matter for its case. A row that goes missing or turns
 * up in a result thus points at the rule that changed. The first test covers the classes, through
 * both readers, and the second the learners' enrolments.
 */
import { dateKey } from '@/domain/schedule/dateKeys';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import { readArchive } from './readArchive';
import { readArchivedClasses } from './readArchivedClasses';

const now = new Date();
/**
 * The Date constructor carries extra days over into the next month, so one day after the 31st is
 * the 1st. The dates are counted from the day of the run because readArchive compares with today.
 */
const dayFromNow = (days: number) =>
  dateKey(new Date(now.getFullYear(), now.getMonth(), now.getDate() + days));

beforeEach(async () => {
  await beginWithRecords(async (block) => {
    await block.collection('school_years').createAll([
      { id: 'now', label: '2026–2027' },
      { id: 'before', label: '2025–2026' },
    ]);
    await block.collection('subjects').createAll([
      { id: 'math', name: 'Mathematics' },
      { id: 'arts', name: 'Arts', deletedAt: now },
    ]);
    await block.collection('sections').createAll([{ id: 'rose', name: 'Rose' }]);
    const mine = {
      schoolId: 'home',
      schoolYearId: 'now',
      sectionId: 'rose',
      subjectId: 'math',
      teacherId: 'me',
      accessMode: 'teacher_managed',
    };
    // The class 'current' isn't archived and is here for its enrolments, which can be past without
    // the class being so. The last one differs in its teacher, which alone keeps it out of both
    // lists.
    await block.collection('classes').createAll([
      { ...mine, id: 'current' },
      { ...mine, id: 'old', schoolYearId: 'before', isArchived: true },
      { ...mine, id: 'math', isArchived: true },
      { ...mine, id: 'arts', subjectId: 'arts', isArchived: true },
      { ...mine, id: 'left', schoolId: 'left', accessMode: 'school_managed', isArchived: true },
      { ...mine, id: 'colleague’s', teacherId: 'other', isArchived: true },
    ]);
    // The one membership is in 'home'. The class in 'left' is archived and has the same teacher,
    // yet both readers are expected to leave it out.
    await block
      .collection('school_memberships')
      .createAll([{ profileId: 'me', schoolId: 'home', status: 'active' }]);
    const learner = { schoolId: 'home', lastName: 'Reyes' };
    await block.collection('students').createAll([
      { ...learner, id: 'ana', firstName: 'Ana', middleName: 'Cruz', suffix: 'II' },
      { ...learner, id: 'ben', firstName: 'Ben' },
      { ...learner, id: 'deleted', deletedAt: now },
      { ...learner, id: 'elsewhere', schoolId: 'other' },
    ]);
    const enrolment = { classId: 'current', enrolledAt: '2026-01-05' };
    // Ben's 'dropped' ends today and already counts as ended, while 'leaves later' ends tomorrow
    // and doesn't. An archived class brings in 'in old' and 'in math' without any drop date, but
    // not 'starts later', which begins tomorrow. The last two stay out because of their learners,
    // one deleted and one of another school.
    await block.collection('enrollments').createAll([
      { ...enrolment, id: 'dropped', studentId: 'ben', droppedAt: dayFromNow(0) },
      { ...enrolment, id: 'leaves later', studentId: 'ana', droppedAt: dayFromNow(1) },
      { ...enrolment, id: 'in old', classId: 'old', studentId: 'ana' },
      { ...enrolment, id: 'in math', classId: 'math', studentId: 'ana' },
      {
        ...enrolment,
        id: 'starts later',
        classId: 'math',
        studentId: 'ben',
        enrolledAt: dayFromNow(1),
      },
      { ...enrolment, id: 'of a deleted', classId: 'math', studentId: 'deleted' },
      { ...enrolment, id: 'of another school', classId: 'math', studentId: 'elsewhere' },
    ]);
  });
});

test('lists archived classes, the latest year first, by subject', async () => {
  const { classes } = await readArchive('home');
  expect(classes).toEqual([
    // A deleted subject still names its class.
    { id: 'arts', name: 'Arts', section: 'Rose', year: '2026–2027' },
    { id: 'math', name: 'Mathematics', section: 'Rose', year: '2026–2027' },
    { id: 'old', name: 'Mathematics', section: 'Rose', year: '2025–2026' },
  ]);
  // The ids are sorted here because readArchivedClasses promises no order of its own.
  expect((await readArchivedClasses('home')).map(({ id }) => id).sort()).toEqual([
    'arts',
    'math',
    'old',
  ]);
  expect(await readArchive('left')).toEqual({ classes: [], students: [] });
  expect(await readArchivedClasses('left')).toEqual([]);
});

test('lists each enrolment that has ended or whose class is archived', async () => {
  const { students } = await readArchive('home');
  // The name decides first, so both of Ana's stand before Ben's. Between hers the later year wins:
  // 'in math' is of 2026–2027 and 'in old' of 2025–2026.
  expect(students.map(({ id, name, classArchived }) => [id, name, classArchived])).toEqual([
    ['in math', 'Ana Cruz Reyes II', true],
    ['in old', 'Ana Cruz Reyes II', true],
    ['dropped', 'Ben Reyes', false],
  ]);
  expect(students[0]).toMatchObject({
    classId: 'math',
    studentId: 'ana',
    avatarName: 'Reyes II, Ana',
    subject: 'Mathematics',
    section: 'Rose',
    year: '2026–2027',
  });
});
